/*
 * Draws the scoreboard and the live score below it for made-up games of several sports. Each
 * export hands a sport id, some info and its stats to `Score`, which completes them to a raw game,
 * has `readGame` turn that into a model and gives the same model to both components. Which view
 * appears is thus decided by the data and by `GameLiveScore`, not here.
 */
import type { JsonMap } from '@/core/json';
import { readGame } from '@/line/game_card_model';
import { GameViewScoreboard } from '../header/game_view_scoreboard';
import { GameLiveScore } from './game_live_score';

/**
 * Numbers and strings both occur: tennis has its sets as numbers and its points as "40" and "15".
 */
const pair = (team1_value: number | string, team2_value: number | string) => ({ team1_value, team2_value });

/** A game of a sport as its page shows how it stands. */
function Score({ sport, info, ...rest }: { sport: number; info: JsonMap } & JsonMap) {
  // What an export passes in `rest` comes last and replaces a default, as an empty second team
  // does. `info` is merged key by key, so cricket changes "set3" to "set2" and the others keep it.
  const game = readGame({
    id: 1,
    start_ts: 1_700_000_000,
    type: 1,
    is_live: 1,
    sport_id: sport,
    team1_id: 1,
    team1_name: 'Ilka Brandvik',
    team2_id: 2,
    team2_name: 'Noor Castellane',
    info: { current_game_state: 'set3', ...info },
    ...rest,
  });
  return (
    <>
      <GameViewScoreboard game={game} />
      <GameLiveScore game={game} />
    </>
  );
}

export const Tennis = () => (
  <Score
    sport={4}
    info={{ score1: '1', score2: '1', pass_team: 'team2' }}
    stats={{
      score_set1: pair(6, 4),
      score_set2: pair(3, 6),
      score_set3: pair(4, 3),
      passes: pair('40', '15'),
    }}
  />
);

/**
 * The quarters add up to the score: 28 + 24 + 43 = 95 and 22 + 30 + 42 = 94.
 */
export const Basketball = () => (
  <Score
    sport={3}
    info={{ score1: '95', score2: '94', current_game_time: '7' }}
    stats={{ score_set1: pair(28, 22), score_set2: pair(24, 30), score_set3: pair(43, 42) }}
  />
);

export const Cricket = () => (
  <Score
    sport={19}
    info={{ current_game_state: 'set2', pass_team: 'team2' }}
    stats={{ score_set1: pair(184, 0), score_set2: pair(0, 97) }}
  />
);

export const Shots = () => (
  <Score
    sport={205}
    info={{ score1: '8', score2: '', total_attempts: 5 }}
    team2_id={0}
    team2_name=""
    live_events={[
      { time: 1, type_id: '5', event_value: 10 },
      { time: 2, type_id: '6', event_value: 1 },
      { time: 3, type_id: '5', event_value: 8 },
    ]}
  />
);

/**
 * The shots add up to their sets, and these to the score: 10 + 9 + 10 = 29, 9 + 8 + 10 = 27,
 * together 56.
 */
export const Shooting = () => (
  <Score
    sport={38}
    info={{ score1: '56', score2: '', periods_values: { 1: [10, 9, 10], 2: [9, 8, 10] } }}
    team2_id={0}
    team2_name=""
    stats={{ score_set1: pair(29, 0), score_set2: pair(27, 0) }}
  />
);

/**
 * The points belong to the second set: 10 + 9 + 9 = 28 at home and 8 + 10 = 18 away.
 */
export const ShootingTeams = () => (
  <Score
    sport={124}
    info={{ score1: '4', score2: '2', period_points_home: [10, 9, 9], period_points_away: [8, 10] }}
    stats={{ score_set1: pair(28, 27), score_set2: pair(28, 18) }}
  />
);
