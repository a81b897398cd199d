import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import type { Viewer } from '@/core/cms/audience';

/** For whom promotions are shown. Null while somebody is logged in whose record isn't here yet: nothing can be judged. */
export function useViewer(): Viewer | null {
  const { isLoggedIn, userModel, viewer } = useProvider(UserProvider);
  return isLoggedIn && !userModel.id ? null : viewer;
}
