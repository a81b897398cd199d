/*
 * Serves made-up reasons for bets on football matches, over HTTP and over sockets. Both ways go
 * through `cluesOf`, which turns a game and one of the two clue tables into at most four
 * selections with their texts. The HTTP routes and the socket paths each settle on a table, and
 * the language is picked last. A socket gets one answer for each `subscribe` message.
 */
import type { IncomingMessage } from 'node:http';
import { WebSocketServer } from 'ws';
import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';
import type { Game } from '../line/model';
import { Random } from '../line/random';

const FOOTBALL = 'Soccer';
/**
 * Counts selections, not markets: one market can use up several of the four.
 */
const MOST = 4;
/**
 * A match is advised on when its id divides by this: 1204 is, 1205 isn't.
 */
const ADVISED_ONE_IN = 4;
/**
 * The order has to be that of the texts in every clue below, because a text is found by its
 * position here.
 */
const LANGUAGES = ['en', 'de', 'ar'];

type Say = (count: number, home: unknown, away: unknown) => string[];
/** What speaks for a selection, by its type, in each language. */
type Clues = Readonly<Record<string, Say>>;

/**
 * The keys are selection types as the line writes them. A type without an entry yields no clue.
 */
const INSIGHTS: Clues = {
  P1: (count, home) => [
    `${home} have won ${count} of their last ten home matches.`,
    `${home} hat ${count} der letzten zehn Heimspiele gewonnen.`,
    `فاز ${home} في ${count} من آخر عشر مباريات على أرضه.`,
  ],
  Over: (count) => [
    `${count} of the last ten meetings had more goals than that.`,
    `In ${count} der letzten zehn Duelle fielen mehr Tore.`,
    `شهدت ${count} من آخر عشر مواجهات أهدافًا أكثر من ذلك.`,
  ],
  Yes: (count) => [
    `It has come true in ${count} of the last ten matches of both sides.`,
    `In ${count} der letzten zehn Spiele beider Teams war das so.`,
    `تحقق ذلك في ${count} من آخر عشر مباريات للفريقين.`,
  ],
};

const ROCKET_BETS: Clues = {
  P1: (count, home) => [
    `${home} are unbeaten in ${count} home matches.`,
    `${home} ist seit ${count} Heimspielen ungeschlagen.`,
    `لم يخسر ${home} في آخر ${count} مباريات على أرضه.`,
  ],
  P2: (count, _home, away) => [
    `${away} have scored first in ${count} of their last ten away matches.`,
    `${away} ging in ${count} der letzten zehn Auswärtsspiele in Führung.`,
    `افتتح ${away} التسجيل في ${count} من آخر عشر مباريات خارج أرضه.`,
  ],
  Under: (count) => [
    `${count} of the last ten meetings had fewer goals than that.`,
    `In ${count} der letzten zehn Duelle fielen weniger Tore.`,
    `شهدت ${count} من آخر عشر مواجهات أهدافًا أقل من ذلك.`,
  ],
};

/** The first selections of a football match for which there is something to say. */
function cluesOf(game: Game | undefined, clues: Clues) {
  // This also covers an unknown match: without a game the alias is undefined, so the answer is an
  // empty list.
  if (game?.competition.region.sport.data.alias !== FOOTBALL) return [];
  // A new generator for each call, started from the match's id, so that asking again gives the
  // same counts as long as the same markets are open.
  const random = new Random(game.data.id);
  const { team1_name, team2_name } = game.data;
  return game.markets
    .filter(({ open }) => open)
    .flatMap(({ data, events }) =>
      events.flatMap(({ id, type }) => {
        // The optional call skips its arguments too, so a number is drawn only for types that have
        // a clue. Adding a type to a table therefore shifts the counts of the selections after it.
        const texts = clues[type]?.(random.whole(6, 9), team1_name, team2_name);
        return texts ? [{ market_id: data.id, selection: id, texts }] : [];
      }),
    )
    .slice(0, MOST);
}

/**
 * An unknown or absent language has index -1, which finds no text and falls back to the first one,
 * English.
 */
const inLanguage = (clues: ReturnType<typeof cluesOf>, language: unknown) =>
  clues.map(({ texts, ...clue }) => ({
    ...clue,
    text: texts[LANGUAGES.indexOf(String(language))] ?? texts[0],
  }));

/**
 * Two outside services that know what speaks for a bet: by HTTP before a match, and over sockets of their own while it
 * runs. One answers for a match, the other for all at once.
 */
export function enter({ documents, routes, server, world, atEnd }: Sandbox): void {
  merge(documents.edition, {
    features: {
      bet_insight: {
        enabled: true,
        show_market: true,
        url: { android: '/rocket' },
        live_socket: '/rocket/live',
      },
      // A partner has one of the two: this one takes the place above the markets.
      bet_insight_v2: { enabled: false, url: '/insights', live_socket: '/insights/live' },
    },
  });
  const gameOf = (id: unknown) => world.games.get(Number(id));
  routes.set('insights', ([, , id], { url }) => {
    // The request has only a path and a query, so a made-up origin is put in front to parse it.
    const language = new URL(`http://sandbox${url}`).searchParams.get('lang');
    return { clues: inLanguage(cluesOf(gameOf(id), INSIGHTS), language) };
  });
  // Advice on every match would be no help in a list: only some have it, and only before they start.
  routes.set('rocket', (_, { url }) => {
    // The parameter may be repeated, once per language. Languages without texts are left out of
    // the answer without an error.
    const asked = new URL(`http://sandbox${url}`).searchParams.getAll('languages');
    const entries = [...world.games.values()]
      .filter(({ data: { id, type } }) => type !== 1 && Number(id) % ADVISED_ONE_IN === 0)
      .map((game) => {
        // Unlike `inLanguage`, this keeps a text for each language asked for, keyed by its code:
        // asking for `de` and `ar` gives an object with those two.
        const clues = cluesOf(game, ROCKET_BETS).map(({ texts, ...clue }) => ({
          ...clue,
          text: Object.fromEntries(
            LANGUAGES.flatMap((language, index) =>
              asked.includes(language) ? [[language, texts[index]]] : [],
            ),
          ),
        }));
        return [game.data.id, clues] as const;
      });
    // Matches with nothing to say are left out, so a key in the answer means at least one clue.
    return Object.fromEntries(entries.filter(([, clues]) => clues.length > 0));
  });

  const services: Record<string, Clues> = { '/insights/live': INSIGHTS, '/rocket/live': ROCKET_BETS };
  // With `noServer` it opens no port of its own. Connections reach it only through the `upgrade`
  // handler below.
  const sockets = new WebSocketServer({ noServer: true });
  // Upgraded connections would stay open until one side ends them, so they are cut without waiting
  // for a closing handshake.
  atEnd.push(() => {
    for (const client of sockets.clients) client.terminate();
  });
  server.on('upgrade', (request: IncomingMessage, socket, head) => {
    // The whole url has to equal a key, so a path with a query doesn't match.
    const known = services[request.url ?? ''];
    if (!known) return;
    sockets.handleUpgrade(request, socket, head, (client) => {
      client.on('message', (text) => {
        const { match_id, lang, action } = JSON.parse(String(text));
        if (action !== 'subscribe') return;
        // `known` was fixed when the connection was opened, so one handler serves both services,
        // each with its own table.
        const clues = inLanguage(cluesOf(gameOf(match_id), known), lang);
        client.send(JSON.stringify({ match_id, data: { clues } }));
      });
    });
  });
}
