import { type EventModel, nameWithBase, offeredPrice } from '@/line/event_model';
import { hasSameItems } from '@/line/keep_equal';
import { lineKeyOf, type MarketGridModel } from '@/line/market_groups';

/** A selection that has left the line, and keeps its place. */
export const isGone = (event: EventModel): boolean => !event.isNonRunner && offeredPrice(event) === null;

const lockedOf = (event: EventModel): EventModel =>
  event.price > 0 ? { ...event, price: 0, spEnabled: false } : event;

const idsOf = ({ eventsList }: MarketGridModel): number[] => eventsList.flat().map(({ id }) => id);

/** What the line still offers of a market that is held; null where all of it has left. */
const offers = new WeakMap<MarketGridModel, MarketGridModel | null>();

type Rows = MarketGridModel['eventsList'];

/**
 * Where other lines have come, only as many old ones stay as keep the markets below in their places, and none that is
 * offered anew.
 */
function fillUp(next: Rows, old: Rows): Rows {
  const names = new Set(next.flat().map(nameWithBase));
  const rows = [...next];
  for (const [index, row] of old.entries())
    if (rows.length < old.length && row.every((event) => !event.id || !names.has(nameWithBase(event))))
      rows.splice(index, 0, row);
  return rows;
}

/** The market as it has stood, with the newest prices, and locks for what has left. */
function hold(shown: MarketGridModel, next: MarketGridModel | null): MarketGridModel {
  if (offers.get(shown) === next) return shown;
  const offered = new Map(next?.eventsList.flat().map((event) => [event.id, event]));
  const ids = new Set(idsOf(shown));
  if (next && [...ids].every((id) => !id || offered.has(id))) return next;
  const rows = shown.eventsList.map((row) => row.map((event) => offered.get(event.id) ?? lockedOf(event)));
  const hasOthers = [...offered.keys()].some((id) => id && !ids.has(id));
  const held = { ...(next ?? shown), eventsList: next && hasOthers ? fillUp(next.eventsList, rows) : rows };
  offers.set(held, next);
  return held;
}

/**
 * Markets and selections leave at every turn of a match, and some are back in seconds. Those that `isHeld` names keep
 * their places, locked, unless something new stands there. Gives `next` itself where nothing is held, and `shown` where
 * that is still right.
 */
export function holdMarkets(
  shown: readonly MarketGridModel[],
  next: readonly MarketGridModel[],
  isHeld: (key: string) => boolean,
): readonly MarketGridModel[] {
  const isAsBefore = (market: MarketGridModel, index: number) => {
    const old = shown[index];
    return market === old || (old && hasSameItems(idsOf(market), idsOf(old)));
  };
  // Nearly always only prices have changed.
  if (shown.length === next.length && next.every(isAsBefore)) return next;

  const before = new Map(shown.map((market) => [lineKeyOf(market), market]));
  const places = new Map(next.map((market, index) => [lineKeyOf(market), index]));
  const held = next.map((market) => {
    const key = lineKeyOf(market);
    const old = before.get(key);
    return old && old !== market && isHeld(key) ? hold(old, market) : market;
  });
  // `place` is behind the last market that is still there, `added` counts those that are held.
  let [place, added] = [0, 0];
  for (const [key, market] of before) {
    const now = places.get(key);
    const after = next[place];
    if (now !== undefined) place = now + 1;
    else if (isHeld(key) && (!after || before.has(lineKeyOf(after))))
      held.splice(place + added++, 0, hold(market, null));
  }
  return [next, shown].find((markets) => hasSameItems(held, markets)) ?? held;
}
