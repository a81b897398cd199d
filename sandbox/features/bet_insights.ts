import type { IncomingMessage } from 'node:http';
import { WebSocketServer } from 'ws';
import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';
import type { Game, Selection } from '../line/model';
import { Random } from '../line/random';

const FOOTBALL = 'Soccer';
const MOST = 4;

type Say = (count: number, team: unknown) => string;
/** What speaks for a selection, by its type and the language. */
const CLUES: Readonly<Record<string, Readonly<Record<string, Say>>>> = {
  P1: {
    en: (count, team) => `${team} have won ${count} of their last ten home matches.`,
    de: (count, team) => `${team} hat ${count} der letzten zehn Heimspiele gewonnen.`,
    ar: (count, team) => `فاز ${team} في ${count} من آخر عشر مباريات على أرضه.`,
  },
  Over: {
    en: (count) => `${count} of the last ten meetings had more goals than that.`,
    de: (count) => `In ${count} der letzten zehn Duelle fielen mehr Tore.`,
    ar: (count) => `شهدت ${count} من آخر عشر مواجهات أهدافًا أكثر من ذلك.`,
  },
  Yes: {
    en: (count) => `It has come true in ${count} of the last ten matches of both sides.`,
    de: (count) => `In ${count} der letzten zehn Spiele beider Teams war das so.`,
    ar: (count) => `تحقق ذلك في ${count} من آخر عشر مباريات للفريقين.`,
  },
};

function cluesOf(game: Game | undefined, language: string): object[] {
  if (game?.competition.region.sport.data.alias !== FOOTBALL) return [];
  const random = new Random(game.data.id);
  const clueOf = (market: Game['markets'][number], selection: Selection) => {
    const say = CLUES[String(selection.type)];
    const text = (say?.[language] ?? say?.en)?.(random.whole(6, 9), game.data.team1_name);
    return text ? [{ market_id: market.data.id, selection: selection.id, text }] : [];
  };
  return game.markets
    .filter(({ open }) => open)
    .flatMap((market) => market.events.slice(0, 1).flatMap((selection) => clueOf(market, selection)))
    .slice(0, MOST);
}

/** An outside service that knows what speaks for a bet: by HTTP before a match, over a socket of its own while it runs. */
export function enter({ documents, routes, server, world, atEnd }: Sandbox): void {
  merge(documents.edition, {
    features: { bet_insight_v2: { enabled: true, url: '/insights', live_socket: '/insights/live' } },
  });
  const gameOf = (id: unknown) => world.games.get(Number(id));
  routes.set('insights', ([, , id], { url }) => {
    const language = new URL(`http://sandbox${url}`).searchParams.get('lang') ?? '';
    return { clues: cluesOf(gameOf(id), language) };
  });
  const sockets = new WebSocketServer({ noServer: true });
  atEnd.push(() => {
    for (const client of sockets.clients) client.terminate();
  });
  server.on('upgrade', (request: IncomingMessage, socket, head) => {
    if (request.url !== '/insights/live') return;
    sockets.handleUpgrade(request, socket, head, (client) => {
      client.on('message', (text) => {
        const { match_id, lang, action } = JSON.parse(String(text));
        if (action !== 'subscribe') return;
        client.send(JSON.stringify({ match_id, data: { clues: cluesOf(gameOf(match_id), lang) } }));
      });
    });
  });
}
