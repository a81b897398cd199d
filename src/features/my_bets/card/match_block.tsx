import type { BetHistoryEventModel } from '@/bets/record/bet_history_model';
import { OddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { marketOf, pickOf, teamsOf } from '../domain/bet_name';
import { eventOutcomeColors, eventOutcomeTexts, outcomeTogether } from '../domain/leg_state';
import { LegPlace } from './leg_row';
import styles from './leg_row.module.css';
import { LegScore } from './leg_score';

interface MatchBlockProps {
  legs: readonly [BetHistoryEventModel, ...BetHistoryEventModel[]];
}

/** The legs of a bet builder on one game, with the odds of all of them. */
export function MatchBlock({ legs }: MatchBlockProps) {
  const tr = useTr();
  const [first] = legs;
  const odds = first.betBuilderPrice ?? legs.reduce((product, leg) => product * leg.odds, 1);
  const outcome = outcomeTogether(legs);
  return (
    <li className={styles.leg} data-outcome={outcome}>
      <div className={styles.line}>
        <Text style="bodyS13_16" maxLines={3} dir="auto">
          {teamsOf(first)}
        </Text>
        <Text style="bodyS14_16" color={eventOutcomeColors[outcome]} className={styles.end}>
          {tr(eventOutcomeTexts[outcome])}
        </Text>
      </div>
      <LegPlace leg={first} />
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
