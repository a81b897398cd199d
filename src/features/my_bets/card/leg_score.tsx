import type { BetHistoryEventModel } from '@/bets/record/bet_history_model';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useNotifier, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { scoreFromHome } from '@/core/language/sides';
import { isScore } from '@/line/live_game';
import { MainNavigator } from '@/navigation/main_navigator';
import { BetHistoryProvider } from '../domain/bet_history_provider';
import { isDecided, isLongAgo, isStarted } from '../domain/leg_state';
import { MyBetsSettings } from '../settings';
import styles from './leg_row.module.css';

/** How the leg's game stands, or how it ended. Changes by itself. */
export function LegScore({ leg }: { leg: BetHistoryEventModel }) {
  const tr = useTr();
  const { scores } = useProviderItself(BetHistoryProvider);
  const live = useNotifier(scores, ({ scoreOf }) => scoreOf(leg));
  const note = useNotifier(scores, ({ textOf }) => textOf(leg));
  const result = useNotifier(scores, ({ resultOf }) => resultOf(leg));
  const isRunning = useNotifier(scores, (own) => own.isRunning(leg));
  // A leg can be decided while its match goes on, where nobody can bet on it any more.
  const isOver = !isRunning && (leg.gameEndedAt !== null || result !== '' || isLongAgo(leg));
  // Until it is decided, the record can have a note there, like "On neutral ground", and no score.
  const told = isDecided(leg) || (isStarted(leg) && isScore(leg.matchInfo)) ? leg.matchInfo : '';
  // Once the line has left the match out, its last score there grows old.
  const text = isRunning ? live : isOver ? result || note || told : told || live;
  return (
    <>
      {text.trim() && (
        <div className={styles.line}>
          <Text style="bodyR12_16" color="textSoft">
            {tr(isOver ? 'COUPON.BET_CARD.RESULT' : 'COUPON.BET_CARD.SCORE')}
          </Text>
          <Text style="bodyS14_16" className={styles.score}>
            {isRunning && <i className={styles.dot} />}
            <span>{scoreFromHome(text)}</span>
          </Text>
        </div>
      )}
      {isDecided(leg) && MyBetsSettings.enableBetExplanation && (
        <BlinkWell
          isSmall
          className={styles.reason}
          onTap={() => MainNavigator.showDialog('BetExplainPopup', { leg })}
        >
          <Icon name="info" size={18} />
          <Text style="bodyM12">{tr('MY_BETS.BET_EXPLAIN.VIEW_REASON')}</Text>
        </BlinkWell>
      )}
    </>
  );
}
