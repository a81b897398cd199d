/*
 * Shows the amounts of a bet's rule and lets the player cancel it after a question. The button
 * only opens the alert; its confirm button runs `remove`, which sends the cancellation through
 * `sendRule` and closes the page if that succeeded. The page also closes by itself when
 * `RuleSales` drops the bet while it is open.
 */
import { useEffect } from 'react';
import { type AutoCashOutRule, cancelBetAutoCashout } from '@/bets/cash_out/auto_cash_out';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Money } from '@/components/text/money';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { moneyText } from '@/core/session/session_currency';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { RuleSales } from '../domain/rule_sales';
import styles from './auto_cashout.module.css';
import { sendRule } from './send_rule';

/**
 * A pair of `dt` and `dd`, which has to stand inside a `dl`.
 */
const Row = ({ name, amount }: { name: string; amount: number }) => (
  <div className={styles.row}>
    <Text as="dt" style="bodyR14">
      {name}
    </Text>
    <Text as="dd" style="bodyB18">
      <Money amount={amount} />
    </Text>
  </div>
);

/** The rule that a bet has, and the way to get rid of it. */
export function OwnRule({ bet, rule }: { bet: BetHistoryModel; rule: AutoCashOutRule }) {
  const tr = useTr();
  const close = useClose();
  const { minAmount, partialAmount } = rule;
  useEffect(() => {
    const sales = locator.get(RuleSales);
    // Noted when listening begins. A bet that wasn't there at that moment can't be told from one
    // that has gone, so its absence later closes nothing.
    const wasKnown = sales.has(bet.id);
    // What `addListener` returns goes back to React as the cleanup, so a page that has gone
    // doesn't call `close`.
    return sales.addListener(() => {
      // The rule has done its work.
      if (wasKnown && !sales.has(bet.id)) close();
    });
  }, [bet.id, close]);
  const remove = async () => {
    // `sendRule` has already told of a failure under this title. The page then stays, since the
    // rule may still be there.
    if (await sendRule(bet.id, cancelBetAutoCashout(bet.id), 'AUTO_CASHOUT.NOT_REMOVED')) close();
  };
  // A rule without a part gives `false` for the second line, and the filter takes it out before
  // the lines are joined. Nothing is sent until the player confirms.
  const ask = () =>
    MainNavigator.showAlert(tr('AUTO_CASHOUT.CANCEL_QUESTION'), {
      subTitle: [
        tr('AUTO_CASHOUT.CANCEL_FULL_DIALOG_BODY', { cashout: moneyText(minAmount), currencySymbol: '' }),
        partialAmount !== null &&
          tr('AUTO_CASHOUT.CANCEL_PARTIAL_DIALOG_BODY', {
            partialCashout: moneyText(partialAmount),
            currencySymbol: '',
          }),
      ]
        .filter(Boolean)
        .join('\n'),
      confirmButton: { title: tr('AUTO_CASHOUT.CANCEL_RULE'), style: 'destructive', onTap: remove },
      cancelButton: { title: tr('AUTO_CASHOUT.CLOSE'), style: 'cancel' },
    });
  return (
    <>
      <dl className={styles.rows}>
        <Row name={tr('AUTO_CASHOUT.CASHOUT_HINT')} amount={minAmount} />
        {partialAmount !== null && <Row name={tr('AUTO_CASHOUT.PARTIAL_CASHOUT')} amount={partialAmount} />}
      </dl>
      <NorvoButton isWide className={styles.button} text={tr('AUTO_CASHOUT.CANCEL_RULE')} onTap={ask} />
    </>
  );
}
