/*
 * Shows several legs on one game as a single entry. The game's head is drawn once, from the first
 * leg, followed by the picks, one combined price and one score. The joint outcome colours the head
 * and also chooses the leg whose score is shown.
 */
import type { BetHistoryEventModel, BetHistoryModel } from '@/bets/record/bet_history_model';
import { OddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { marketOf, pickOf } from '../domain/bet_name';
import { outcomeTogether } from '../domain/leg_state';
import { LegHead } from './leg_row';
import styles from './leg_row.module.css';
import { LegScore } from './leg_score';

interface MatchBlockProps {
  bet: BetHistoryModel;
  /**
   * The tuple type rules out an empty block, so `first` needs no check.
   */
  legs: readonly [BetHistoryEventModel, ...BetHistoryEventModel[]];
}

/** The legs of a bet builder on one game, with the odds of all of them. */
export function MatchBlock({ bet, legs }: MatchBlockProps) {
  const [first] = legs;
  // The price of the builder goes before the product, which is just a fallback: legs at 2 and 1.5
  // give 3. `??` falls back on null and undefined, but not on 0.
  const odds = first.betBuilderPrice ?? legs.reduce((product, leg) => product * leg.odds, 1);
  const outcome = outcomeTogether(legs);
  // If no leg has the joint outcome as its own, the score is that of the first leg.
  return (
    <li className={styles.leg} data-outcome={outcome}>
      <LegHead bet={bet} leg={first} outcome={outcome} />
      <div className={styles.pick}>
        <ol className={styles.picks}>
          {legs.map((leg) => (
            <li key={leg.selectionId}>
              <Text style="bodyR13_16" dir="auto">
                <span className={styles.soft}>{marketOf(leg)}: </span>
                {pickOf(leg)}
              </Text>
            </li>
          ))}
        </ol>
        <OddText isCombined odd={odds} style="bodyS14_16" className={styles.end} />
      </div>
      {/* The result is explained by the leg that has decided it. */}
      <LegScore leg={legs.find((leg) => leg.outcome === outcome) ?? first} />
    </li>
  );
}
