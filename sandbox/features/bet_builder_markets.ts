/*
 * Answers the bet builder's question about what can still be combined. For each match asked about,
 * it first collects the chosen selections by kind of market, then lists the open markets that
 * allow the bet builder, with price 0 where a selection no longer fits.
 */
import { merge } from '../core/documents';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

const listOf = (value: unknown): Json[] => (Array.isArray(value) ? value : []);

/** Which prices of a match still go together with the chosen ones: in a market with a chosen price, no other. */
export function enter({ orbel, world, documents }: Sandbox): void {
  merge(documents.session, { partner_config: { bet_builder_ih_enabled: true } });

  orbel.commands.set('get_bet_builder_markets_v2', ({ bet_builder_markets }) => ({
    result: 0,
    details: listOf(bet_builder_markets).map(({ MatchId, Selections }) => {
      // Keyed by the market's kind, not its id: with selection 11 chosen, 11 keeps its price and
      // all others in listed markets of that kind get `K` 0. Of two choices of one kind, the later
      // counts.
      const chosen = new Map(
        listOf(Selections).flatMap(({ SelectionId }) => {
          const market = world.find(Number(SelectionId))?.market;
          return market ? [[market.kind, Number(SelectionId)] as const] : [];
        }),
      );
      // A match that isn't in the line gets an empty list of markets, not an error.
      const markets = world.games.get(Number(MatchId))?.markets ?? [];
      return {
        MatchId: Number(MatchId),
        BetBuilderMarkets: markets
          .filter(({ open, data }) => open && data.available_for_betbuilder)
          .map(({ kind, data, events }) => ({
            Kind: data.market_type,
            NameNumber: data.base ?? 0,
            Sequence: data.sequence,
            PointSequence: data.point_sequence,
            Events: events.map(({ id, type_1, name, price, home_value, away_value }) => ({
              Kind: type_1,
              Name: name,
              K: chosen.has(kind) && chosen.get(kind) !== id ? 0 : price,
              HomeValue: home_value ?? 0,
              AwayValue: away_value ?? 0,
            })),
          })),
      };
    }),
  }));
}
