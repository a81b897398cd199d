/*
 * Shows a field above either the casino games found or, while nothing is searched for, the popular
 * ones. The typed text is React state, which an effect passes to one GamesSearch; the text of that
 * object, not the state, decides which half is in sight. Each half works on an object that lives
 * as long as its component and is stopped when that goes.
 */
import { useEffect, useState } from 'react';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { MoreGames } from '@/features/casino/shared/casino_games_grid';
import { CasinoGameTypesEnum } from '@/features/casino/shared/game_model';
import { GamesList } from '@/features/casino/shared/games_list';
import { GamesSearch } from '@/features/casino/shared/games_search';
import { SearchCasino } from '@/features/casino/shared/search_casino';
import { useGames } from '@/features/casino/shared/use_games';
import { SearchTextFieldAppBar } from '@/navigation/app_bar/search_text_field_app_bar';
import { Page } from '@/navigation/page/page';
import styles from './search_page.module.css';

const { slotsCasino, liveCasino } = CasinoGameTypesEnum;
/** Slots come before live tables. */
const EVERYWHERE = [{ view: slotsCasino }, { view: liveCasino }];
/** The category of popular games, by the catalogue's own number. */
const POPULAR = '95';

/** Finds games of the casino by their names. */
export default function CasinoSearch() {
  // Made in the initializer, so once: a new object at each render would set off both effects
  // again.
  const [search] = useState(() => new GamesSearch());
  const [text, setText] = useReloaded('search.casino', '');
  const isSearching = useNotifier(search, ({ text }) => text !== '');
  // Runs on mount as well, so a text that the state starts with is searched for without a
  // keystroke.
  useEffect(() => search.search(text, EVERYWHERE), [search, text]);
  // Kept apart from the effect above: with text among its dependencies, the clean-up would stop
  // the search at every letter.
  useEffect(() => () => search.stop(), [search]);
  return (
    <Page appBar={<SearchTextFieldAppBar text={text} onChanged={setText} />}>
      {isSearching ? <SearchCasino search={search} /> : <PopularGames />}
    </Page>
  );
}

/** Shown before anything is searched for. */
function PopularGames() {
  const tr = useTr();
  const [list] = useState(() => new GamesList());
  // The first letter takes this component away and so stops the list; emptying the field mounts it
  // anew, with a new list.
  useEffect(() => {
    list.show({ category: POPULAR });
    return () => list.stop();
  }, [list]);
  // The list stays the same object while its games arrive, so props and state alone would cause no
  // new render.
  useGames(list);
  return (
    <>
      <header className={styles.header}>
        <Text as="h1" style="headingS24">
          {tr('SEARCH.CASINO_SEARCH.TITLE')}
        </Text>
        <Text as="p" style="bodyM14" color="textSoft">
          {tr('SEARCH.CASINO_SEARCH.SUB_TITLE')}
        </Text>
      </header>
      {list.games.length > 0 && (
        <>
          <Text as="h2" style="headingB18" className={styles.games}>
            {tr('SEARCH.CASINO_SEARCH.POPULAR_GAMES')}
          </Text>
          <MoreGames list={list} origin="casino_games_search_group" />
        </>
      )}
    </>
  );
}
