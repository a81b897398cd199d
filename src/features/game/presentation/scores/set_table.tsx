/*
 * Draws the sets of a game as a table: the names, a column for each set and the total at the end.
 * Sets and current points are first brought into one list of columns, each with a title, both
 * values and whether it is still on, so that one piece of markup draws them all. A value is dimmed
 * only in a column that is over, and only if it is the lower one.
 */
import type { ReactNode } from 'react';
import { Text } from '@/components/text/text';
import type { GameCardModel } from '@/line/game_card_model';
import { hasTwoSides } from '@/line/game_facts';
import type { TeamsValueStringModel } from '@/line/live_game';
import { ServerIndicator } from './server_indicator';
import styles from './set_table.module.css';

interface SetTableProps {
  game: GameCardModel;
  /**
   * Oldest first: the last one is taken for the set that is on, and the titles count from 1 in
   * this order.
   */
  sets: readonly TeamsValueStringModel[];
  /** The points of both sides in the game that is being played. */
  passes?: TeamsValueStringModel;
  /** Before the names. */
  logos?: readonly [ReactNode, ReactNode];
}

/** The loser of a set that is over steps back. */
const isBehind = (own: string, other: string): boolean => Number(own) < Number(other);

/** What both sides have won, set by set, with the score at the end. */
export function SetTable({ game, sets, passes, logos }: SetTableProps) {
  // The total hangs on `score1`: while that is empty, `score2` isn't drawn either.
  const { team1Name, team2Name, score1, score2, sportId, info } = game;
  // Sets of 6:4, 3:6 and 4:3 with points of 40:15 become the columns 1, 2, 3 and P. The last two
  // are on, so nothing in them is dimmed; in 1 it is the 4, in 2 the 3. Values are compared as
  // numbers, since as text "10" would be less than "9". The titles are also the React keys and
  // have to differ.
  const columns = [
    ...sets.map((values, index) => ({ title: String(index + 1), values, isNow: index === sets.length - 1 })),
    ...(passes ? [{ title: 'P', values: passes, isNow: true }] : []),
  ];
  // A side is its place: 0 takes the first name and logo, 1 the second. A game without a second
  // side gets one name.
  const sides = hasTwoSides(game) ? ([0, 1] as const) : ([0] as const);
  // The sets run from left to right in every language, while each name follows the direction of
  // its own letters.
  return (
    <div className={styles.table}>
      <div className={styles.names}>
        {sides.map((side) => (
          <span key={side} className={styles.team}>
            {logos?.[side]}
            <Text style="bodyR14_20" maxLines={1} color="textSoft" dir="auto">
              {side ? team2Name : team1Name}
            </Text>
          </span>
        ))}
      </div>
      <div className={styles.sets} dir="ltr">
        <ServerIndicator sportId={sportId} passTeam={info.passTeam} />
        <div className={styles.strip}>
          <div className={styles.columns}>
            {columns.map(({ title, values: { team1Value, team2Value }, isNow }) => (
              <span key={title} className={styles.column}>
                <Text style="bodyS13_16" color={isNow ? undefined : 'textSoft'} className={styles.title}>
                  {title}
                </Text>
                {[
                  [team1Value, team2Value],
                  [team2Value, team1Value],
                ].map(([own = '', other = ''], side) => (
                  <Text
                    // biome-ignore lint/suspicious/noArrayIndexKey: a side is its place
                    key={side}
                    style="bodyS13_16"
                    className={styles.value}
                    color={!isNow && isBehind(own, other) ? 'textSoft' : undefined}
                  >
                    {own}
                  </Text>
                ))}
              </span>
            ))}
          </div>
        </div>
      </div>
      {score1 && (
        <span className={styles.score}>
          <Text style="bodyM16">{score1}</Text>
          {score2 && <Text style="bodyM16">{score2}</Text>}
        </span>
      )}
    </div>
  );
}
