import { useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { useProvider } from '@/components/use_provider';
import { ForRecord } from '@/features/profile/shared/for_record';
import { VerifyAccountPage } from './documents/verify_account_page';
import { SumSubPage } from './service/sum_sub_page';
import { isSumSubAwaited } from './service/sum_sub_provider';

/** Only the player's record says how they have to prove who they are. */
export const VerificationPage = () => (
  <ForRecord>
    <Verification />
  </ForRecord>
);

/** Documents, or the check of an outside service where the back-end asks for that. */
function Verification() {
  const isAwaited = useProvider(UserProvider, ({ userModel }) => isSumSubAwaited(userModel));
  const [isUploading, setUploading] = useState(false);
  // The check stays: a player who has just got through it still reads what the service says.
  const [hasBegun, setBegun] = useState(isAwaited);
  // A document that is on its way arrives first.
  if (isAwaited && !hasBegun && !isUploading) setBegun(true);
  return hasBegun ? <SumSubPage /> : <VerifyAccountPage onUploading={setUploading} />;
}
