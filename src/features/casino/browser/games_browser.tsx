/*
 * Puts together the browser for one casino product: category tabs, provider filter, search, and
 * below them a lobby, the search results or the games of the open category. The open category
 * lives in a navigation notifier that other screens can set, the chosen providers in the shared
 * product, and the typed text and lobby switch in values that survive a reload. Tabs, swipes and
 * the lobby all change the category through openCategory, and the new value comes back through the
 * notifier. Text, category and providers together feed one GamesSearch, whose own text decides
 * whether results replace the games.
 */
import { type ComponentType, type ReactNode, useCallback, useEffect, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useSwipe } from '@/components/use_swipe';
import { useTr } from '@/components/use_tr';
import {
  NavigationValueNotifier,
  type NavigationValueNotifierType,
  TabNavigationIndexModel,
} from '@/navigation/navigation_value_notifier';
import { type CasinoTexts, PagedGames } from '../shared/casino_games_grid';
import { CasinoGameTypesEnum } from '../shared/game_model';
import { GamesSearch } from '../shared/games_search';
import { areSlotsAsked } from '../shared/open_slots';
import { SearchCasino } from '../shared/search_casino';
import { holdBar, pinBar, useKeptPlaces } from '../shared/use_kept_places';
import { CasinoCategoryTabs } from './casino_category_tabs';
import { ALL_GAMES, type CasinoProduct, casinoProduct } from './casino_product';
import { CasinoStickyHeaderWidget, ProvidersButton } from './casino_sticky_header_widget';
import styles from './games_browser.module.css';
import { useOpenCategory } from './use_open_category';

interface GamesBrowserProps {
  view: CasinoGameTypesEnum;
  /** See `CasinoGameItem`. */
  origin: string;
  /** Where the open category is kept, and where other screens choose it. Without it there are no categories. */
  navigationType?: NavigationValueNotifierType;
  /** A few games of each category, which the player can have in place of all games. */
  Lobby?: ComponentType<{ product: CasinoProduct; openCategory: (id: string) => void; onClose: () => void }>;
  /** A finger that moves sideways over the games brings in the category beside the open one. */
  isSwiped?: boolean;
  /** Above the games. */
  children?: ReactNode;
}

/** The games of one product of the casino, by category, provider and name. It stands in a page that scrolls. */
export function GamesBrowser({
  view,
  origin,
  navigationType,
  Lobby,
  isSwiped = false,
  children,
}: GamesBrowserProps) {
  const tr = useTr();
  const product = casinoProduct(view);
  const { categories, openCategory, isWaiting, index, categoryId } = useCategories(product, navigationType);
  const [isLobbyOn, setLobbyOn] = useReloaded(`casino.lobby ${view}`, false);
  const [text, setText] = useSearchText(view);
  const search = useGamesSearch(product, categoryId, text);
  // This is the text that the search object has taken on, not the typed one. An open but empty
  // field therefore leaves the games in view.
  const searched = useNotifier(search, ({ text }) => text);
  const isSearching = searched !== '';
  // Without categories the lobby would be an empty page.
  const hasLobby = Lobby !== undefined && categoryId === ALL_GAMES && (isWaiting || categories.length > 1);
  // hasLobby shows the switch, isLobby the lobby itself: the player's setting stays on while
  // another category is open, and applies again on return.
  const isLobby = hasLobby && isLobbyOn;
  const chosen = useNotifier(product, ({ selectedProviders }) => selectedProviders);
  // Names the present content, so that each view has its own kept place. Category '93' with
  // providers A and B gives "93 false,A,B"; a search for "book" with them gives "search book,A,B".
  const what = searched ? `search ${searched}` : `${categoryId} ${isLobby}`;
  const start = useKeptPlaces([what, ...chosen.map(({ name }) => name)].join());
  // Before the first and after the last category there is no entry, so the swipe does nothing: at
  // index 0 a step of -1 finds undefined. Search results aren't swiped, as they don't stand beside
  // a category.
  const swipe = useSwipe((step) => {
    const next = categories[index + step];
    if (next && !isSearching) openCategory(next.id);
  });
  // The hook stands before the && so that it runs for every view; behind it, the number of hooks
  // would depend on the view.
  const isAsked =
    useNotifier(areSlotsAsked, ({ value }) => value) && view === CasinoGameTypesEnum.slotsCasino;
  // When another screen has asked for the slots, the search is closed so that their games show,
  // and the bar is held at the start mark. The callback takes the request back, which ends
  // isAsked; what holdBar returns serves as the effect's cleanup.
  useEffect(() => {
    if (!isAsked || !start.current) return;
    setText(null);
    return holdBar(start.current, () => {
      areSlotsAsked.value = false;
    });
  }, [isAsked, start, setText]);
  return (
    <>
      <div ref={start} />
      <div className={styles.head}>
        {isWaiting && <SkeletonCasinoTabs />}
        {categories.length > 1 && (
          <CasinoCategoryTabs
            categories={categories}
            index={index}
            onTap={(next) => openCategory(categories[next]?.id ?? ALL_GAMES)}
          />
        )}
        <CasinoStickyHeaderWidget
          product={product}
          categoryId={categoryId}
          text={text}
          onSearch={setText}
          onEnter={search.ask}
          onFocus={() => pinBar(start.current)}
        >
          {hasLobby && (
            <BlinkWell
              isSmall
              className={styles.lobby}
              label={tr('CASINO.LOBBY')}
              aria-pressed={isLobbyOn}
              onTap={() => setLobbyOn(!isLobbyOn)}
            >
              <Icon name="grid" size={22} />
            </BlinkWell>
          )}
        </CasinoStickyHeaderWidget>
      </div>
      <div className={styles.games} data-swiped={isSwiped} {...(isSwiped && swipe)}>
        {!isSearching && children}
        {/* The search field has the place of this button, and the search finds games of the chosen providers alone. */}
        {isSearching && product.chosenOf(categoryId).length > 0 && (
          <div className={styles.chosen}>
            <ProvidersButton product={product} categoryId={categoryId} />
          </div>
        )}
        {isSearching && (
          <SearchCasino
            search={search}
            openAll={categoryId === ALL_GAMES ? undefined : () => openCategory(ALL_GAMES)}
          />
        )}
        {!isSearching && isLobby && (
          <Lobby product={product} openCategory={openCategory} onClose={() => setLobbyOn(false)} />
        )}
        {!isSearching && !isLobby && (
          <CategoryGames key={categoryId} product={product} categoryId={categoryId} origin={origin} />
        )}
      </div>
    </>
  );
}

/**
 * Joins the loaded categories with the tab for all games and works out which one is open. Without
 * a navigationType nothing is loaded, and the result is that single tab with an openCategory that
 * does nothing.
 */
function useCategories(product: CasinoProduct, navigationType: NavigationValueNotifierType | undefined) {
  const tr = useTr();
  const loaded = useNotifier(product.categories, ({ data }) => data);
  const hasFailed = useNotifier(product.categories, ({ status }) => status === 'error');
  // Hooks can't be skipped, so without a type some notifier must still be followed; its value
  // isn't used then.
  const bar = NavigationValueNotifier[navigationType ?? 'casinoTabBarIndex'];
  const wanted = useNotifier(bar, ({ value }) => value);
  useEffect(() => {
    if (navigationType) void product.categories.load();
  }, [product, navigationType]);
  const all = { id: ALL_GAMES, title: tr('CASINO.TABS.ALL'), name: 'allgames', icon: '' };
  if (!navigationType)
    return { categories: [all], isWaiting: false, index: 0, categoryId: ALL_GAMES, openCategory: () => {} };
  // A failed load leaves the tab for all games alone. With a length of 1 the browser then draws no
  // tabs and offers no lobby.
  const categories = [all, ...(loaded ?? [])];
  // The tab for all games has an empty id, which Number would turn into 0. NaN equals no number,
  // so a wanted 0 can't match that tab by accident, while '93' still compares as 93.
  const index = TabNavigationIndexModel.tabIndex(
    wanted,
    ({ id }) => Number(id || Number.NaN),
    ({ id }) => id,
    categories,
  );
  return {
    categories,
    isWaiting: !loaded && !hasFailed,
    index,
    // A link or a reload names the open category before the others are known, if they ever are.
    categoryId: (!loaded && wanted.key) || (categories[index]?.id ?? ALL_GAMES),
    // Only the notifier is written. The new category arrives through the subscription above, just
    // as it does when another screen sets it.
    openCategory: (id: string) => NavigationValueNotifier.setValue(navigationType, { key: id }),
  };
}

/** What is typed into the search, null while there is none. A reload opens the search again with its text. */
function useSearchText(view: CasinoGameTypesEnum) {
  const [typed, setTyped] = useReloaded(`casino.search ${view}`, '');
  // Openness is kept apart from the text because '' can mean an open empty field or no search.
  // Only the text survives a reload, so a search that was open but empty comes back closed.
  const [isOpen, setOpen] = useState(typed !== '');
  const setText = useCallback(
    (text: string | null) => {
      setTyped(text ?? '');
      setOpen(text !== null);
    },
    [setTyped],
  );
  return [isOpen ? typed : null, setText] as const;
}

/** Searches what the open category shows, anew when that changes. */
function useGamesSearch(product: CasinoProduct, categoryId: string, text: string | null): GamesSearch {
  // The initializer runs once, so one search lasts as long as the browser and keeps its text when
  // the category changes.
  const [search] = useState(() => new GamesSearch());
  const selected = useNotifier(product, ({ selectedProviders }) => selectedProviders);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the choice of providers changes the query
  useEffect(() => {
    // On first showing, with no text on either side, there is nothing to do. When a search for
    // "book" is closed, text is null but search.text isn't empty, so the call below goes on with
    // '' and clears it.
    if (text === null && !search.text) return;
    // Passes the queries to look through, and the games already loaded for this category.
    search.search(text ?? '', product.searchedIn(categoryId), product.knownGames(categoryId));
  }, [search, product, categoryId, text, selected]);
  // Kept apart from the effect above so that it stops the search only when the browser goes, not
  // at each typed letter.
  useEffect(() => () => search.stop(), [search]);
  return search;
}

interface CategoryGamesProps {
  product: CasinoProduct;
  categoryId: string;
  origin: string;
}

/**
 * Shows the paged games of one category, or a notice with a button that clears the choice when no
 * chosen provider has games there. The parent keys it by category, so each category starts with a
 * fresh component, while its list stays in the product.
 */
function CategoryGames({ product, categoryId, origin }: CategoryGamesProps) {
  const tr = useTr();
  useOpenCategory(product, categoryId);
  // With only A chosen and only B offered this is true. While the category's providers are
  // unknown, all chosen ones count as offered, so the notice doesn't show too early.
  const isNoneOffered = product.isNoneOffered(categoryId);
  // Live tables stay below the notice; in other products the notice replaces the list. This
  // matches the product's open, which asks for no games in that case unless the view is live.
  const isLive = product.view === CasinoGameTypesEnum.liveCasino;
  const texts: CasinoTexts = isLive ? 'CASINO.LIVE' : 'CASINO.SLOTS';
  return (
    <>
      {isNoneOffered && (
        <div className={styles.notice}>
          <Text as="p" style="bodyM14" color="textSoft">
            {tr(`${texts}.NO_GAME_FOR_SELECTED_PROVIDER`)}
          </Text>
          <NorvoButton
            style="secondary"
            text={tr('CASINO.PROVIDERS.CLEAR')}
            onTap={() => product.setSelectedProviders([])}
          />
        </div>
      )}
      {(!isNoneOffered || isLive) && (
        <PagedGames list={product.gamesOf(categoryId)} origin={origin} texts={texts} />
      )}
    </>
  );
}

/**
 * Stands in for the tabs until the categories have loaded or failed. The blocks are 80 wide like
 * the real tabs, so that little moves when those come.
 */
const SkeletonCasinoTabs = () => (
  <SkeletonArea className={styles.waiting}>
    {[1, 2, 3, 4, 5].map((i) => (
      <SkeletonBlock key={i} width={80} height={67} radius={8} />
    ))}
  </SkeletonArea>
);
