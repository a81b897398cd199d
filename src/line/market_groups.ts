import type { EventModel } from './event_model';
import { getEventRows } from './event_rows';
import { hasSameItems } from './keep_equal';
import type { MarketModel } from './market_model';

/** One tab of a game's markets. */
export interface MarketTabsModel {
  /** The group's name, or "ALL_MARKETS". */
  name: string;
  id: number;
  order: number;
  marketType: string;
  betBuilderAvailable: boolean;
}

/** A market as the game page shows it: its lines (1.5, 2.5, …) as rows of one grid. */
export interface MarketGridModel extends MarketModel {
  eventsList: readonly (readonly EventModel[])[];
}

const ALL_MARKETS = { name: 'ALL_MARKETS', id: 0, order: 0, marketType: '' };

export function getMarketTabs(markets: readonly MarketModel[]): MarketTabsModel[] {
  const tabs = new Map<number, MarketTabsModel>();
  const add = (tab: Omit<MarketTabsModel, 'betBuilderAvailable'>, available: boolean) => {
    const known = tabs.get(tab.id);
    if (!known) tabs.set(tab.id, { ...tab, betBuilderAvailable: available });
    else known.betBuilderAvailable ||= available;
  };
  for (const { groupName, groupId, groupOrder, marketType, availableForBetbuilder } of markets) {
    add(ALL_MARKETS, availableForBetbuilder);
    add({ name: groupName, id: groupId, order: groupOrder, marketType }, availableForBetbuilder);
  }
  return [...tabs.values()].sort((a, b) => a.order - b.order);
}

/** The last grid of each market, by the first of its lines: a grid that no update has touched keeps its identity. */
const grids = new WeakMap<MarketModel, { same: readonly MarketModel[]; grid: MarketGridModel }>();

function gridOf(same: readonly [MarketModel, ...MarketModel[]]): MarketGridModel {
  const [first] = same;
  const known = grids.get(first);
  if (known && hasSameItems(known.same, same)) return known.grid;
  const eventsList = getEventRows(
    first,
    same.map(({ events }) => events),
  );
  const grid = { eventsList, ...first };
  grids.set(first, { same, grid });
  return grid;
}

const lineKeys = new WeakMap<MarketModel, string>();

/** A key that all lines of a market share. */
export function lineKeyOf(market: MarketModel): string {
  let key = lineKeys.get(market);
  if (key === undefined) {
    key = `${market.name}_${market.marketType}`;
    lineKeys.set(market, key);
  }
  return key;
}

/** What stands under a tab. `markets` are a game's, in their order. */
export function getMarketsByGroup(markets: readonly MarketModel[], tabId: number): MarketGridModel[] {
  const lines = new Map<string, [MarketModel, ...MarketModel[]]>();
  for (const market of markets) {
    if (tabId !== ALL_MARKETS.id && market.groupId !== tabId) continue;
    const key = lineKeyOf(market);
    const known = lines.get(key);
    if (known) known.push(market);
    else lines.set(key, [market]);
  }
  return Array.from(lines.values(), gridOf);
}
