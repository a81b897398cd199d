import type { ReactNode } from 'react';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { Wait } from '@/navigation/page_view';

/**
 * Stands around what shows and sends things of the player's record, or sums in their currency. After a reload the
 * record comes later than the page, which would send what nobody has chosen.
 */
export const ForRecord = ({ children }: { children: ReactNode }) =>
  useProvider(UserProvider, ({ userModel }) => userModel.id) ? children : <Wait />;
