import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

const component = (name: string, settings: Json = {}) => ({ type: 'COMPONENT', name, settings });
const row = (...content: Json[]) => ({ type: 'ROW', content: [{ type: 'COLUMN', content }] });

/** The landing pages of the example partner. `setLayout` puts another one in place. */
export function enter({ content, control }: Sandbox): void {
  const layouts: Record<string, Json> = {
    homepage: {
      name: 'Home',
      layout: [
        row(component('StoryWidget', { showTitle: true })),
        row(component('Slider', { contentId: 'home_banners' })),
        row(component('PopularMatches', { displayedGamesLimitPerSport: 5 })),
        row(component('LiveGamesWidget', { sportsLimit: 3, gamesLimit: 5 })),
        row(component('TodayBets', { displayedGamesLimitPerSport: 7 })),
      ],
    },
  };
  content.set('platforms', ([, , page = '']) => layouts[page]);
  control.set('setLayout', ({ page, layout }) => {
    layouts[String(page)] = { name: String(page), layout };
  });
}
