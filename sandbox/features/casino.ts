/*
 * Sets up the casino's lobby: category and provider icons, the catalogue, game pictures, banners,
 * recent wins and the games a player opened last. Most of it is entered into the sandbox's shared
 * maps under keys that other code looks up, so a key and the references to it have to change
 * together. Catalogue requests are passed on with the country held in the geo document at that
 * moment.
 */
import * as mdi from '@mdi/js';
import { answerCatalogue } from '../casino/catalogue';
import { providerCode } from '../casino/games';
import { paintGame } from '../casino/paint';
import { providerLogo, providers } from '../casino/pictures/providers';
import { notePlayed, playedBy } from '../casino/played';
import { winners } from '../casino/winners';
import { banner } from '../content/pictures';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

/** The icons of the game categories, by category name. */
const ICONS: Record<string, string> = {
  topslots: mdi.mdiCrownOutline,
  new: mdi.mdiNewBox,
  populargames: mdi.mdiHeartOutline,
  hotslots: mdi.mdiFire,
  jackpots: mdi.mdiDiamondStone,
  crashgames: mdi.mdiRocketLaunch,
  fruits: mdi.mdiFruitCherries,
  egypt: mdi.mdiPyramid,
  'fishing&hunting': mdi.mdiFish,
  animalslots: mdi.mdiPawOutline,
  exclusive: mdi.mdiStarFourPointsOutline,
  roulette: mdi.mdiRecordCircleOutline,
  blackjack: mdi.mdiCardsPlayingOutline,
  baccarat: mdi.mdiCardsOutline,
  gameshows: mdi.mdiFerrisWheel,
  football: mdi.mdiSoccer,
};

/** The catalogue of the casino, with its pictures. */
export function enter(sandbox: Sandbox): void {
  const { accounts, banners, content, documents, icons, orbel, painters, pictures } = sandbox;
  // The icon paths are drawn on a 24 by 24 grid, which the view box has to match.
  for (const [name, path] of Object.entries(ICONS)) icons.set(name, { paths: [path], viewBox: '0 0 24 24' });
  for (const provider of providers) {
    icons.set(`CasinoProvider${providerCode(provider.name)}`, providerLogo(provider));
  }
  content.set('casino', ([, , ...path], request) => {
    // `request.url` holds only the path and query, and `URL` needs an absolute address, so a
    // placeholder host is put in front.
    const { searchParams } = new URL(`http://sandbox${request.url}`);
    return answerCatalogue(path, searchParams, String(documents.geo.countryCode));
  });
  painters.set('casino', paintGame);

  // Registers the banner's picture as a side effect and returns the record that points to it. The
  // id goes into both the picture's key and `src`, so two offers with the same id would share the
  // later picture.
  const offer = (id: number, text: Parameters<typeof banner>[0], link: Json) => {
    pictures.set(`casino-offers/${id}`, banner(text));
    const title = `${text.lead} ${text.title.join(' ')}`;
    return { id, title, src: `casino-offers/${id}`, deep_links: { href: link } };
  };
  const offers = [
    offer(
      401,
      { scene: 'casino', lead: 'Games of skill', title: ['Your move', 'decides'], foot: 'Thirty of them' },
      { type: 'games', params: {} },
    ),
    offer(
      402,
      { scene: 'casino', lead: 'Around the clock', title: ['Live tables', 'are open'], foot: 'Take a seat' },
      { type: 'live_casino', params: {} },
    ),
  ];
  banners.set('games_banners', () => offers);

  orbel.commands.set('casino_get_partner_last_big_wins', (params) => ({ details: winners(params, true) }));
  orbel.commands.set('casino_get_partner_last_wins', (params) => ({ details: winners(params, false) }));
  orbel.commands.set('get_recent_played_casino_games', (_, client) => ({
    details: { game_ids: playedBy(accounts.requirePlayer(client)).map((_id) => ({ _id })) },
  }));
  // Gives the starting player a history of games. If there is no such account, the loop notes
  // nothing.
  const player = accounts.find('player');
  for (const id of [400_033, 400_012, 400_007, 400_021]) if (player) notePlayed(player, id);
}
