/*
 * Draws up to two parts under the scoreboard: a bar with a line of text and tools, and an arrow
 * that folds the statistics out or in. The facts next door decide which of them a game gets.
 * Whether the statistics are open is kept in `GameViewProvider`, so the arrow only shows that
 * state and asks for it to change.
 */
import { AfterFrame } from '@/components/after_frame';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { ChatAppBarBtn } from '@/features/chat/shared/chat_app_bar_btn';
import { isSportcastBetBuilderAvailable } from '@/line/bet_builder_games';
import type { GameCardModel } from '@/line/game_card_model';
import { MainNavigator } from '@/navigation/main_navigator';
import { NotificationsAppBarBtn } from '../../shared/notifications_app_bar_btn';
import { openBetBuilder } from '../../shared/open_bet_builder';
import { GameViewProvider } from '../game_view_provider';
import styles from './game_view_utility_bar.module.css';
import { hasStatisticsPage, hasUtilityBar, useHasStatistics, utilityText } from './utility_bar_facts';

/** Stays in view: what else is to be known of the game, and the way to its statistics. */
export function GameViewUtilityBar({ game }: { game: GameCardModel }) {
  const tr = useTr();
  // Drives both the chevron and `aria-expanded`. A tap calls `toggle`, and the arrow turns once
  // the provider's value has changed.
  const isOpen = useProvider(GameViewProvider, (view) => view.isGameStatisticsTabOpen);
  const toggle = useProvider(GameViewProvider, (view) => view.toggleGameStatisticsTab);
  // Doesn't depend on the bar: a game can have the arrow without the bar, or the bar without the
  // arrow. `utilityHeight` adds up the two parts in the same way.
  const hasArrow = useHasStatistics(game);
  // Can be empty while the bar is drawn, since one available tool is enough for `hasUtilityBar`. A
  // tool added to the bar needs its condition there too, or it stays hidden in games that have
  // nothing else to show.
  const text = utilityText(game);
  return (
    <div className={styles.utility}>
      {hasUtilityBar(game) && (
        <div className={styles.bar}>
          <Text style="bodyR12_16" color="textSoft" maxLines={2} dir="auto">
            {text}
          </Text>
          <AfterFrame>
            <NotificationsAppBarBtn gameIds={[game.id]} className={styles.tool} />
            <ChatAppBarBtn gameId={game.id} className={styles.tool} />
            {isSportcastBetBuilderAvailable(game) && (
              <BlinkWell
                isSmall
                className={styles.tool}
                label={tr('GAME_VIEW.BET_BUILDER')}
                onTap={() => openBetBuilder(game)}
              >
                <Icon name="betBuilder" />
              </BlinkWell>
            )}
            {hasStatisticsPage(game) && (
              <BlinkWell
                isSmall
                className={styles.tool}
                label={tr('STATISTIC.TITLE')}
                onTap={() => MainNavigator.push('Statistic', { id: game.id })}
              >
                <Icon name="statistics" />
              </BlinkWell>
            )}
          </AfterFrame>
        </div>
      )}
      {hasArrow && (
        <BlinkWell
          className={styles.arrow}
          label={tr('GAME_VIEW.STATISTICS')}
          aria-expanded={isOpen}
          onTap={toggle}
        >
          <span>
            <Icon name={isOpen ? 'chevronUp' : 'chevronDown'} size={14} />
          </span>
        </BlinkWell>
      )}
    </div>
  );
}
