/*
 * Lets the player choose a year, ask for its statement, read it and download it. The provider
 * holds the year and the statement; the page follows both and sends taps back to selectYear, show
 * and download. Choosing a year drops the statement, which brings back the hint and enables the
 * button to show it. Once asked for, the statement is an answer of its own, with its own states of
 * loading and error.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Kept } from '@/components/common/kept';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { Provide, useNotifier, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { KeptAnswer } from '@/core/orbel/kept_answer';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import { TabWithFoot } from '@/navigation/page/tab_with_foot';
import type { AnnualBettingStatementModel } from './annual_betting_statement';
import styles from './statement.module.css';
import { UserReportsProvider } from './user_reports_provider';
import { UserReportsTables } from './user_reports_tables';

/** The yearly statement of bets, for the tax office. */
export const UserReportsPage = () => (
  <Provide type={UserReportsProvider}>
    <Body />
  </Provide>
);

/**
 * The button to show is enabled only with a year chosen and no statement yet, so the same year
 * can't be asked for again by a second tap.
 */
function Body() {
  const tr = useTr();
  const provider = useProviderItself(UserReportsProvider);
  const year = useProvider(UserReportsProvider, ({ selectedYear }) => selectedYear);
  // Set as soon as the player asks, before any data is there, so it tells whether to show the hint
  // or the answer, not whether the answer has come.
  const statement = useProvider(UserReportsProvider, (own) => own.statement);
  // The foot is there only along with a statement, so Download never gets null.
  return (
    <TabWithFoot foot={statement && <Download statement={statement} />}>
      <div className={styles.page}>
        <div className={styles.year}>
          <CustomDropDown
            label={tr('USER_REPORTS.SELECT_YEAR')}
            items={provider.years.map((value) => ({ value, title: String(value) }))}
            value={year}
            onChanged={provider.selectYear}
          />
          <NorvoButton
            text={tr('USER_REPORTS.SHOW')}
            isEnabled={year !== null && !statement}
            onTap={provider.show}
          />
        </div>
        {statement ? (
          <Kept
            answer={statement}
            errorTitle="USER_REPORTS.ALERT.ERROR_TITLE"
            skeleton={
              <SkeletonArea>
                <SkeletonBlock height={308} radius={12} />
              </SkeletonArea>
            }
          >
            {(data) => <UserReportsTables statement={data} />}
          </Kept>
        ) : (
          <Text as="p" style="bodyR14_20" color="textSoft" className={styles.hint}>
            {tr('USER_REPORTS.EMPTY_HINT')}
          </Text>
        )}
      </div>
    </TabWithFoot>
  );
}

/**
 * A component of its own because it listens to the statement, which is null at first, and a hook
 * can't be called only at times.
 */
function Download({ statement }: { statement: KeptAnswer<AnnualBettingStatementModel> }) {
  const tr = useTr();
  const provider = useProviderItself(UserReportsProvider);
  // Listens to the answer and not to the provider, which tells of no change when the data comes.
  // Until then the button is shown but disabled.
  const isThere = useNotifier(statement, ({ data }) => data !== null);
  return (
    <NorvoButton
      isWide
      withWait
      style="quiet"
      icon={<Icon name="download" size={20} />}
      text={tr('USER_REPORTS.DOWNLOAD')}
      isEnabled={isThere}
      onTap={provider.download}
    />
  );
}
