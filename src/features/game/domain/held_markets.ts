import { type EventModel, offeredPrice } from '@/line/event_model';
import { lineKeyOf, type MarketGridModel } from '@/line/market_groups';

/** A selection that has left the line, and keeps its place. */
export const isGone = (event: EventModel): boolean => !event.isNonRunner && offeredPrice(event) === null;

const lockedOf = (event: EventModel): EventModel =>
  event.price > 0 ? { ...event, price: 0, spEnabled: false } : event;

/** The market as it has stood, with the newest prices, and locks for what has left. `next` is empty where all of it has. */
function hold(shown: MarketGridModel, next: MarketGridModel): MarketGridModel {
  const offered = new Map(next.eventsList.flat().map((event) => [event.id, event]));
  offered.delete(0);
  const old = shown.eventsList.flat().filter(({ id }) => id);
  const lost = old.filter(({ id }) => !offered.has(id));
  // A greyhound can always be had at its starting price.
  if (lost.length === 0 || !lost.every((event) => isGone(lockedOf(event)))) return next;
  const inOldRow = (row: readonly EventModel[]) =>
    row.map((event) => offered.get(event.id) ?? lockedOf(event));

  const known = new Set(old.map(({ id }) => id));
  if (![...offered.keys()].some((id) => !known.has(id)))
    return { ...next, eventsList: shown.eventsList.map(inOldRow) };
  // Where other lines have come, only as many stay as keep the markets below in their places.
  const rows = [...next.eventsList];
  for (const [index, row] of shown.eventsList.entries())
    if (rows.length < shown.eventsList.length && row.every(({ id }) => !offered.has(id)))
      rows.splice(index, 0, inOldRow(row));
  return { ...next, eventsList: rows };
}

/**
 * Markets and selections leave at every turn of a match, and most are back in seconds. Those that `isHeld` names keep
 * their places meanwhile, locked, unless something new stands there.
 */
export function holdMarkets(
  shown: readonly MarketGridModel[],
  next: readonly MarketGridModel[],
  isHeld: (key: string) => boolean,
): readonly MarketGridModel[] {
  const before = new Map(shown.map((market) => [lineKeyOf(market), market]));
  const held = next.map((market) => {
    const key = lineKeyOf(market);
    const old = before.get(key);
    return old && old !== market && isHeld(key) ? hold(old, market) : market;
  });
  const places = new Map(next.map((market, index) => [lineKeyOf(market), index]));
  // `place` is behind the last market that is still there, `added` counts those that are held.
  let [place, added] = [0, 0];
  for (const [key, market] of before) {
    const now = places.get(key);
    const after = next[place];
    if (now !== undefined) place = now + 1;
    else if (isHeld(key) && (!after || before.has(lineKeyOf(after))))
      held.splice(place + added++, 0, hold(market, { ...market, eventsList: [] }));
  }
  return held;
}
