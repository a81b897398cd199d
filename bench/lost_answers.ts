/*
 * Checks that what a client says about its bets agrees with the back-end, even when connections
 * break in the middle of placing them. The hub and its placements talk to a sandbox through a
 * local TCP relay that delays and drops data, while the bets taken and the money moved are read
 * from the sandbox directly, past the relay. Each round waits for a session, places one bet, cuts
 * the relay's sockets, and compares the outcome with the bets added since the round began.
 */
import { once } from 'node:events';
import { connect, createServer, type Socket } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { WebSocket } from 'ws';
import { BetTypeEnum } from '@/bets/bet_types';
import type { BetDto } from '@/bets/placing/bet_dto';
import { BetPlacement } from '@/bets/placing/bet_placement';
import { OrbelHub } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { validateRecaptcha } from '@/core/orbel/queries';
import { NO_EXTRA_INFO } from '@/line/market_extra_info';
import { proofOf } from '../sandbox/core/documents';
import { Sandbox } from '../sandbox/core/sandbox';

const USERNAME = 'cut';
const STAKE = 1;
/** Each way through the network takes up to this long, so that a cut can fall before, between and after. */
const SLOWEST_MS = 5;

/** A network between client and back-end that is slow, and can be cut: what is on its way then is lost. */
async function slowNetwork(port: number) {
  const sockets = new Set<Socket>();
  const forward = (from: Socket, to: Socket) => {
    // Delays run side by side, but writes are chained, so chunks keep their order as TCP demands.
    // If one chunk draws 4 ms and the next, right behind it, 1 ms, the second still waits for the
    // first. A chunk whose target has been destroyed meanwhile is dropped, which is how data on
    // its way gets lost.
    let last = Promise.resolve();
    from.on('data', (data) => {
      const arrives = wait(Math.random() * SLOWEST_MS);
      last = last.then(() => arrives).then(() => void (to.destroyed || to.write(data)));
    });
    // When one end goes, the other goes too, so both client and back-end notice a cut. The error
    // handler is also needed because Node throws on a socket error that nobody listens to.
    from.on('close', () => to.destroy()).on('error', () => to.destroy());
    sockets.add(from);
    from.on('close', () => sockets.delete(from));
  };
  const server = createServer((client) => {
    const backEnd = connect(port);
    forward(client, backEnd);
    forward(backEnd, client);
  }).listen(0);
  await once(server, 'listening');
  return {
    port: (server.address() as { port: number }).port,
    // Destroys both halves of each connection but leaves the server listening, so that the hub can
    // connect again.
    cut: () => sockets.forEach((socket) => void socket.destroy()),
    close: () => server.close(),
  };
}

function connectOver(url: string, { onData, onDone }: { onData(text: unknown): void; onDone(): void }) {
  const socket = new WebSocket(url);
  // A ws socket throws when asked to send while it is still connecting, so such texts wait here
  // and go out in order on opening. Texts sent after it has begun to close are dropped.
  const early: string[] = [];
  let isDone = false;
  // An error is followed by a close, and close() below finishes by itself as well; the flag lets
  // onDone run just once.
  const finish = () => {
    if (isDone) return;
    isDone = true;
    onDone();
  };
  socket.on('open', () => {
    for (const text of early.splice(0)) socket.send(text);
  });
  socket.on('message', (data) => isDone || onData(String(data)));
  socket.on('close', finish).on('error', finish);
  return {
    send: (text: string) => {
      if (socket.readyState === WebSocket.CONNECTING) early.push(text);
      else if (socket.readyState === WebSocket.OPEN) socket.send(text);
    },
    // Terminating skips the closing handshake, and finish() tells the hub at once instead of when
    // the close event arrives.
    close: () => {
      socket.terminate();
      finish();
    },
  };
}

/**
 * Places the same two bets again and again, and cuts the connection at a random moment around each: some bets get through,
 * of some only the answer is lost. Every now and then the page is reloaded as well. Compares what the client says
 * with what the back-end has.
 */
export async function loseAnswers(rounds: number) {
  const sandbox = await Sandbox.start(0, { world: { seed: 3, sports: 1, live: 0, coming: 5, changes: 0 } });
  sandbox.world.freeze(true);
  // Enough for a stake in every round, so that no bet fails for want of money: 1000 rounds start
  // with 1050.
  const account = sandbox.accounts.create({ username: USERNAME, balance: rounds * STAKE + 50 });
  const network = await slowNetwork(Number(new URL(sandbox.origin).port));
  let sid = '';
  const hub = new OrbelHub({
    urls: () => [`ws://localhost:${network.port}/orbel`],
    sessionRequest: () => ({ command: 'request_session', params: {}, rid: 'CREATE_SESSION' }),
    signOfLifeRequest: () => ({ command: 'get_permissible_odds', params: {} }),
    openSession: (data) => {
      sid = String(data.sid);
      return true;
    },
    onNoSession: () => {},
    connect: connectOver,
  });
  // The sid is read when the step runs, so the proof belongs to the session opened last. Only the
  // answer to the login is handed back; the one to the proof isn't waited for.
  hub.addSessionStep((orbel) => {
    void askOrbel(orbel, validateRecaptcha(proofOf(sid)));
    const params = { username: USERNAME, password: 'sandbox' };
    return askOrbel(orbel, { command: 'login', params, rid: 'LOGIN' });
  });
  hub.boot();

  const [game] = sandbox.world.games.values();
  const price = game?.markets[0]?.events[0];
  if (!game || !price) throw new Error('There is nothing to bet on');
  const bet: BetDto = {
    betType: BetTypeEnum.single,
    selections: [
      {
        offer: null,
        selection: {
          eventId: price.id,
          eventTypeEnum: 'regular',
          gameId: 1,
          marketId: 1,
          sportId: 1,
          title: 'W1',
          marketName: '',
          price: price.price,
          newPrice: null,
          ewAllowed: false,
          isLoading: false,
          isBetBuilderEvent: false,
          betBuilderRejected: false,
          betBuilderCombinedCoefficient: null,
          marketExtraInfoModel: NO_EXTRA_INFO,
        },
      },
    ],
    systemMinCount: 1,
    eachWay: false,
    amount: STAKE,
    acceptTypeId: 0,
    oddType: 0,
    isSuperBet: false,
    funds: null,
    bonus: null,
    predefinedMultipleId: null,
    oldBet: null,
    isBetBuilder: false,
  };

  // The answer to a bet from the partner's bet builder names no bet.
  const builderBet = {
    command: 'sport_cast_create_bet',
    params: { betslip_uid: `${game.data.id}:${price.id}:${price.price}`, amount: STAKE },
    rid: 'SPORT_CAST_CREATE_BET',
  };

  // Both limits come to 15 ms, more than the two delays of up to 5 ms that a request and its
  // answer meet on the way.
  const times = { pauseMs: 5, leastMs: 3 * SLOWEST_MS, mostMs: 3 * SLOWEST_MS };
  // The keys have to match the values of outcome.result, which picks the counter to raise.
  const counts = { placed: 0, notPlaced: 0, notSent: 0, refused: 0, busy: 0, unclear: 0 };
  let placement = new BetPlacement(hub, times, () => account.profile.balance);
  let found = 0;
  let wrong = 0;
  const taken = () => {
    const list = sandbox.control.get('bets') as (params: object) => { bets: { id: number }[] };
    return list({ username: USERNAME }).bets;
  };

  for (let round = 0; round < rounds; round++) {
    while (!hub.inSession) await wait(1);
    // New bets are found by position: whatever the list holds beyond this length was added in this
    // round. That relies on the list growing at its end.
    const before = taken().length;
    let ending = round % 2 ? placement.placeBy(builderBet) : placement.place([bet]);
    let wasUnknown = false;
    const watching = placement.addListener(() => {
      wasUnknown ||= placement.placement?.state === 'unknown';
    });
    // Up to 15 ms, against at most about 10 ms of delay there and back: the cut can come before
    // the bet arrives, before its answer does, or after both.
    await wait(Math.random() * 3 * SLOWEST_MS);
    network.cut();
    if (Math.random() < 0.2) {
      placement.dispose();
      placement = new BetPlacement(hub, times, () => account.profile.balance);
      // Without an outcome here, the answer had come before the reload.
      ending = placement.outcome ?? ending;
    }
    await wait(Math.random() * SLOWEST_MS);
    hub.closeSocket();
    const outcome = await ending;
    watching();
    counts[outcome.result]++;
    const added = taken().slice(before);
    const isPlaced = outcome.result === 'placed';
    const said = isPlaced ? outcome.bets.map(({ betId }) => betId) : [];
    // A placed outcome needs exactly one new bet, any other outcome none. Ids that the client
    // names must be among the new ones; a builder bet may name none, and every() is then true for
    // the empty list. A bet added while the client says notPlaced counts as wrong.
    const isRight =
      added.length === (isPlaced ? 1 : 0) && said.every((id) => added.some((bet) => bet.id === id));
    if (!isRight) wrong++;
    // Counts bets whose fate was unknown for a while and which then turned out to be placed.
    if (wasUnknown && outcome.result === 'placed') found++;
  }

  // Stakes alone: a player who climbs to another level is given money.
  const paid = sandbox.accounts
    .movementsOf(account)
    .reduce((sum, { kind, amount }) => sum - (kind === 'Bet' ? amount : 0), 0);
  placement.dispose();
  // Closing the server only stops new connections, so the open ones are destroyed first.
  network.cut();
  network.close();
  await sandbox.stop();
  // The list of bets is still readable after the stop, as taken() calls the handler directly and
  // not over the network. With 600 bets taken at a stake of 1 and 600 paid, missing is 0; a
  // positive number means stakes paid without a bet.
  return { rounds, ...counts, found, wrong, missing: Math.round(paid - taken().length * STAKE) };
}
