/*
 * Builds the row of tabs that a game has to offer and shows the view of the chosen one in a panel
 * that folds. The choice is kept as a title key and turned into an index at each render, because
 * tabs come and go with the stream and the state of the game. The stream is drawn apart from the
 * other views, so that changing tabs hides it without ending it.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { Icon, type IconName } from '@/components/icons/icon';
import { TabBarButton } from '@/components/tab_bar/tab_bar_button';
import { useProvider } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import type { GameCardModel } from '@/line/game_card_model';
import { FOOTBALL } from '@/values/sport_ids';
import { BroadcastProvider, streamIcon } from '../../broadcast/broadcast_provider';
import { BroadcastView } from '../../broadcast/broadcast_view';
import { GameViewProvider } from '../game_view_provider';
import { canAnimate, useHasStatistics } from '../header/utility_bar_facts';
import { AnimationWidget } from './animation_widget';
import { GameEventsList } from './game_events_list';
import styles from './game_statistics.module.css';
import { HeadToHeadStatistics } from './head_to_head_statistics';
import { TableGameStatistics } from './table_game_statistics';

/**
 * Both the stream's tab and the test that hides its picture are built from this name, so they have
 * to agree.
 */
const STREAM = 'STREAM';

interface StatisticsTab {
  icon: IconName;
  titleKey: string;
  /**
   * A function, so that elements are made for the chosen tab alone.
   */
  view: () => ReactNode;
}

interface GameStatisticsProps {
  game: GameCardModel;
  /** The game has left the line: only a stream that plays goes on. */
  isGone: boolean;
}

/** The stream of a game, its animation and what has happened. Folded away until the player wants it. */
export function GameStatistics({ game, isGone }: GameStatisticsProps) {
  const tr = useTr();
  const isOpen = useProvider(GameViewProvider, (view) => view.isGameStatisticsTabOpen);
  const hasStatistics = useHasStatistics(game);
  const stream = useProvider(BroadcastProvider, ({ getStreamConfig }) => getStreamConfig(game.id));
  const isWatched = useProvider(BroadcastProvider, ({ isPlaying }) => isPlaying(game.id));
  const areStreamsKnown = useProvider(BroadcastProvider, ({ isKnown }) => isKnown);
  // Holds the title key of the chosen tab. An index would point to another tab as soon as a stream
  // came in front.
  const [selected, setSelected] = useReloaded('centre', '');
  // The content is first drawn when the panel opens and stays drawn afterwards, so there is still
  // something inside while it folds. Setting state during render is allowed here because the
  // condition turns false at once.
  const [isSeen, setSeen] = useState(isOpen);
  if (isOpen && !isSeen) setSeen(true);

  // The title key is both the label and the identity of a tab: 'STATISTICS.TABLE' becomes
  // 'GAME_VIEW.STATISTICS.TABLE'.
  const tab = (icon: IconName, name: string, view: () => ReactNode): StatisticsTab => ({
    icon,
    titleKey: `GAME_VIEW.${name}`,
    view,
  });
  const isFootball = game.sportId === FOOTBALL;
  // The stream has to stay first: for a game that is gone, the slice below keeps just the first
  // entry.
  const all = [
    stream && tab(streamIcon(stream), STREAM, () => null),
    canAnimate(game) &&
      tab(isFootball ? 'soccerField' : 'play', 'ANIMATION', () => <AnimationWidget gameId={game.id} />),
    isFootball && tab('compare', 'STATISTICS.COMPARISON', () => <HeadToHeadStatistics stats={game.stats} />),
    isFootball && tab('table', 'STATISTICS.TABLE', () => <TableGameStatistics game={game} />),
    isFootball && tab('events', 'STATISTICS.EVENTS', () => <GameEventsList game={game} />),
  ].filter((entry) => entry !== undefined && entry !== false);
  const tabs = isGone ? all.slice(0, 1) : all;
  // A stream that begins later takes nobody away from the animation.
  const first = isOpen && areStreamsKnown && !selected ? tabs[0]?.titleKey : undefined;
  // Writes the first choice once the panel is open and the streams are known. After that a tab is
  // selected, the value is undefined and the effect does nothing.
  useEffect(() => {
    if (first) setSelected(first);
  }, [first, setSelected]);
  // With no choice yet, or with a chosen tab that is no longer there, findIndex gives -1 and the
  // first tab is shown. If the table was chosen and only the stream is left, the index is 0.
  const index = Math.max(
    0,
    tabs.findIndex(({ titleKey }) => titleKey === selected),
  );
  // Comes after all hooks, so their order stays the same when the game leaves the line.
  if (!hasStatistics || (isGone && !isWatched)) return null;
  return (
    <CustomAnimatedClipRect isOpen={isOpen}>
      {isSeen && (
        <section className={styles.block} aria-label={tr('GAME_VIEW.STATISTICS')}>
          {tabs.length > 1 && (
            <TabBarButton
              height={44}
              className={styles.tabs}
              tabs={tabs.map(({ icon, titleKey }) => <Icon key={icon} name={icon} label={tr(titleKey)} />)}
              index={index}
              onTap={(next) => setSelected(tabs[next]?.titleKey ?? '')}
            />
          )}
          {/* Once this is folded away, nothing plays on. While the player looks at another tab, the stream does. */}
          <div className={styles.area}>
            {isOpen && stream && (
              <div className={styles.stream} hidden={tabs[index]?.titleKey !== `GAME_VIEW.${STREAM}`}>
                <BroadcastView gameId={game.id} config={stream} />
              </div>
            )}
            {isOpen && tabs[index]?.view()}
          </div>
        </section>
      )}
    </CustomAnimatedClipRect>
  );
}
