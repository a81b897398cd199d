/*
 * Serves page layouts for the client from a table kept in memory. Small builders turn widget names
 * and settings into nested row, column and component objects. The table is built when `enter`
 * runs, and the content handler and the `setLayout` control share it, so a replaced layout is what
 * the next request gets.
 */
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

const component = (name: string, settings: Json = {}) => ({ type: 'COMPONENT', name, settings });
/**
 * Puts all the given components into one column of one row, so two arguments would stand in the
 * same column.
 */
const row = (...content: Json[]) => ({ type: 'ROW', content: [{ type: 'COLUMN', content }] });

const WINDOWS = [
  { label: '0–15 min', value: '0-15' },
  { label: '15–30 min', value: '15-30' },
  { label: '30–60 min', value: '30-60' },
];

/** The landing pages of the example partner. `setLayout` puts another one in place. */
export function enter({ content, control }: Sandbox): void {
  const layouts: Record<string, Json> = {
    homepage: {
      name: 'Home',
      layout: [
        row(component('StoryWidget', { showTitle: true })),
        row(component('Slider', { contentId: 'home_banners' })),
        row(component('LiveGamesWidget', { sportsLimit: 6, gamesLimit: 3 })),
        row(component('FeaturedGames', { limit: 8 })),
        row(component('FeaturedQuickGames')),
        row(component('PopularMatches', { displayedGamesLimitPerSport: 3 })),
        row(component('UpcomingMatches', { displayedGamesLimitPerSport: 12, timeFilterOptions: WINDOWS })),
        row(component('BettingMateWidget', { gameLimit: 4, tabs: { single: { arrows: true, loop: true } } })),
        row(component('AiPromotedGamesWidget')),
        row(component('ExpressOfTheDay')),
        row(component('PopularCompetitions')),
      ],
    },
    casinoLandingPage: {
      name: 'Casino',
      layout: [
        row(component('CasinoLastPlayedGames')),
        row(component('CasinoGamesWidget', { categoryId: '311', limit: 12 })),
        row(component('CasinoWinners')),
      ],
    },
    liveCasinoLandingPage: {
      name: 'Live casino',
      layout: [
        row(
          component('CasinoJackpot', {
            internalLiveCasinoJackpots: true,
            externalProvidersKinds: ['OLDHAR'],
          }),
        ),
        row(component('TournamentsWidget', { productType: 1, limit: 4 })),
        row(component('TessalyJackpotWidget')),
      ],
    },
  };
  // The third part of the path names the page. A page that isn't in the table gives undefined.
  content.set('platforms', ([, , page = '']) => layouts[page]);
  // Replaces the whole entry or adds a new one. The page's key also becomes its displayed name, so
  // 'homepage' loses the name 'Home'.
  control.set('setLayout', ({ page, layout }) => {
    layouts[String(page)] = { name: String(page), layout };
  });
}
