/*
 * Runs the jackpots: a timer advances the pots and now and then gives out a win, a WebSocket
 * answers commands and streams changes, and an HTTP route lists past wins. `Pots` holds the sums,
 * while `recent` keeps the wins for the history and `heard` what each socket follows. A message
 * passes through `readRequest` and `answer`; a subscription is entered in `heard` before its first
 * push, and `pots.onChange` drives the later ones.
 */
import type { IncomingMessage } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import { enterGameLists } from '../casino/catalogue';
import { games } from '../casino/games';
import { EDITION, merge } from '../core/documents';
import { readJson } from '../core/http';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { cents, exchange, money, RATES } from '../core/sums';
import { type Pot, Pots, type Win } from '../jackpots/pots';
import { isMap } from '../line/model';

const TICK_MS = 1_000;
/** Somebody elsewhere wins the smallest pot about this often. */
const WIN_EVERY_MS = 240_000;

/**
 * Cuts the ISO text after the seconds, which drops the zone mark too; the time is still UTC.
 */
const written = (time: number) => new Date(time).toISOString().slice(0, 19);

/**
 * Text that isn't JSON, or isn't a map, becomes an empty request. It fails the partner check in
 * `answer` and gets status 0, so bad input doesn't throw in the message handler.
 */
function readRequest(text: string): Json {
  try {
    const request: unknown = JSON.parse(text);
    return isMap(request) ? request : {};
  } catch {
    return {};
  }
}

/** The pots that one connection has subscribed to, with the currency and the id of its request. */
type Heard = Map<Pot, { currency: string; requestId: string }>;

/** A service of its own for jackpots, over a socket with a protocol of its own, and the one that tells who has won. */
export function enter(sandbox: Sandbox): void {
  const { accounts, atEnd, control, documents, routes, server } = sandbox;
  const pots = new Pots(accounts);
  const recent: { win: Win; pot: Pot }[] = [];
  merge(documents.settings, { app: { jackpot: { socketUrl: '/jackpots/live' } } });
  merge(documents.edition, { tessaly: { jackpot_url: '/tessaly' } });
  enterGameLists(
    sandbox,
    'jackpots',
    (name) => pots.all.find(({ id, kind }) => String(id) === name || (kind !== '' && kind === name))?.gameIds,
  );

  // Without a username no player is looked up, and `pots.win` is called without one. Adding at the
  // front keeps `recent` ordered from newest to oldest.
  const win = (pot: Pot, pool: Pot['pools'][number], username?: unknown) => {
    const player = username === undefined ? undefined : accounts.named(username);
    recent.unshift({ pot, win: pots.win(pot, pool, player) });
  };
  for (const pot of pots.all) {
    for (const { last, biggest } of pot.pools) {
      for (const one of [last, biggest]) if (one) recent.push({ pot, win: one });
    }
  }
  // Sorting once is enough, because later wins are put in front. The history route relies on this
  // order when it cuts the list to a count.
  recent.sort((one, other) => other.win.at - one.win.at);
  // Counting from the start puts the first timed win at least 240 seconds after it.
  let wonAt = Date.now();
  const timer = setInterval(() => {
    pots.advance();
    const [first] = pots.all;
    // The last pool of the first pot is the one that the timer gives away, so the order of the
    // pools matters.
    const smallest = first?.pools.at(-1);
    if (!first || !smallest || Date.now() - wonAt < WIN_EVERY_MS) return;
    // Only timed wins move this mark; `winJackpot` leaves the timer's rhythm alone.
    wonAt = Date.now();
    win(first, smallest);
  }, TICK_MS);
  atEnd.push(() => clearInterval(timer));
  /** {"jackpot": "Lantern jackpots", "pool": "Grand", "username": "player"} */
  control.set('winJackpot', ({ jackpot, pool: name, username }) => {
    const pot = pots.all.find((one) => one.name === jackpot);
    const pool = pot?.pools.find((one) => one.name === name);
    if (!pot || !pool) throw new Error(`There is no ${name} in ${jackpot}.`);
    win(pot, pool, username);
  });

  // Pots count in euros, and sums are exchanged only when written out, so one pot can be shown to
  // each listener in another currency.
  const inCurrency = (euros: number, currency: string) => money(exchange(cents(euros), 'EUR', currency));
  const write = (pot: Pot, currency: string): Json => {
    const writeWin = (one: Win | undefined) =>
      one && {
        Amount: inCurrency(one.amount, currency),
        CreationDate: written(one.at),
        PlayerId: one.playerId,
        GameId: one.game?.id ?? 0,
        GameName: one.game?.name ?? '',
        PartnerId: EDITION.siteId,
      };
    const PoolList = pot.pools.map((pool) => ({
      Id: pool.id,
      Name: pool.name,
      DisplayName: pool.name,
      Order: pool.order,
      CollectedAmount: inCurrency(pool.amount, currency),
      TotalWinCount: pool.wins,
      TotalWinAmount: inCurrency(pool.won, currency),
      JackPotPoolStat: {
        BiggestJackpotWin: writeWin(pool.biggest),
        LastJackPotWin: writeWin(pool.last),
      },
    }));
    const shared = { Currency: currency, CurrencyFraction: 2, HasGamble: false, IsNotified: false };
    const { id, externalId, kind, name } = pot;
    // The two kinds of pot are written with different keys. An external pot has its external id as
    // `JackPotId` and its own under `id`; the others give the same id as both `Id` and
    // `JackPotId`.
    return externalId
      ? { JackPotId: externalId, id, ProviderName: name, Kind: kind, ...shared, PoolGroup: { PoolList } }
      : { Id: id, JackPotId: id, Name: name, Kind: kind, ...shared, UuuId: '', PoolGroup: { PoolList } };
  };

  // With `noServer` the library opens no port and waits for the `upgrade` handler below to pass
  // connections in.
  const sockets = new WebSocketServer({ noServer: true });
  // Terminating cuts open sockets at once, without waiting for clients to answer a closing
  // handshake.
  atEnd.push(() => {
    for (const client of sockets.clients) client.terminate();
  });
  const heard = new Map<WebSocket, Heard>();
  const push = (client: WebSocket, pot: Pot) => {
    const own = heard.get(client)?.get(pot);
    if (!own) return;
    // A client that follows an external pot gets its external id once more as `UuuId`, which
    // `write` leaves out for such pots.
    const Data = { ...write(pot, own.currency), ...(pot.externalId && { UuuId: pot.externalId }) };
    client.send(JSON.stringify({ Status: 1, RequestId: own.requestId, Data }));
  };
  pots.onChange((pot) => {
    for (const client of heard.keys()) push(client, pot);
  });

  /** Undefined: refused. Subscriptions have no answer but what they bring. */
  const answer = (client: WebSocket, command: unknown, data: Json, requestId: string) => {
    const { Currency, PartnerId, JackPotId, SourceId, GameId } = data;
    const currency = String(Currency);
    // This check comes before any command, so each request must carry the partner's id and a known
    // currency. The id is compared without conversion. `hasOwn` keeps inherited names such as
    // `toString` from passing as currencies.
    if (PartnerId !== EDITION.siteId || !Object.hasOwn(RATES, currency)) return undefined;
    const own = pots.all.filter(({ externalId }) => !externalId);
    const external = pots.all.filter(({ externalId }) => externalId);
    const listen = (pot: Pot) => {
      // The pot is the key, so subscribing to it again replaces the currency and request id
      // instead of doubling the pushes. The entry has to be set first, because `push` sends
      // nothing for a pot that isn't in it.
      heard.get(client)?.set(pot, { currency, requestId });
      push(client, pot);
    };
    switch (command) {
      case 'getjackpots': {
        // Without a `SourceId` the pots of source 5 are left out; they are listed only when that
        // source is asked for.
        const isWanted = ({ source }: Pot) => (SourceId === undefined ? source !== 5 : source === SourceId);
        return { Data: own.filter(isWanted).map(({ id }) => id) };
      }
      case 'externaljackpotlist':
        return { Data: external.map((pot) => write(pot, currency)) };
      case 'subscribe': {
        const pot = own.find(({ id }) => id === JackPotId);
        // An unknown id gives undefined and so status 0. Otherwise `start` is left for the message
        // handler to call.
        return pot && { start: () => listen(pot) };
      }
      case 'subscribetoexternaljackpot': {
        if (!Array.isArray(JackPotId)) return undefined;
        const wanted = external.filter(({ externalId }) => JackPotId.includes(externalId));
        // Ids that match no pot are passed over. If none matches, the client gets no message at
        // all.
        return { start: () => wanted.forEach(listen) };
      }
      case 'getjackpotpoolmetadata': {
        const pot = own.find(({ id }) => id === JackPotId);
        const write = ({ id: Id, name: Name, minBet }: Pot['pools'][number]) => ({
          Id,
          Name,
          DisplayName: Name,
          MinBetAmount: inCurrency(minBet, currency),
          Currency: currency,
        });
        return pot && { Data: pot.pools.map(write) };
      }
      case 'jackpotbygame': {
        // Clients may name a game by either of its ids. For an unknown game the list of pots is
        // empty, not refused.
        const game = games.find(({ id, externalId }) => id === GameId || externalId === GameId);
        const fed = pots.all.filter(({ gameIds }) => game && gameIds.includes(game.id));
        return { Data: fed.map(({ id, externalId }) => Number(externalId ?? id)) };
      }
      default:
        return undefined;
    }
  };
  server.on('upgrade', (request: IncomingMessage, socket, head) => {
    // Other paths are left untouched, so that another `upgrade` listener on the same server can
    // take them.
    if (request.url !== '/jackpots/live') return;
    if (!sandbox.orbel.accepting) return socket.destroy();
    sockets.handleUpgrade(request, socket, head, (client) => {
      // The entry has to exist before the first message, because `listen` would otherwise have
      // nowhere to record a subscription.
      heard.set(client, new Map());
      client.on('close', () => heard.delete(client));
      // An `error` event without a listener would be thrown by Node. Terminating leads to `close`,
      // which removes the entry.
      client.on('error', () => client.terminate());
      client.on('message', (text) => {
        const { Command, Data, RequestId } = readRequest(String(text));
        const said = answer(client, Command, isMap(Data) ? Data : {}, String(RequestId));
        // A subscription's first push stands in for its reply. Other commands get status 1 with
        // their data, or status 0 when `answer` gives undefined.
        if (said && 'start' in said) said.start?.();
        else client.send(JSON.stringify({ Status: said ? 1 : 0, RequestId, ...said }));
      });
    });
  });
  control.set('dropJackpots', () => {
    for (const client of sockets.clients) client.terminate();
  });

  routes.set('tessaly', async (path, request) => {
    if (path.join('/') !== 'api/Client/GetPlayerJackPotHistory') return undefined;
    const { PartnerId, Count, JackPotDefinitionId } = await readJson(request);
    // Unlike on the socket, the partner's id is expected as text here, while `Count` has to be a
    // real number.
    if (PartnerId !== String(EDITION.siteId) || !Number.isInteger(Count)) {
      return { HasError: true, ErrorId: 8, ErrorDescription: 'WrongParameters' };
    }
    // The newest wins of the pot come first, and their amounts stay in euros, as `CurrencyId`
    // says.
    const wins = recent.filter(({ pot }) => String(pot.id) === JackPotDefinitionId).slice(0, Number(Count));
    const Result = wins.map(({ win: { playerId: PlayerId, amount: Amount, at } }) => ({
      PlayerId,
      Amount,
      LinkPercent: 0.01,
      TotalAmount: Amount,
      Date: written(at),
      CurrencyId: 'EUR',
    }));
    return { HasError: false, ErrorId: 0, ErrorDescription: '', Result };
  });
}
