/*
 * Shows the shots of a shooting game with their sum, in one of two ways. For a single shooter the
 * sets are tabs, and the chosen one selects its series from the periods in the info. For two sides
 * the sets are only listed, and below them stand the points that the info holds for each side.
 * Both draw their shots through `Series`, which adds them up itself.
 */
import { useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { GameCardModel } from '@/line/game_card_model';
import { hasTwoSides } from '@/line/game_facts';
import type { TeamsValueStringModel } from '@/line/live_game';
import { ScoreHead } from './score_head';
import styles from './shooting_view.module.css';

interface ShootingProps {
  game: GameCardModel;
  /**
   * Their place gives the number that is shown, index 0 being set 1, and the last one counts as
   * the current set.
   */
  sets: readonly TeamsValueStringModel[];
}

/**
 * It starts from 0, so a series without shots yet has a total of 0 rather than throwing.
 */
const sum = (points: readonly number[]): number => points.reduce((total, value) => total + value, 0);

/** The shots of one series, and what they add up to. */
const Series = ({ points }: { points: readonly number[] }) => (
  <div className={styles.series} dir="ltr">
    <span className={styles.shots}>
      {points.map((value, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a shot is its number
        <Text key={index} style="bodyS14_16" className={styles.shot}>
          {value}
        </Text>
      ))}
    </span>
    <Text style="bodyS14_16" className={styles.total}>
      {sum(points)}
    </Text>
  </div>
);

/** One shooter, series by series. A chosen series stays, also when the next one begins. */
export function ShootingView({ game, sets }: ShootingProps) {
  const tr = useTr();
  // Only the first render reads this: with three sets it opens the third, index 2, and a fourth
  // that comes later doesn't move it. Without sets it is 0 instead of -1, so the first to come is
  // the chosen one.
  const [page, setPage] = useState(Math.max(0, sets.length - 1));
  // Tabs and periods meet by place, so both need the same order without gaps. Number-like keys
  // come out ascending: of { 1: [10, 9, 10], 2: [9, 8, 10] }, page 1 takes the second, with a
  // total of 27. A set that has no period yet shows no shots and a 0.
  const periods = Object.values(game.info.periodsValues);
  return (
    <div className={styles.view}>
      <ScoreHead game={game} labelKey="GAME_VIEW.TOTAL" />
      <div className={styles.tabs} role="tablist">
        {sets.map(({ team1Value }, index) => (
          <BlinkWell
            // biome-ignore lint/suspicious/noArrayIndexKey: a set is its number
            key={index}
            role="tab"
            aria-selected={index === page}
            className={styles.tab}
            onTap={() => setPage(index)}
          >
            <Text style="bodyM14_16">
              {tr('GAME_VIEW.TEAM_SCORE', { set_number: index + 1, team1value: team1Value })}
            </Text>
          </BlinkWell>
        ))}
      </div>
      {sets.length > 0 && <Series points={periods[page] ?? []} />}
    </div>
  );
}

/** Two shooters or teams: the shots of the set that is on. */
export function ShootingTeams({ game, sets }: ShootingProps) {
  const tr = useTr();
  // The info has points for one set only, so the earlier ones can't be opened here: their tabs
  // show results and take no taps.
  const { team1Name, team2Name, info } = game;
  // The last set is marked as current. A side without points keeps its name above an empty series,
  // while a missing second side is left out altogether.
  return (
    <div className={styles.view}>
      <div className={styles.tabs}>
        {sets.map(({ team1Value, team2Value }, index) => (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: a set is its number
            key={index}
            style="bodyM14_16"
            className={styles.tab}
            aria-current={index === sets.length - 1}
          >
            {tr('GAME_VIEW.TEAMS_SCORE', {
              set_number: index + 1,
              team1value: team1Value,
              team2value: team2Value,
            })}
          </Text>
        ))}
      </div>
      <div className={styles.team}>
        <Text style="bodyR14_20" color="textSoft" maxLines={1} dir="auto">
          {team1Name}
        </Text>
        <Series points={info.periodPointsHome ?? []} />
      </div>
      {hasTwoSides(game) && (
        <div className={styles.team}>
          <Text style="bodyR14_20" color="textSoft" maxLines={1} dir="auto">
            {team2Name}
          </Text>
          <Series points={info.periodPointsAway ?? []} />
        </div>
      )}
    </div>
  );
}
