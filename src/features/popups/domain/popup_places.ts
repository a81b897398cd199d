import type { PageName } from '@/navigation/pages';

/** Where the partner can have a pop-up shown, by the page that is open. One that names several must be meant for all. */
export const POPUP_PLACES: Partial<Record<PageName, readonly string[]>> = {
  HomePage: ['home'],
  LivePage: ['live'],
  PrematchPage: ['pre_match'],
  CasinoPage: ['casino'],
  CasinoLivePage: ['live_casino'],
  RacingPage: ['horse_racing', 'horse_racing_nv'],
  PokerPage: ['poker'],
  Promotions: ['promotions'],
};
