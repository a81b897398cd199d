/*
 * Lets a player search for matches or for casino games, by the type the page is opened with. For
 * matches, each keystroke goes from the field to the provided SportSearchProvider, whose text
 * comes back into the field and whose searchedText chooses between results and suggestions. What
 * is typed is also kept under 'search.sport', and typed into the provider again on mount. Told
 * follows the same provider, but speaks only once the search has come to rest.
 */
import { lazy, Suspense, useEffect, useState } from 'react';
import { EmptySection } from '@/components/common/empty_section';
import { Spoken } from '@/components/text/spoken';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { GamesOfSports } from '@/features/sportsbook/shared/games_list/games_of_sports';
import { StickySections } from '@/features/sportsbook/shared/games_list/sticky_sections';
import { PopularMatches } from '@/features/sportsbook/shared/popular_matches';
import { useSharedSport } from '@/features/sportsbook/shared/sport_tabs/use_shared_sport';
import { SportHeadMarketActionBar } from '@/features/sportsbook/shared/widgets/sport_head_market_action_bar';
import { useReloadedMarket } from '@/features/sportsbook/shared/widgets/use_reloaded_market';
import { SearchTextFieldAppBar } from '@/navigation/app_bar/search_text_field_app_bar';
import { Page } from '@/navigation/page/page';
import { newSportSearch, SportSearchProvider } from '../domain/sport_search_provider';
import styles from './search_page.module.css';

/** How long a player may pause between two letters. */
const PAUSE_MS = 700;
/**
 * Split off, so that the casino's code is loaded only when that search is rendered.
 */
const CasinoSearch = lazy(() => import('./casino_search'));

/** What is found while one types: matches by their sides and competitions, or games by their names. */
export const SearchPage = ({
  type = Config.isSportEnabled ? 'sport' : 'casino',
}: {
  /**
   * Left out, it is 'sport' where sport is enabled and 'casino' elsewhere. A type that is given is
   * taken without looking at the config.
   */
  type?: 'sport' | 'casino';
}) =>
  type === 'casino' ? (
    <Suspense>
      <CasinoSearch />
    </Suspense>
  ) : (
    <Provide type={SportSearchProvider} create={newSportSearch}>
      <Search />
    </Provide>
  );

function Search() {
  // The provider itself, for calling it; the hooks below pick the values whose changes matter to
  // this component.
  const provider = useProviderItself(SportSearchProvider);
  const text = useProvider(SportSearchProvider, (search) => search.text);
  // Goes by the text searched for, not the one typed: 'as' in a fresh field leaves the suggestions
  // in sight, while 'ashe' cut down to 'as' leaves the results.
  const hasSearched = useProvider(SportSearchProvider, ({ searchedText }) => searchedText !== '');
  const [kept, keep] = useReloaded('search.sport', '');
  // Holds the text of the first render. The kept one changes with every letter, and an effect that
  // depended on it would type each text into the provider a second time.
  const [beforeReload] = useState(kept);
  useEffect(() => {
    if (beforeReload) provider.type(beforeReload);
  }, [provider, beforeReload]);
  useReloadedMarket(provider.headMarket, 'search');
  // Both are needed: the field shows the provider's text, and the kept copy is only read at the
  // next mount.
  const type = (next: string) => {
    keep(next);
    provider.type(next);
  };
  // Told stands outside the choice below it, so its status region is already on the page when its
  // text changes. Screen readers may miss a region that appears together with its words.
  return (
    <Page appBar={<SearchTextFieldAppBar text={text} onChanged={type} />} floating={<FloatingCoupon />}>
      <Told />
      {hasSearched ? <Found provider={provider} /> : <Suggested />}
    </Page>
  );
}

function Found({ provider }: { provider: SportSearchProvider }) {
  const tr = useTr();
  // The text that belongs to the games in the list. After 'ashe' is shortened to 'as', these are
  // still the games of 'ashe'.
  const searchText = useProvider(SportSearchProvider, ({ searchedText }) => searchedText);
  const isCut = useProvider(SportSearchProvider, (search) => search.isCut);
  const choose = useSharedSport(provider, 'searchSportIndex');
  return (
    <div className={styles.found}>
      <GamesOfSports
        provider={provider}
        onSport={choose}
        ActionBar={SportHeadMarketActionBar}
        error={tr('SEARCH.SPORT_SEARCH.ERROR')}
        empty={<EmptySection title={tr('SEARCH.SPORT_SEARCH.NO_RESULTS')} picture="no_results" />}
      >
        <StickySections provider={provider} searchText={searchText} />
        {isCut && (
          <Text as="p" style="bodyR13_16" color="textSoft" className={styles.more}>
            {tr('SEARCH.SPORT_SEARCH.FIRST_ONES')}
          </Text>
        )}
      </GamesOfSports>
    </div>
  );
}

/** Says what a search has found, for players who can't see it: once, whatever changes in the list after that. */
function Told() {
  const tr = useTr();
  const provider = useProviderItself(SportSearchProvider);
  const text = useProvider(SportSearchProvider, ({ searchedText }) => searchedText);
  const isSearching = useProvider(SportSearchProvider, (search) => search.isSearching);
  const [told, tell] = useState('');
  // Depends on the text and on whether a search is running, not on the games: those are read from
  // the provider inside, so a match that comes or goes later doesn't start another announcement.
  useEffect(() => {
    // Emptied between searches, so that the same sentence twice in a row, such as two searches
    // without results, is a change and gets spoken again.
    if (!text || isSearching) return tell('');
    const { status, allGames, isCut } = provider;
    // Without this pause, it would be said in the middle of a word.
    const timer = setTimeout(() => {
      // The order matters. A failed search may have no games either, and must not be told as one
      // without results; a cut list has more games than its length says, so no number is given for
      // it.
      if (status === 'error') tell(tr('SEARCH.SPORT_SEARCH.ERROR'));
      else if (!allGames.length) tell(tr('SEARCH.SPORT_SEARCH.NO_RESULTS'));
      else if (isCut) tell(tr('SEARCH.SPORT_SEARCH.FIRST_ONES'));
      else tell(tr('SEARCH.SPORT_SEARCH.FOUND', { text, counter: allGames.length }));
    }, PAUSE_MS);
    // A new search within the 700 ms drops the sentence of the one before.
    return () => clearTimeout(timer);
  }, [provider, text, isSearching, tr]);
  return <Spoken role="status">{told}</Spoken>;
}

/** Shown before anything is searched for. */
function Suggested() {
  const tr = useTr();
  return (
    <>
      <header className={styles.header}>
        <Text as="h1" style="headingS24">
          {tr('SEARCH.SPORT_SEARCH.TITLE')}
        </Text>
        <Text as="p" style="bodyM14" color="textSoft">
          {tr('SEARCH.SPORT_SEARCH.SUB_TITLE')}
        </Text>
      </header>
      <PopularMatches
        header={
          <Text as="h2" style="headingB18" className={styles.popular}>
            {tr('SEARCH.SPORT_SEARCH.POPULAR_EVENTS')}
          </Text>
        }
      />
    </>
  );
}
