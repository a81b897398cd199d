/*
 * Lists the games of one jackpot under a search field. The typed text becomes a name, the name
 * restarts the list through an effect, and the list's `version` brings the component to render
 * again as pages arrive.
 */
import { useEffect, useState } from 'react';
import { EmptySection } from '@/components/common/empty_section';
import { NorvoSearchTextField } from '@/components/search/norvo_search_text_field';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { PagedGames } from '@/features/casino/shared/casino_games_grid';
import { CasinoUrls } from '@/features/casino/shared/casino_urls';
import { fetchListedGames } from '@/features/casino/shared/catalogue';
import { GamesList } from '@/features/casino/shared/games_list';
import { isSearchable, searchedName } from '@/values/searched_name';
import type { JackpotModel } from '../data/jackpot_model';
import styles from './jackpot_games_grid.module.css';

/** The catalogue knows jackpots with a kind by that, and all others by their number. */
const gamesOf = ({ kind, key }: JackpotModel) =>
  new GamesList(({ name = '' }, page, signal) => {
    // An empty `kind` falls through to `key`. Encoding keeps a slash or a space in either from
    // changing the path.
    const address = `${CasinoUrls.base}/jackpots/${encodeURIComponent(kind || key)}`;
    return fetchListedGames(address, page, signal, name);
  });

/** The games that feed a jackpot. Where there are none, nothing is shown. */
export function JackpotGamesGrid({ jackpot }: { jackpot: JackpotModel }) {
  const tr = useTr();
  // The list is made once per mount, so a new `jackpot` prop alone would go on showing the old
  // one's games; a parent must remount with another React key.
  const [list] = useState(() => gamesOf(jackpot));
  const [text, setText] = useReloaded(`jackpot.${jackpot.key}`, '');
  const typed = searchedName(text);
  // Text that can't be searched for yet counts as no search, so the full list stays.
  const name = isSearchable(typed) ? typed : '';
  useEffect(() => {
    list.show(name ? { name } : {});
    return () => list.stop();
  }, [list, name]);
  useNotifier(list, ({ version }) => version);
  const isEmpty = list.status === 'loaded' && !list.games.length;
  // Without a search, empty means that no games feed the jackpot, and the section goes. With one,
  // the field must stay so that the player can change the text.
  if (isEmpty && !name) return null;
  return (
    <section className={styles.games}>
      <div className={styles.head}>
        <NorvoSearchTextField hint={tr('CASINO.GAME.SEARCH_HINT')} value={text} onChanged={setText} />
        <Text as="h2" style="bodyS16" className={styles.title}>
          {tr('JACKPOT_PAGE.JACKPOT_GAMES.TITLE')}
        </Text>
      </div>
      {isEmpty ? (
        <EmptySection title={tr('SEARCH.CASINO_SEARCH.NO_RESULTS')} picture="no_results" />
      ) : (
        <PagedGames list={list} origin="jackpot" />
      )}
    </section>
  );
}
