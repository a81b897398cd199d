/*
 * Holds the header and footer menus, serves them by slug, and serves icons as JSON with SVG paths.
 * The menus sit in a map that is read at each request, so a menu put there by `setMenu` appears
 * the next time the client asks. Entries name their icon by a key, which `partner_icons` looks up
 * among the icons here first and then among those of the sandbox.
 */
import * as mdi from '@mdi/js';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

/** The partner's icons, by the names that menus, banners and tabs use. */
const ICONS: Record<string, string> = {
  sport: mdi.mdiSoccer,
  casino: mdi.mdiCards,
  live: mdi.mdiAccessPoint,
  racing: mdi.mdiHorseVariantFast,
  virtual: mdi.mdiControllerClassicOutline,
  games: mdi.mdiGamepadVariantOutline,
  tournaments: mdi.mdiTrophyOutline,
  promotions: mdi.mdiBullhornOutline,
  safer: mdi.mdiShieldCheckOutline,
  support: mdi.mdiLifebuoy,
  rules: mdi.mdiFileDocumentOutline,
};

/**
 * Meant to be spread into an entry. `link('content', { id: 4 })` gives a `deep_links.href` with
 * type `content` and that id as its params; without params the client still gets an empty object.
 */
const link = (type: string, params: Json = {}) => ({ deep_links: { href: { type, params } } });

const HEADER = [
  {
    id: 1,
    title: 'Sport',
    type: 'group',
    icon: 'sport',
    value: 'pre_match',
    ...link('pre_match'),
    children: [
      { id: 11, title: 'Prematch', type: 'product', value: 'pre_match', ...link('pre_match') },
      { id: 12, title: 'Live', type: 'product', value: 'live', ...link('live') },
      { id: 16, title: 'Live calendar', type: 'product', value: 'live_calendar', ...link('live_calendar') },
      { id: 15, title: 'Bet builder bets', type: 'product', ...link('bet-builder-history') },
      { id: 13, title: 'Results', type: 'product', value: 'results', ...link('results') },
      {
        id: 17,
        title: 'Tournaments',
        type: 'product',
        value: 'sport_tournaments',
        ...link('sport_tournaments'),
      },
      { id: 16, title: 'Esports', type: 'product', ...link('e_sports') },
      { id: 17, title: 'Statistics', type: 'product', ...link('statistics') },
    ],
  },
  {
    id: 9,
    title: 'Live matches',
    type: 'group',
    icon: 'live',
    value: 'live',
    ...link('live'),
    children: [{ id: 92, title: 'Results', type: 'product', value: 'results', ...link('results') }],
  },
  {
    id: 7,
    title: 'Racing',
    type: 'product',
    icon: 'racing',
    ...link('pre_match', { sport: 'HorseRacing' }),
  },
  { id: 2, title: 'Casino', type: 'product', value: 'casino', icon: 'casino', ...link('casino') },
  {
    id: 3,
    title: 'Live casino',
    type: 'product',
    value: 'live_casino',
    icon: 'live',
    ...link('live_casino'),
  },
  { id: 4, title: 'Virtual sports', type: 'product', icon: 'virtual', ...link('virtual_sports') },
  {
    id: 8,
    title: 'More games',
    type: 'group',
    icon: 'games',
    ...link('games'),
    children: [
      { id: 81, title: 'Games of skill', type: 'product', ...link('games') },
      { id: 82, title: 'TV games', type: 'product', ...link('tv_games') },
      { id: 83, title: 'Poker', type: 'product', ...link('poker') },
      { id: 84, title: 'Lucky wheel', type: 'product', ...link('win_wheel') },
      { id: 85, title: 'Lucky box', type: 'product', ...link('doduze_vizad_tessaly') },
      { id: 86, title: 'Spindra', type: 'product', ...link('doduze_vizad') },
      { id: 87, title: 'Missions', type: 'link', value: 'bet://app/ostrel/' },
      { id: 88, title: 'Vortella', type: 'link', value: 'bet://app/sivaro/' },
      { id: 89, title: 'Ombrel', type: 'link', value: 'bet://app/brondel/' },
      { id: 90, title: 'Tessaly crypto', type: 'link', value: 'bet://app/to-tessaly/' },
      { id: 91, title: 'Pro sportsbook', type: 'link', value: 'bet://app/pinnacle/' },
      { id: 93, title: 'Scratch and win', type: 'link', value: 'bet://app/doduze-vizad-world-cup/' },
      { id: 94, title: 'Achievements', type: 'link', value: 'bet://app/achievements/' },
    ],
  },
  {
    id: 5,
    title: 'Tournaments',
    type: 'product',
    icon: 'tournaments',
    badge: { class: 'new' },
    ...link('tournaments'),
  },
  { id: 9, title: 'Jackpots', type: 'product', icon: 'jackpots', ...link('jackpots') },
  { id: 6, title: 'Promotions', type: 'product', icon: 'promotions', ...link('promotions') },
];

/**
 * For `content` entries the page is chosen by the id inside the link, not by the entry's own:
 * entry 21 opens page 4, and entry 23 opens page 1.
 */
const FOOTER = [
  { id: 21, title: 'Safer gambling', type: 'content', icon: 'safer', ...link('content', { id: 4 }) },
  { id: 22, title: 'Help and contact', type: 'product', icon: 'support', ...link('live_chat') },
  { id: 23, title: 'Terms and conditions', type: 'content', icon: 'rules', ...link('content', { id: 1 }) },
];

/** The partner's menus, and the service of its icons. `setMenu` puts another menu in place. */
export function enter({ content, control, icons, routes }: Sandbox): void {
  // Made inside `enter`, so each sandbox has its own map. `setMenu` replaces a value in it and
  // leaves the constants above untouched.
  const menus: Record<string, unknown> = { header_menu: HEADER, footer_menu: FOOTER };
  // A slug without a menu gets an empty list, so the client can treat it like a menu with no
  // entries.
  content.set('menus', ([slug = '']) => ({ data: menus[slug] ?? [] }));
  // Replaces the whole menu and does not add to it. A slug that was not known before simply
  // becomes a new menu.
  control.set('setMenu', ({ slug, entries }) => {
    menus[String(slug)] = entries;
  });
  routes.set('partner_icons', ([file = '']) => {
    // Decoding comes first, so `my%20icon.json` is looked up as `my icon`.
    const name = decodeURIComponent(file).replace('.json', '');
    const path = ICONS[name];
    // The paths from the icon library are drawn on a grid of 24 by 24, which the `viewBox` has to
    // state. Icons from the sandbox's own map are returned as they were stored there.
    return path ? { paths: [path], viewBox: '0 0 24 24' } : icons.get(name);
  });
}
