/*
 * Shows the games of the providers named by code in its arguments, as one paged grid. One
 * GamesList lives as long as the page. It is told what to show whenever the view or the codes
 * change, and is stopped when the page goes. The providers are loaded separately and serve the
 * title, so the games don't wait for them.
 */
import { useEffect, useState } from 'react';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { ALL_GAMES, casinoProduct } from '../browser/casino_product';
import { PagedGames } from '../shared/casino_games_grid';
import { CasinoGameTypesEnum } from '../shared/game_model';
import { GamesList } from '../shared/games_list';
import styles from './casino_games_page.module.css';

interface CasinoGamesPageProps {
  /** Codes, "A,B". */
  providerName: string;
  /** Stands in addresses. */
  type?: CasinoGameTypesEnum;
}

/** All games of a provider, or of several. */
export function CasinoGamesPage({
  providerName,
  type: view = CasinoGameTypesEnum.slotsCasino,
}: CasinoGamesPageProps) {
  const tr = useTr();
  // The initializer function runs on the first render only, so later renders keep the same list
  // and its loaded games.
  const [list] = useState(() => new GamesList());
  // Empty pieces are dropped: "A,,B" asks for A and B, and an empty name gives an empty array.
  useEffect(
    () => list.show({ view, providers: providerName.split(',').filter(Boolean) }),
    [list, view, providerName],
  );
  // Kept apart from the effect above, whose cleanup would also run at each change of view or
  // provider. This one stops the list when the page is left.
  useEffect(() => () => list.stop(), [list]);
  const product = casinoProduct(view);
  const providers = product.providersOf(ALL_GAMES);
  useNotifier(providers, ({ data }) => data);
  // Loads only where no data is there yet. `void` keeps the promise from being returned to React
  // as a cleanup.
  useEffect(() => void (providers.data ?? providers.load()), [providers]);
  // The providers' own titles, since anybody can put other words into the address.
  const title = product.providersNamed(providerName)?.map((provider) => provider.title);
  // Chooses both the fallback title and the origin given to the grid. The fallback stands while
  // the providers are unknown, and also when no title matches, since joining an empty array gives
  // "".
  const isLive = view === CasinoGameTypesEnum.liveCasino;
  return (
    <Page
      appBar={
        <MainAppBar
          title={
            title?.join(', ') ||
            tr(isLive ? 'TOP.LIVE_CASINO_TITLE' : 'MAIN_BOTTOM_NAVIGATION_BAR.TABS.CASINO')
          }
        />
      }
    >
      <div className={styles.games}>
        <PagedGames list={list} origin={isLive ? 'CASINO_LIVE_GAMES_PAGE' : 'CASINO_SLOTS_GAMES_PAGE'} />
      </div>
    </Page>
  );
}
