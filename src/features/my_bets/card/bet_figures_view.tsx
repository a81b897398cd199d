/*
 * Lists a bet's money figures: the stake, the odds, further amounts and one main figure set
 * larger. `figuresOf` decides which rows there are, and this code puts them in order and formats
 * them. Whether the bonus is shown is settled first: usually by the bet having one, but by
 * `isBonusShown` where boosted selections are excluded from bonuses. That second way has a
 * component of its own, so that only bets in need of it subscribe to the boosted selections and
 * load the rules.
 */
import { useEffect } from 'react';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { SportBonusRulesAnswer } from '@/bets/sport_bonus_rules_answer';
import { useOddText } from '@/components/odds/odd_text';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { PartnerConfig } from '@/core/config/partner_config';
import { moneyText } from '@/core/session/session_currency';
import { BoostedSelectionsProvider } from '@/line/boosted_selections_provider';
import type { ColorRole } from '@/theme/custom_colors';
import { isBonusShown } from '../domain/bet_bonus';
import { figuresOf, isStakeKept, paidOdds } from '../domain/bet_figures';
import styles from './bet_card.module.css';

interface RowProps {
  name: string;
  value: string;
  /**
   * Read by `MainRow` alone; `Row` has a fixed colour.
   */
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
export const BetFiguresView = ({ bet }: { bet: BetHistoryModel }) =>
  bet.bonus && PartnerConfig.excludeBoostedSelectionsFromBonuses ? (
    <JudgedFigures bet={bet} />
  ) : (
    <AllFigures bet={bet} showsBonus={Boolean(bet.bonus)} />
  );

/** For a bet whose bonus depends on which of its outcomes are at raised odds. */
function JudgedFigures({ bet }: { bet: BetHistoryModel }) {
  // Judged anew once these have come.
  useProvider(BoostedSelectionsProvider);
  // Subscribed to for two reasons: to start the loading below, and to judge the bonus again when
  // the rules arrive.
  const rules = useProvider(SportBonusRulesAnswer);
  useEffect(() => {
    // Several cards can stand in one list and use the same rules. Once the status has left `idle`,
    // a further card doesn't ask again.
    if (rules.status === 'idle') void rules.load();
  }, [rules]);
  // Worked out in each render and not remembered, since its answer can change with the two
  // providers above while the bet stays the same.
  return <AllFigures bet={bet} showsBonus={isBonusShown(bet)} />;
}

function AllFigures({ bet, showsBonus }: { bet: BetHistoryModel; showsBonus: boolean }) {
  const tr = useTr();
  // The second argument tells whether the odds are combined from several legs. An empty text
  // leaves out the row of odds.
  const odds = useOddText(paidOdds(bet), bet.events.length > 1);
  const { rows, main } = figuresOf(bet, showsBonus);
  // The first row is split off so that the odds can stand between the stake and the rest. With no
  // rows, `stake` is undefined and is skipped.
  const [stake, ...others] = rows;
  const write = (amount: number) => moneyText(amount, bet.currency).trim();
  // The label is also the React key, so two of the other rows must not share one. A ratio is no
  // money and gets two decimals without a currency: 1.5 becomes "1.50". The note on the stake
  // appears only together with a main figure.
  return (
    <>
      <dl className={styles.rows}>
        {stake && <Row name={tr(stake.label)} value={write(stake.amount)} />}
        {odds && <Row name={tr('COUPON.BET_CARD.ODD')} value={odds} />}
        {others.map(({ label, amount, isRatio }) => (
          <Row key={label} name={tr(label)} value={isRatio ? amount.toFixed(2) : write(amount)} />
        ))}
        {main && (
          <MainRow
            name={tr(main.label)}
            value={write(main.amount)}
            color={main.label === 'COUPON.BET_CARD.WON' ? 'success' : undefined}
          />
        )}
      </dl>
      {main && isStakeKept(bet) && (
        <Text as="p" style="bodyR12_16" color="textSoft" className={styles.note}>
          {tr('COUPON.BET_CARD.STAKE_KEPT')}
        </Text>
      )}
    </>
  );
}
