import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { WithdrawalRequestStatusListItem } from './withdrawal_request_status_list_item';
import styles from './withdrawal_requests.module.css';
import { WithdrawalRequestsProvider } from './withdrawal_requests_provider';

export function WithdrawalRequestsList() {
  const tr = useTr();
  const { status, requests, load } = useProvider(WithdrawalRequestsProvider);
  if (status === 'error') return <ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} onRetry={load} />;
  if (status !== 'loaded') {
    return (
      <SkeletonArea className={styles.list}>
        {[0, 1, 2].map((i) => (
          <SkeletonBlock key={i} height={148} radius={0} />
        ))}
      </SkeletonArea>
    );
  }
  if (!requests.length) {
    return (
      <EmptySection
        picture="clock_rewind"
        title={tr('WALLET.EMPTY_PAGE.TITLE')}
        description={tr('WALLET.EMPTY_PAGE.SUB_TITLE')}
      />
    );
  }
  return (
    <div className={styles.list}>
      {requests.map((request) => (
        <WithdrawalRequestStatusListItem key={request.id} request={request} />
      ))}
    </div>
  );
}
