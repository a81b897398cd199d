/*
 * Lists the player's earlier requests for a bonus, each as a card with its state and its two
 * times. The list and the range of days both come from `BonusRequestsProvider`, so a request sent
 * from the form, which resets the range, shows up here too. Picking days goes through
 * `needsTokens`, then the calendar, then `setDateRange`.
 */
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { Figures } from '@/components/text/figures';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { TimeSystem } from '@/core/time/time_system';
import { periodText } from '@/navigation/choosers/period';
import { HistoryTab } from '@/navigation/history/history_tab';
import { LAST_MONTH } from '@/navigation/history/periods';
import { MainNavigator } from '@/navigation/main_navigator';
import { CardsSkeleton } from '../presentation/bonus_list';
import styles from '../presentation/bonuses.module.css';
import { BonusRow } from '../shared/bonus_row';
import { RewardCard } from '../shared/reward_card';
import { StateBox } from '../shared/state_box';
import { needsTokens } from './bonus_request';
import { type BonusRequestModel, BonusRequestsProvider, BonusSource } from './bonus_requests_provider';

const STATE = 'LOYALTY_PROGRAM.HISTORY.CARD.STATE';

/** What has become of the bonuses that the player has asked for. */
export function BonusRequestHistory() {
  const tr = useTr();
  const requests = useProviderItself(BonusRequestsProvider);
  // Null while the player has named no days. The query then falls back to `LAST_MONTH`, which is
  // why the same period is named above the list.
  const dateRange = useProvider(BonusRequestsProvider, (own) => own.dateRange);
  const pickDays = async () => {
    // Comes before the calendar: in another wallet the player gets the offer to go over, and no
    // days to pick in vain.
    if (needsTokens()) return;
    const days = await MainNavigator.norvoRoundedCalendar(
      tr('BONUSES.FILTERS_PAGE.DATES'),
      dateRange ?? undefined,
    );
    // Without days from the calendar the earlier range stays as it is.
    if (days) await requests.setDateRange(days);
  };
  return (
    <HistoryTab
      hasFilters={dateRange !== null}
      onFilter={pickDays}
      period={dateRange ? periodText(dateRange) : tr(LAST_MONTH.name)}
    >
      <Kept
        answer={requests.bonusRequests}
        skeleton={
          <div className={styles.beside}>
            <CardsSkeleton />
          </div>
        }
        empty={<EmptySection picture="clock_rewind" title={tr('BONUSES.NO_REQUESTS')} />}
      >
        {(all) => (
          <div className={styles.beside}>
            <LongList items={all} height={132} gap={8} keyOf={({ id }) => id}>
              {(request) => <BonusRequestCard request={request} />}
            </LongList>
          </div>
        )}
      </Kept>
    </HistoryTab>
  );
}

/**
 * Keyed by the number that the back-end gives as the state. Only the states that are not a grant
 * stand here.
 */
const states = {
  0: { name: 'IN_PROC', color: 'warning', icon: 'clock' },
  2: { name: 'CANCEL', color: 'danger', icon: 'close' },
} as const;
/**
 * Stands for every state without an entry above: 1, for example, finds nothing in `states` and so
 * gets the green check.
 */
const GRANTED = { name: 'DEFAULT', color: 'success', icon: 'check' } as const;

function BonusRequestCard({ request }: { request: BonusRequestModel }) {
  const tr = useTr();
  // Both times are in seconds, and not above 0 where there is none. The checks below then pass
  // `false` to `BonusRow`, which shows "-" in its place.
  const { bonusSource, created, modified } = request;
  const text = (name: string) => tr(`BONUS_REQUEST_CARD.BONUS_SOURCE.${name}`);
  // The cast only satisfies the type checker. The lookup can still give undefined, so the fallback
  // has to stay.
  const { name, color, icon } = states[request.state as keyof typeof states] ?? GRANTED;
  return (
    <RewardCard title={text(bonusSource === BonusSource.sport ? 'SPORT' : 'CASINO')}>
      <BonusRow title={tr('LOYALTY_PROGRAM.HISTORY.CARD.STATES')}>
        <StateBox text={tr(`${STATE}.${name}`)} color={color} icon={icon} />
      </BonusRow>
      <BonusRow title={text('CREATE_DATE')}>
        {created > 0 && <Figures>{TimeSystem.toTime(created)}</Figures>}
      </BonusRow>
      <BonusRow title={text('DELIVERED_DATE')}>
        {modified > 0 && <Figures>{TimeSystem.toTime(modified)}</Figures>}
      </BonusRow>
    </RewardCard>
  );
}
