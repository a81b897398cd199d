/*
 * Shows the first games of one category as a row on a composed page, with a tap that leads to the
 * whole category where there is somewhere to go. Block cleans the settings and provides a
 * FirstGames for them; Games below it takes that object from the provider and hands it to
 * GamesRow, which does the loading. Whether the title can be tapped depends on the categories of
 * the slots product, which other users of that product share.
 */
import { useCallback, useEffect } from 'react';
import { Provide, useNotifier, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { KeptContent } from '@/core/cms/kept_content';
import { aboveZero, asId } from '@/core/json';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { BlockProps } from '@/navigation/blocks/blocks';
import { openAddress } from '@/navigation/links/open_address';
import { casinoProduct } from '../browser/casino_product';
import { CasinoUrls } from '../shared/casino_urls';
import { readGames } from '../shared/catalogue';
import { type CasinoGameModel, CasinoGameTypesEnum } from '../shared/game_model';
import { openSlots } from '../shared/open_slots';
import { GamesRow } from './games_row';

/** The titles of the lists that partners put on their pages, by category. */
const TITLES: Readonly<Record<string, string>> = {
  '93': 'TOP_SLOTS',
  '36': 'SKILL_GAMES',
  '35': 'VIRTUAL_SPORT',
  '54': 'TV_GAMES',
  '28': 'LIVE_CASINO',
  '95': 'POPULAR_GAMES',
  '406': 'CRASH_GAMES',
  '65': 'NEW_GAMES',
  '1200': 'FEATURED_GAMES',
  '233': 'FISHING_AND_HUNTING',
  '1102': 'EXTRA_RECOMMENDED',
  '311': 'HOT_SLOTS',
  '1291': 'MIRELDA_ORIGINALS',
};

/** The categories with a page of their own, and the links that lead there. */
const LINKS: Readonly<Record<string, string>> = {
  [CasinoGameTypesEnum.liveCasino]: 'live_casino',
  [CasinoGameTypesEnum.tvGames]: 'tv_games',
  [CasinoGameTypesEnum.virtualSport]: 'virtual_sports',
  [CasinoGameTypesEnum.skillGames]: 'games',
};

/**
 * A category listed in LINKS opens through a deep link without parameters; one that has no entry
 * there goes to openSlots with its id.
 */
const openCategory = (categoryId: string): unknown => {
  const type = LINKS[categoryId];
  return type ? openAddress({ deepLinks: { href: { type, params: {} } } }) : openSlots(categoryId);
};

/**
 * Whether the games of a category stand together on a page: the casino has no tab for some. True while nobody knows.
 */
function useHasPlace(categoryId: string): boolean {
  const { categories } = casinoProduct(CasinoGameTypesEnum.slotsCasino);
  // With no id there is no tab to look for, and linked categories have their own page, so neither
  // needs the list.
  const isKnown = !categoryId || categoryId in LINKS;
  useEffect(() => {
    // Only an idle list is asked for; after an error, for instance, this block doesn't try again.
    if (!isKnown && categories.status === 'idle') void categories.load();
  }, [categories, isKnown]);
  const tabs = useNotifier(categories, ({ data }) => data);
  // With tabs '406' and '65', category '93' gives false, and its title loses the tap.
  return isKnown || !tabs || tabs.some(({ id }) => id === categoryId);
}

class FirstGames extends KeptContent<CasinoGameModel[]> {
  constructor(category: string, limit: number) {
    // Category '93' with limit 4 gives "category=93&limit=4"; an empty category spreads to
    // nothing, which leaves "limit=4". The same string is part of the storage name, so rows that
    // differ in either value are stored apart.
    const query = new URLSearchParams({ ...(category && { category }), limit: String(limit) });
    super(OrbelSocket, () => `${CasinoUrls.games()}?${query}`, readGames, {
      storedAs: `casino games ${query}`,
    });
  }
}

/** The first games of a category, with the way to all of them. */
export function Block({ settings }: BlockProps) {
  const category = asId(settings.categoryId);
  const limit = aboveZero(settings.limit) ?? 4;
  // A new category or limit needs a new FirstGames, since both are fixed in its constructor. The
  // key on Provide changes with them and mounts the row afresh.
  const create = useCallback(() => new FirstGames(category, limit), [category, limit]);
  return (
    <Provide key={`${category} ${limit}`} type={FirstGames} create={create}>
      <Games category={category} rows={aboveZero(settings.rows) ?? 1} />
    </Provide>
  );
}

function Games({ category, rows }: { category: string; rows: number }) {
  const tr = useTr();
  const hasPlace = useHasPlace(category);
  return (
    <GamesRow
      answer={useProviderItself(FirstGames)}
      title={tr(`PAGE_BUILDER_${TITLES[category] ?? 'SLOTS_CASINO'}`)}
      {...(hasPlace && { onTap: () => openCategory(category) })}
      rows={rows}
    />
  );
}
