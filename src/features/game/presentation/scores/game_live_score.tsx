/*
 * Picks the one view that tells more of a live game than its two scores, or none. The sport id
 * decides first, for the sports left out and for cricket; after that it is what
 * `getLiveGameViewType` makes of the stats and the info. The sets are read once here and handed on
 * to the views that draw them.
 */
import { TeamLogo } from '@/components/match/team_logo';
import type { GameCardModel } from '@/line/game_card_model';
import { getLiveGameViewType, getSets } from '@/line/live_panels';
import { CRICKET } from '@/values/sport_ids';
import { SetTable } from './set_table';
import { ShootingTeams, ShootingView } from './shooting_view';
import { ShotsView } from './shots_view';

const FIGHTS = [17, 44];
const WITHOUT_SCORE = [25, 89];
const SHOOTING = [38, 124, 210, 219];

/** What a live game has to say beside its two scores, as its sport counts. */
export function GameLiveScore({ game }: { game: GameCardModel }) {
  const { sportId, stats, info, team1Id, team2Id } = game;
  if (FIGHTS.includes(sportId) || WITHOUT_SCORE.includes(sportId)) return null;
  const sets = getSets(stats);
  // Cricket is settled before the type is asked for: it gets the first set alone, with logos and
  // without points.
  if (sportId === CRICKET) {
    const logo = (id: number, isAway: boolean) => <TeamLogo teamId={id} sportId={sportId} isAway={isAway} />;
    return (
      <SetTable game={game} sets={sets.slice(0, 1)} logos={[logo(team1Id, false), logo(team2Id, true)]} />
    );
  }
  // The order counts. Sport 124 is in `SHOOTING` too, so the view for teams has to be tried before
  // that list sends it to the one for a single shooter.
  const type = getLiveGameViewType(stats, info);
  if (type === 'shootingTeamsView') return <ShootingTeams game={game} sets={sets} />;
  if (type === 'shootingView' || SHOOTING.includes(sportId)) return <ShootingView game={game} sets={sets} />;
  if (type === 'shotsView') return <ShotsView game={game} />;
  // Two scores alone stand in the scoreboard above.
  return type === 'setsView' ? <SetTable game={game} sets={sets} passes={stats.passes} /> : null;
}
