import type { SportType } from '@/line/sport_model';

/**
 * What a league page shows: its titles, and which games it asks for. Plain data, since it stands in the page's address.
 */
export interface LeagueProps {
  /** The competition's name; empty where it wasn't known. */
  name: string;
  /** The competition; 0 for a whole region. */
  id: number;
  sport: string;
  region: string;
  regionAlias: string;
  leaguePageType: SportType;
  /**
   * "prematch": the coming games of a region or of one competition in it, within `seconds` from now (0: no limit).
   * "all": the live ones too. "competition": all games of a competition, wherever it lies.
   */
  subGames: 'prematch' | 'all' | 'competition';
  sportId: number;
  regionId: number;
  /** "today" is worked out when the games are asked for, or the page would keep what was left of the day. */
  seconds: number | 'today';
}

/** All games of a competition, of which nothing else is known. */
export const WHOLE_COMPETITION: Omit<LeagueProps, 'id'> = {
  name: '',
  sport: '',
  region: '',
  regionAlias: '',
  leaguePageType: 'sport',
  subGames: 'competition',
  sportId: 0,
  regionId: 0,
  seconds: 0,
};
