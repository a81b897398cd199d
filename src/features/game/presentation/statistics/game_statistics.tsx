import { useState } from 'react';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { Icon, type IconName } from '@/components/icons/icon';
import { TabBarButton } from '@/components/tab_bar/tab_bar_button';
import { useTr } from '@/components/use_tr';
import type { GameCardModel } from '@/line/game_card_model';
import { GameEventsList } from './game_events_list';
import styles from './game_statistics.module.css';
import { HeadToHeadStatistics } from './head_to_head_statistics';
import { TableGameStatistics } from './table_game_statistics';

const TABS: readonly { icon: IconName; titleKey: string }[] = [
  { icon: 'compare', titleKey: 'GAME_VIEW.STATISTICS.COMPARISON' },
  { icon: 'table', titleKey: 'GAME_VIEW.STATISTICS.TABLE' },
  { icon: 'events', titleKey: 'GAME_VIEW.STATISTICS.EVENTS' },
];

/** What has happened in a football match so far. Folded away until the player wants it. */
export function GameStatistics({ game, isOpen }: { game: GameCardModel; isOpen: boolean }) {
  const tr = useTr();
  const [index, setIndex] = useState(0);
  const [isSeen, setSeen] = useState(isOpen);
  if (isOpen && !isSeen) setSeen(true);
  return (
    <CustomAnimatedClipRect isOpen={isOpen}>
      {isSeen && (
        <section className={styles.block} aria-label={tr('GAME_VIEW.STATISTICS')}>
          <TabBarButton
            height={44}
            className={styles.tabs}
            tabs={TABS.map(({ icon, titleKey }) => <Icon key={icon} name={icon} label={tr(titleKey)} />)}
            index={index}
            onTap={setIndex}
          />
          <div className={styles.area}>
            {index === 0 && <HeadToHeadStatistics stats={game.stats} />}
            {index === 1 && <TableGameStatistics game={game} />}
            {index === 2 && <GameEventsList game={game} />}
          </div>
        </section>
      )}
    </CustomAnimatedClipRect>
  );
}
