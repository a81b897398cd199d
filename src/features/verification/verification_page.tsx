import { useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { VerifyAccountPage } from './documents/verify_account_page';
import { SumSubPage } from './service/sum_sub_page';
import { isSumSubAwaited } from './service/sum_sub_provider';

/** Documents, or the check of an outside service where the back-end asks for that. */
export function VerificationPage() {
  const user = useProvider(UserProvider, ({ userModel }) => userModel);
  // Whoever has just got through the check still reads what the service says.
  const [isAwaited] = useState(isSumSubAwaited(user));
  return isAwaited ? <SumSubPage /> : <VerifyAccountPage />;
}
