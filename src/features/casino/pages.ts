/*
 * Registers the casino's pages with the navigation, in two halves that must agree: types that give
 * page names their arguments, and entries that give names a function importing the page. As the
 * imports are dynamic, a page's code loads when its function is called. Entries are grouped by
 * product through `ofProduct`; the three outside both groups depend on neither casino nor sport.
 */
import { ofProduct, type PageEntries, reopened, withPopups } from '@/navigation/pages';
import type { CasinoGameTypesEnum } from './shared/game_model';
import type { CasinoFrameProps } from './shared/open_casino_game';

/**
 * Merges into the `Pages` interface of that module, so a push with a wrong name or wrong arguments
 * fails to compile. It has no effect at runtime.
 */
declare module '@/navigation/pages' {
  interface Pages {
    CasinoFramePage: (args: CasinoFrameProps) => void;
    /** By the number that starts the game. */
    GameDetailsPage: (args: { gameId: string | number }) => void;
    /** The games of one provider, or of several: "A,B". */
    CasinoGamesPage: (args: { providerName: string; type?: CasinoGameTypesEnum }) => void;
    PlayRandomCasinoGameModal: () => void;
    TVGamesPage: () => void;
    VirtualSportsPage: () => void;
    /**
     * The optional argument matters: a page that can do without arguments counts as a `PlainPage`
     * in the casino links and can be opened by `open(...)`. Were `args` required, as for
     * `CasinoGamesPage`, that call would no longer compile.
     */
    PinnaclePage: (args?: { title?: string }) => void;
    CryptoTessalyPage: (args?: { title?: string }) => void;
    TessalyGamePage: (args?: { title?: string }) => void;
    KerrowPage: (args?: { title?: string }) => void;
    PallixPage: (args?: { title?: string }) => void;
    OmbrelPage: (args?: { title?: string }) => void;
    SpindraTessalyPage: (args?: { title?: string }) => void;
    SpindraPage: (args?: { title?: string }) => void;
    DoduzeVizadWorldCupPage: (args?: { title?: string }) => void;
    PrizeWheelPage: (args: { title: string; sourceId: number }) => void;
    AchievementsPage: () => void;
    CasinoProvidersPage: (args: { view: CasinoGameTypesEnum; categoryId: string }) => void;
  }
}

/**
 * The key must equal the page's name in `Pages`. Wrappers work from the inside out: `reopened`
 * takes the import, and `withPopups` adds the name its popups go by. Where `reopened` has a second
 * value, such as "gameId", it names an argument of that page.
 */
export const pages: PageEntries = {
  ...ofProduct('casino', {
    CasinoPage: withPopups(
      reopened(() => import('./lobby/casino_page')),
      'casino',
    ),
    CasinoLivePage: withPopups(
      reopened(() => import('./live/casino_live_page')),
      'live_casino',
    ),
    Games: withPopups(
      reopened(() => import('./skill/games')),
      'games',
    ),
    TVGamesPage: withPopups(
      reopened(() => import('./skill/tv_games_page')),
      'tv_games',
    ),
    VirtualSportsPage: withPopups(
      reopened(() => import('./virtual_sports/virtual_sports_page')),
      'virtual_sports',
    ),
    PokerPage: withPopups(
      reopened(() => import('./products/poker_page')),
      'poker',
    ),
    // Each page needs a function of its own, though they import the same file: the marks are written into it.
    TessalyGamePage: reopened(() => import('./products/partner_product_pages')),
    KerrowPage: reopened(() => import('./products/partner_product_pages')),
    PallixPage: reopened(() => import('./products/partner_product_pages')),
    OmbrelPage: withPopups(
      reopened(() => import('./products/partner_product_pages')),
      'ombrel',
    ),
    SpindraTessalyPage: withPopups(
      reopened(() => import('./products/partner_product_pages')),
      'doduze_vizad_tessaly',
    ),
    SpindraPage: withPopups(
      reopened(() => import('./products/partner_product_pages')),
      'doduze_vizad',
    ),
    DoduzeVizadWorldCupPage: withPopups(
      reopened(() => import('./products/partner_product_pages')),
      'doduze_vizad_world_cup',
    ),
    GameDetailsPage: reopened(() => import('./details/game_details_page'), 'gameId'),
    CasinoGamesPage: reopened(() => import('./games/casino_games_page'), 'providerName'),
    // This one and the next are bare imports, without the mark of `reopened`.
    PlayRandomCasinoGameModal: () => import('./random/play_random_casino_game_modal'),
    CasinoProvidersPage: () => import('./providers/casino_providers_page'),
    // Only a reload comes back to a game: no address has a name in it, and anybody could write one.
    CasinoFramePage: reopened(() => import('./frame/casino_frame_page'), 'gameName'),
  }),
  ...ofProduct('sport', {
    PinnaclePage: withPopups(
      reopened(() => import('./products/pinnacle_page')),
      'pinnacle',
    ),
  }),
  CryptoTessalyPage: reopened(() => import('./products/partner_product_pages')),
  // What players earn is theirs also where there is no casino.
  AchievementsPage: reopened(() => import('./products/partner_product_pages')),
  // Also a bare import, unlike its neighbour from the same module. It can't do without its
  // arguments: `title` and `sourceId` must both come from whoever opens it.
  PrizeWheelPage: () => import('./products/partner_product_pages'),
};
