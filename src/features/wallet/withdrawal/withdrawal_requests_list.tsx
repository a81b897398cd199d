/*
 * Draws the player's withdrawals from the provider's saved answer. KeptSums is given that answer
 * with a placeholder, an empty message and a way to draw the rows.
 */
import { EmptySection } from '@/components/common/empty_section';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { KeptSums } from '@/features/profile/shared/kept_sums';
import { WithdrawalRequestStatusListItem } from './withdrawal_request_status_list_item';
import styles from './withdrawal_requests.module.css';
import { WithdrawalRequestsProvider } from './withdrawal_requests_provider';

export function WithdrawalRequestsList() {
  const tr = useTr();
  // Only the answer is picked here; cancelling and voucher codes concern the rows, which take the
  // provider themselves.
  const answer = useProvider(WithdrawalRequestsProvider, (own) => own.answer);
  const skeleton = (
    <SkeletonArea className={styles.list}>
      {[0, 1, 2].map((i) => (
        <SkeletonBlock key={i} height={148} radius={0} />
      ))}
    </SkeletonArea>
  );
  const empty = (
    <EmptySection
      picture="clock_rewind"
      title={tr('WALLET.EMPTY_PAGE.TITLE')}
      description={tr('WALLET.EMPTY_PAGE.SUB_TITLE')}
    />
  );
  // Rows are keyed by the withdrawal's id, so React matches each with its own withdrawal when a
  // reload brings new ones on top.
  return (
    <KeptSums answer={answer} skeleton={skeleton} empty={empty}>
      {(requests) => (
        <div className={styles.list}>
          {requests.map((request) => (
            <WithdrawalRequestStatusListItem key={request.id} request={request} />
          ))}
        </div>
      )}
    </KeptSums>
  );
}
