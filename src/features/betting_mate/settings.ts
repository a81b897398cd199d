/*
 * Turns the partner's loosely typed settings into a complete model, where each missing or unusable
 * value falls back by itself.
 */
import { aboveZero, aList, asFlag, asMap, asNumber, type JsonMap } from '@/core/json';

const TABS = ['single', 'multiple', 'quorvaneor'] as const;
export type BettingMateTab = (typeof TABS)[number];

export interface BettingMateTabModel {
  loop: boolean;
  arrows: boolean;
  autoplay: boolean;
  autoplaySpeed: number;
}

const isTab = (name: unknown): name is BettingMateTab => TABS.includes(name as BettingMateTab);

/** What the partner writes into the page. A wrong value costs its own setting only. */
export type BettingMateSettings = ReturnType<typeof readBettingMateSettings>;

export function readBettingMateSettings(settings: JsonMap) {
  const { availableTabs } = settings;
  // Unknown names are dropped and the given order is kept; without a list, all three tabs are
  // used.
  const tabs: readonly BettingMateTab[] = aList(availableTabs)?.filter(isTab) ?? TABS;
  // Only a wish: if just "multiple" is available and the default is "single", firstTab becomes
  // "multiple".
  const wanted = isTab(settings.defaultTab) ? settings.defaultTab : 'single';
  // A speed of 0 also becomes 5000, because of the || below.
  const { loop, arrows, autoplay, autoplaySpeed } = asMap(asMap(settings.tabs).single);
  const single: BettingMateTabModel = {
    loop: asFlag(loop),
    arrows: asFlag(arrows),
    autoplay: asFlag(autoplay),
    autoplaySpeed: asNumber(autoplaySpeed) || 5_000,
  };
  return {
    tabs,
    firstTab: tabs.includes(wanted) ? wanted : tabs[0],
    gameLimit: aboveZero(settings.gameLimit) ?? 3,
    single,
  };
}
