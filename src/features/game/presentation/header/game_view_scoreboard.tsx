/*
 * Draws the board of one game from `game` and `isOver` alone, keeping no state. With two sides, a
 * middle column holds the score and time between two `Side` blocks. With one side there is no such
 * column, and the time goes in as a child of the only `Side`, below its name.
 */
import type { CSSProperties, ReactNode } from 'react';
import { GameTime } from '@/components/match/game_time';
import { TeamLogo } from '@/components/match/team_logo';
import { Text } from '@/components/text/text';
import { FavoriteSportMatchBtn } from '@/features/favourites/shared/favorite_sport_match_btn';
import type { GameCardModel } from '@/line/game_card_model';
import { hasTwoSides, isNotStarted, isOutright } from '@/line/game_facts';
import { withBreaks } from '@/values/with_breaks';
import { longestWord } from '../../domain/name_width';
import styles from './game_view_scoreboard.module.css';
import { Score } from './score';

/** Who plays, and how it stands. A whole competition as one game has one side only. */
export function GameViewScoreboard({ game, isOver }: { game: GameCardModel; isOver?: boolean }) {
  const { id, team1Id, team2Id, team1Name, team2Name, score1, score2 } = game;
  // Chooses where the time stands, so that it is drawn once at most; an outright with one side
  // gets none. The score needs a game that has started and at least one score that isn't an empty
  // string: "0" and "0" pass, and 0:0 is shown.
  const isDuel = hasTwoSides(game);
  return (
    <div className={styles.board}>
      <FavoriteSportMatchBtn gameId={id} className={styles.star} />
      <Side game={game} teamId={team1Id} name={team1Name}>
        {!isDuel && !isOver && !isOutright(game) && <GameTime model={game} isHorizontal style="bodyM14_16" />}
      </Side>
      {isDuel && (
        <>
          <div className={styles.status}>
            {!isNotStarted(game) && (score1 || score2) && (
              <span className={styles.score} role="status">
                <Score value={score1} />
                <i>:</i>
                <Score value={score2} />
              </span>
            )}
            {!isOver && <GameTime model={game} style="bodyM14_16" />}
          </div>
          <Side game={game} teamId={team2Id} name={team2Name} isAway />
        </>
      )}
    </div>
  );
}

interface SideProps {
  game: GameCardModel;
  teamId: number;
  name: string;
  isAway?: boolean;
  children?: ReactNode;
}

/**
 * The name is broken up the same way for `--word` as for the heading, so that the width is worked
 * out from the text that is really drawn.
 */
const Side = ({ game: { sportId }, teamId, name, isAway = false, children }: SideProps) => (
  <div className={styles.side} style={{ '--word': longestWord(withBreaks(name)) } as CSSProperties}>
    <TeamLogo teamId={teamId} sportId={sportId} size={40} isAway={isAway} />
    <Text as="h2" style="bodyM14_16" maxLines={4} dir="auto">
      {withBreaks(name)}
    </Text>
    {children}
  </div>
);
