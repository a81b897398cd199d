/*
 * Shows how the current session stands: the balance it began with, the total stake and the profit,
 * below a line of explanation. The provider is placed around the report, which hands it to
 * KeptSums and writes the three rows once there is an answer.
 */
import { Text } from '@/components/text/text';
import { Provide, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { addCurrencySymbol } from '@/core/session/session_currency';
import { KeptSums } from '@/features/profile/shared/kept_sums';
import styles from '../reports.module.css';
import { Sums, SumsSkeleton, writeSum } from '../sums';
import { UserSessionInfoProvider } from './user_session_info_provider';

/**
 * The description is translated here, while the rows hand their full keys on to Sums.
 */
const TEXTS = 'USER.USER_PAGE.SESSION_INFO';

/** How the player is doing since they have logged in. */
export const SessionInfoPage = () => (
  <Provide type={UserSessionInfoProvider}>
    <Report />
  </Provide>
);

function Report() {
  const tr = useTr();
  const info = useProviderItself(UserSessionInfoProvider);
  // The number is written out first, since the currency symbol is added to finished text.
  const write = (amount: number) => addCurrencySymbol(writeSum(amount));
  return (
    <div className={styles.report}>
      <Text as="p" style="bodyR14_20" color="textSoft">
        {tr(`${TEXTS}.DESCRIPTION`)}
      </Text>
      <KeptSums answer={info} skeleton={<SumsSkeleton rows={3} />}>
        {({ startBalance, totalStake, profit }) => (
          <Sums
            rows={[
              [`${TEXTS}.START_BALANCE`, write(startBalance)],
              [`${TEXTS}.TOTAL_STAKE`, write(totalStake)],
              [`${TEXTS}.PROFIT`, write(profit)],
            ]}
          />
        )}
      </KeptSums>
    </div>
  );
}
