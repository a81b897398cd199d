import { type RefObject, useEffect, useState } from 'react';
import { CustomAnimatedSwitcher } from '@/components/animations/custom_animated_switcher';
import { BlinkWell } from '@/components/buttons/blink_well';
import { watchSight } from '@/components/common/watch_sight';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { GameTime } from '@/components/match/game_time';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { openCompetition } from '@/features/sportsbook/shared/open_sport';
import type { GameCardModel } from '@/line/game_card_model';
import { hasTwoSides, isNotStarted } from '@/line/game_facts';
import { getSets } from '@/line/live_panels';
import { isFootball } from '@/line/tables/game_state';
import { getSportOptionFromId } from '@/line/tables/sports';
import styles from './game_title.module.css';

/** Volleyball, badminton, table tennis and others that are played for points in sets. Tennis names its points apart. */
const WITH_POINTS_IN_SETS = [5, 9, 14, 39, 41, 75, 88, 211];

interface GameTitleProps {
  game: GameCardModel | undefined;
  /** Once this has left the screen, the bar says how the game stands. */
  board: RefObject<HTMLDivElement | null>;
  /** The game has ended: its time isn't shown any more. */
  isOver: boolean;
}

export function GameTitle({ game, board, isOver }: GameTitleProps) {
  const isGone = useIsGone(board, game !== undefined);
  if (!game) {
    return (
      <span className={styles.waiting}>
        <SkeletonBlock width={56} height={12} />
        <SkeletonBlock width={120} height={14} />
      </span>
    );
  }
  return (
    <CustomAnimatedSwitcher name={isGone ? 'score' : 'place'}>
      {isGone ? <SmallScore game={game} isOver={isOver} /> : <Place game={game} />}
    </CustomAnimatedSwitcher>
  );
}

const Place = ({ game: { competitionId, regionName, regionAlias, leagueName } }: { game: GameCardModel }) => (
  <div className={styles.place}>
    <BlinkWell
      isCover
      label={`${regionName}. ${leagueName}`}
      onTap={() => openCompetition({ id: competitionId, name: leagueName, regionAlias })}
    />
    <Text style="headingS14_24" color="textSoft" maxLines={1} dir="auto">
      {regionName}
    </Text>
    <Text as="h1" style="headingS16_20" maxLines={1} dir="auto">
      {leagueName}
    </Text>
  </div>
);

function SmallScore({ game, isOver }: { game: GameCardModel; isOver: boolean }) {
  const { team1Name, team2Name, score1, score2, stats, sportId, info } = game;
  const hasScore = !isNotStarted(game);
  // Where points and games are counted, they say more than the time.
  const hasPoints = stats.passes !== undefined || WITH_POINTS_IN_SETS.includes(sportId);
  const set = hasPoints ? getSets(stats).at(-1) : undefined;
  const points = stats.passes;
  const line = (side: string, name: string, score: string, own?: string, passes?: string) => (
    <span className={styles.line}>
      <Text style="bodyM14_16" maxLines={1} dir="auto" className={styles.name}>
        {name}
      </Text>
      {/* Who serves or bats. */}
      {hasScore && info.passTeam === side && <GlyphIcon {...getSportOptionFromId(sportId).icon} size={12} />}
      {hasScore && (
        <Text style="headingB14_20" className={styles.score}>
          {score}
        </Text>
      )}
      {hasScore && own !== undefined && (
        <Text style="bodyM14_16" color="textSoft" className={passes ? styles.score : styles.passes}>
          {own}
        </Text>
      )}
      {hasScore && passes !== undefined && (
        <Text style="bodyM14_16" color="textSoft" className={styles.passes}>
          {passes}
        </Text>
      )}
    </span>
  );
  return (
    <div className={styles.small}>
      {!set && !isOver && <ShortTime game={game} />}
      <span className={styles.lines}>
        {line('team1', team1Name, score1, set?.team1Value, points?.team1Value)}
        {hasTwoSides(game) && line('team2', team2Name, score2, set?.team2Value, points?.team2Value)}
      </span>
    </div>
  );
}

/** The minute alone, where it is that of the match: there is room for little more. */
const ShortTime = ({ game }: { game: GameCardModel }) =>
  !isNotStarted(game) && game.info.currentGameTime && isFootball(game.sportId) ? (
    <Text style="bodyM12_16" color="live">{`${game.info.currentGameTime}'`}</Text>
  ) : (
    <span className={styles.period}>
      <GameTime model={game} style="bodyM12_16" />
    </span>
  );

function useIsGone(board: RefObject<HTMLDivElement | null>, isThere: boolean): boolean {
  const [isGone, setGone] = useState(false);
  useEffect(() => {
    const element = board.current;
    if (!isThere || !element || typeof IntersectionObserver === 'undefined') return;
    const tell = (isInSight: boolean) => {
      // Below another page nothing is in sight. Without this the title would change twice when the player comes back.
      if (isInSight || element.checkVisibility?.() !== false) setGone(!isInSight);
    };
    // 56 pixels of the scoreboard lie under the bar. While it is still sliding in from a side or from below, it isn't
    // gone.
    return watchSight(element, tell, { rootMargin: '-56px 100% 100%' });
  }, [board, isThere]);
  return isGone;
}
