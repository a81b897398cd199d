/*
 * Shows a player's sports totals for a span of days, below two fields that name the first and the
 * last day. The page puts a `WinLossProvider` around the report, which reads both dates from it
 * and draws its answer as a table. No date is held here: a tap calls the provider's picker, the
 * provider changes its filter, and the new dates come back through `useProvider`.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Kept } from '@/components/common/kept';
import { TapField } from '@/components/fields/tap_field';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { openAccountPage } from '@/features/profile/shared/open_account_page';
import styles from '../reports.module.css';
import { Sums, SumsSkeleton, writeSum } from '../sums';
import { type UserSportActivityModel, WinLossProvider } from './win_loss_provider';

/**
 * Keys for `Sums` to translate. A header adds a row to the table, so the skeleton below is told of
 * it, too: 52 * 4 + 41 makes 249 in height.
 */
const HEADER = ['WIN_LOSS.HEADER.KEY', 'WIN_LOSS.HEADER.VALUE'] as const;

/**
 * Pairs of a key and a written sum, in the order in which they are shown. Their number has to
 * agree with the `rows` of the skeleton in `Report`, or the page jumps when the answer comes.
 */
const betTypeRows = (activity: UserSportActivityModel) =>
  [
    ['WIN_LOSS_PAGE.SPORT_WIN.TITLE', writeSum(activity.totalSportWin)],
    ['WIN_LOSS_PAGE.PROFIT.TITLE', writeSum(activity.profit)],
    ['WIN_LOSS_PAGE.SPORT_STAKE.TITLE', writeSum(activity.totalSportStake)],
    ['WIN_LOSS_PAGE.SPORT_RETURN_AMOUNT.TITLE', writeSum(activity.totalSportReturnAmount)],
  ] as const;

/** What the player has won and lost in sports, since they have joined or between any two days. */
export const WinLossPage = () => (
  <Provide type={WinLossProvider}>
    <Report />
  </Provide>
);

function Report() {
  const tr = useTr();
  // The pickers are arrow functions on the instance, so they keep their `this` when they are
  // handed over as `onTap`.
  const provider = useProviderItself(WinLossProvider);
  const startDate = useProvider(WinLossProvider, (own) => own.startDate);
  const endDate = useProvider(WinLossProvider, (own) => own.endDate);
  const write = (date: Date) => TimeSystem.toTimeFromDateTime(date, DateFormats.dateWithoutTime);
  return (
    <div className={styles.report}>
      <div className={styles.dates}>
        <TapField
          label={tr('WIN_LOSS_PAGE.START_DATE')}
          value={write(startDate)}
          icon="calendar"
          onTap={provider.pickStartDate}
        />
        <TapField
          label={tr('WIN_LOSS_PAGE.END_DATE')}
          value={write(endDate)}
          icon="calendar"
          onTap={provider.pickEndDate}
        />
      </div>
      <Kept
        answer={provider.activity}
        errorTitle="WIN_LOSS_PAGE.ALERT.ERROR_TITLE"
        skeleton={<SumsSkeleton rows={4} header />}
      >
        {(activity) => <Sums header={HEADER} rows={betTypeRows(activity)} />}
      </Kept>
      {Config.isCasinoEnabled && (
        <Text as="p" style="bodyR13_16" color="textSoft" className={styles.note}>
          {tr('WIN_LOSS_PAGE.NO_CASINO')}{' '}
          <BlinkWell isSmall onTap={() => openAccountPage('history')}>
            {tr('WIN_LOSS_PAGE.WALLET_HISTORY')}
          </BlinkWell>
        </Text>
      )}
    </div>
  );
}
