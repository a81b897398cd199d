/*
 * Answers `get_coupons` with the next soccer matches of two countries, read from the world at each
 * call and titled in the client's language.
 */
import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';
import { speakerOf } from '../line/translate';

const REGIONS = ['England', 'Spain'];
const MOST = 8;

/** Groups of matches that the partner puts together: the next ones of some countries. */
export function enter({ orbel, world, documents }: Sandbox): void {
  merge(documents.edition, { features: { national_events: { enabled: true } } });
  orbel.commands.set('get_coupons', (_, { language }) => {
    // Sorted once before the split by region, so each slice takes the earliest: of 11 matches in
    // England the first 8 remain. A region without matches keeps an empty list.
    const games = [...world.games.values()]
      .filter(
        ({ data, competition }) =>
          data.team2_id && !data.is_live && competition.region.sport.data.alias === 'Soccer',
      )
      .sort((one, other) => one.data.start_ts - other.data.start_ts);
    const details = REGIONS.map((region) => ({
      Name: speakerOf(language)(`${region}: Next matches`),
      Matches: games
        .filter(({ competition }) => competition.region.data.name === region)
        .slice(0, MOST)
        .map(({ data }) => data.id),
    }));
    return { details };
  });
}
