import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { useOddText } from '@/components/odds/odd_text';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { addCurrencySymbol } from '@/core/session/session_currency';
import type { ColorRole } from '@/theme/custom_colors';
import { toMoney } from '@/values/money';
import { figuresOf } from '../domain/bet_figures';
import styles from './bet_card.module.css';

interface RowProps {
  name: string;
  value: string;
  color?: ColorRole;
}

const Row = ({ name, value }: RowProps) => (
  <div className={styles.row}>
    <Text as="dt" style="bodyS12_16" color="textSoft">
      {name}
    </Text>
    <Text as="dd" style="bodyS12_16">
      <Figures>{value}</Figures>
    </Text>
  </div>
);

const MainRow = ({ name, value, color }: RowProps) => (
  <div className={styles.row} data-main="true">
    <Text as="dt" style="bodyS14_16" color={color}>
      {name}
    </Text>
    <Text as="dd" style="bodyB18" color={color}>
      <Figures>{value}</Figures>
    </Text>
  </div>
);

/** The bet in money: what went in, what may come out or did. */
export function BetFiguresView({ bet }: { bet: BetHistoryModel }) {
  const tr = useTr();
  const odds = useOddText(bet.k, bet.events.length > 1);
  const { rows, main } = figuresOf(bet);
  const [stake, ...others] = rows;
  const money = (amount: number) => addCurrencySymbol(toMoney(amount));
  return (
    <dl className={styles.rows}>
      {stake && <Row name={tr(stake.label)} value={money(stake.amount)} />}
      {odds && <Row name={tr('COUPON.BET_CARD.ODD')} value={odds} />}
      {others.map(({ label, amount }) => (
        <Row key={label} name={tr(label)} value={money(amount)} />
      ))}
      {main && (
        <MainRow
          name={tr(main.label)}
          value={money(main.amount)}
          color={bet.outcome === 'won' || bet.outcome === 'wonReturn' ? 'success' : undefined}
        />
      )}
    </dl>
  );
}
