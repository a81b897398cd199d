// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { connectWebSocket } from '@/core/orbel/mobile_web_socket';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { SessionUserData } from '@/core/session/session_user_data';
import { type JackpotRequest, JackpotSocket } from '../data/jackpot_socket';
import { JackpotsProvider } from './jackpots_provider';

/** The service: it remembers what each line was asked, and says what a test has it say. */
class Service {
  readonly lines: { sent: JackpotRequest[]; handlers: Parameters<typeof connectWebSocket>[1] }[] = [];

  /**
   * An arrow function, since it is handed over as `service.connect` and must keep its `this`. Its
   * `close` calls no handler, so a line ends for the socket only when a test calls `onDone`.
   */
  connect: typeof connectWebSocket = (_url, handlers) => {
    const line = { sent: [] as JackpotRequest[], handlers };
    this.lines.push(line);
    return { send: (text) => void line.sent.push(JSON.parse(text)), close: () => {} };
  };

  get line() {
    const line = this.lines.at(-1);
    if (!line) throw new Error('There is no line.');
    return line;
  }

  /**
   * Looks at the newest line only, so the counts start at zero again after each reconnect.
   */
  asked = (command: string) => this.line.sent.filter(({ Command }) => Command === command);

  say(message: object, { handlers } = this.line): void {
    handlers.onData(JSON.stringify(message));
  }

  /**
   * Takes the ids from what was sent, because `ask` adds a number to each. A question answered
   * before gets a second answer here, which nobody waits for and the provider ignores. Advancing
   * by 0 lets the promises behind `ask` go on before the test checks anything.
   */
  async answer(command: string, Data: unknown): Promise<void> {
    for (const { RequestId } of this.asked(command)) this.say({ RequestId, Data, Status: Data ? 1 : 0 });
    await vi.advanceTimersByTimeAsync(0);
  }

  /**
   * Pool 2 has the higher `Order`, so it is sorted to the front and `sum` reads its amount. The
   * text in the list checks that one bad entry doesn't spoil the others.
   */
  push(Id: number, CollectedAmount: unknown): void {
    const PoolGroup = { PoolList: [{ Id: 1, Order: 1 }, { Id: 2, Order: 2, CollectedAmount }, 'nonsense'] };
    this.say({ RequestId: 'SUBSCRIBE_JECKPOT', Data: { Id, Currency: SessionUserData.currency, PoolGroup } });
  }
}

let service: Service;
let provider: JackpotsProvider;
let orbel: ScriptedOrbel;

beforeEach(() => {
  vi.useFakeTimers();
  // Set before the provider exists, so that it doesn't hear this as a change. Without a currency
  // it would ask for no list at all.
  SessionUserData.currency = 'EUR';
  service = new Service();
  orbel = new ScriptedOrbel();
  provider = new JackpotsProvider(new JackpotSocket(orbel, () => 'ws://jackpots', service.connect));
});
afterEach(() => {
  provider.dispose();
  vi.useRealTimers();
});

const sum = (key: string) => provider.find(key)?.pools[0]?.collectedAmount;

it('asks once for what several places show, and takes the last word, also when it is less', async () => {
  provider.want('casino');
  provider.want('casino');
  provider.want('betting');
  await service.answer('getjackpots', [7]);
  // Three questions have named jackpot 7, two for the casino and one for betting, yet the line
  // carries one subscription. Until a sum arrives the list has its keys but nothing to show, so it
  // still counts as loading.
  expect(service.asked('subscribe')).toHaveLength(1);
  expect([provider.of('casino'), provider.statusOf('casino')]).toEqual([[], 'loading']);

  service.push(7, '10.5');
  expect([sum('7'), provider.statusOf('casino')]).toEqual([10.5, 'loaded']);
  const heard = vi.fn();
  provider.addListener(heard);
  // Jackpot 7 is known by now, so the first of these starts the step of 2_000 ms and the second
  // joins it: one call for both, and 3 replaces 12.
  service.push(7, 12);
  service.push(7, 3);
  expect(heard).not.toHaveBeenCalled();
  vi.advanceTimersByTime(2_000);
  expect([heard.mock.calls.length, sum('7')]).toEqual([1, 3]);
});

it('keeps the sums over a lost line, which comes back by itself; a late end of the old one ends nothing', async () => {
  const release = provider.want('casino');
  await service.answer('getjackpots', [7]);
  service.push(7, 10);
  const old = service.line;
  old.handlers.onDone();
  expect(sum('7')).toBe(10);
  vi.advanceTimersByTime(4_500);
  // The first pause is over by now. The new line has been asked for the list once, without any
  // view doing anything.
  expect([service.lines.length, service.asked('getjackpots').length]).toEqual([2, 1]);
  old.handlers.onDone();
  // This has no pools, so it would wipe out the sum of 10 if the socket still listened to the old
  // line.
  service.say({ RequestId: 'SUBSCRIBE_JECKPOT', Data: { Id: 7 } }, old);
  await service.answer('getjackpots', [7]);
  expect([service.asked('subscribe').length, sum('7')]).toEqual([1, 10]);

  // The back-end's line has noticed that the network is another one.
  vi.advanceTimersByTime(6_000);
  // The line has been silent for 6_000 ms, more than the 5_000 it is allowed, so the new session
  // replaces it although it never ended.
  orbel.reconnect();
  expect(service.lines).toHaveLength(3);

  // After some failures the pauses are long. A new session of the back-end's line tells that the network is back.
  for (let tries = 0; tries < 5; tries++) {
    // No line says anything here, and only a received message resets the pauses, so they grow with
    // each loss.
    service.line.handlers.onDone();
    vi.advanceTimersByTime(90_000);
  }
  service.line.handlers.onDone();
  const { length } = service.lines;
  orbel.reconnect();
  expect(service.lines).toHaveLength(length + 1);

  release();
  // Nobody holds the line any more, so it closes after its rest of 10_000 ms. Neither its end nor
  // another minute may open a new one.
  vi.advanceTimersByTime(10_000);
  service.line.handlers.onDone();
  vi.advanceTimersByTime(60_000);
  expect(service.lines).toHaveLength(length + 1);
});

it('asks again in another currency, and shows no sum of the old one', async () => {
  const release = provider.want('casino');
  await service.answer('getjackpots', [7]);
  service.push(7, 10);
  const jackpot = provider.find('7');
  // Asks twice, as a view does that draws again; the second call finds the jackpot already
  // described and sends nothing.
  for (let draw = 0; jackpot && draw < 2; draw++) provider.getJackpotPoolMetaData(jackpot);
  expect(service.asked('getjackpotpoolmetadata')).toHaveLength(1);
  await service.answer('getjackpotpoolmetadata', [{ Id: 2, MinBetAmount: 1 }]);
  expect([provider.minBetOf('7', 2), provider.minBetOf('7', 1)]).toEqual([1, null]);
  // An outside provider numbers its pools as it likes.
  expect(provider.minBetOf('external 7', 2)).toBeNull();

  // Drops sums and minimum bets, then renews the line at once. The new line is asked for the list
  // and for the pools again, both in USD.
  SessionUserData.currency = 'USD';
  await vi.advanceTimersByTimeAsync(0);
  expect([sum('7'), provider.minBetOf('7', 2), provider.statusOf('casino')]).toEqual([
    undefined,
    null,
    'loading',
  ]);
  const asked = [...service.asked('getjackpots'), ...service.asked('getjackpotpoolmetadata')];
  expect(asked.map(({ Data }) => Data.Currency)).toEqual(['USD', 'USD']);
  await service.answer('getjackpots', [7]);
  service.push(7, 10);

  // A lost line doesn't wait for the end of its pause.
  const { length } = service.lines;
  service.line.handlers.onDone();
  SessionUserData.currency = 'GBP';
  // With no line open the list first falls back to idle; the renewed line then asks for it, which
  // makes it loading before the setter returns.
  expect([service.lines.length, provider.statusOf('casino')]).toEqual([length + 1, 'loading']);

  // The same holds when nobody has looked for so long that the line is closed.
  release();
  await vi.advanceTimersByTimeAsync(60_000);
  // Without a holder `renew` opens nothing, so the change only sets the list to idle. The next
  // `want` opens the line and asks.
  SessionUserData.currency = 'EUR';
  provider.want('casino');
  expect(provider.statusOf('casino')).not.toBe('loaded');
});

it('knows those of outside providers by the name that their subscription gives back', async () => {
  provider.want('external');
  const PoolGroup = { PoolList: [{ Id: 1, CollectedAmount: 5 }] };
  const one = { JackPotId: '7', ProviderName: 'Old Harbour', Kind: 'OLDHAR', PoolGroup };
  await service.answer('externaljackpotlist', [one, null]);
  // The null entry is left out of the subscription. The update below brings neither name nor kind,
  // so both must come from the model kept under `external 7`.
  expect(service.asked('subscribetoexternaljackpot')[0]?.Data.JackPotId).toEqual(['7']);
  const news = { UuuId: '7', PoolGroup: { PoolList: [{ Id: 1, CollectedAmount: 6 }] } };
  service.say({ RequestId: 'SUBSCRIBE_EXTERNAL_JECKPOT', Data: news });
  expect(provider.of('external')).toMatchObject([{ name: 'Old Harbour', kind: 'OLDHAR' }]);
  expect(sum('external 7')).toBe(6);

  // Both numbers are the same, so one question is sent. Its answer 7 matches none of the partner's
  // own models, and `of` then finds `external 7`.
  provider.want('game 1 1');
  await service.answer('jackpotbygame', [7]);
  expect(provider.of('game 1 1')).toEqual(provider.of('external'));
});

it('tells a refused list, and one that stays silent, from an empty one', async () => {
  provider.want('casino');
  provider.want('sport');
  const [casino, sport] = service.asked('getjackpots');
  // Ends as null, which makes an error when there is nothing to show; the empty list below is an
  // answer and counts as loaded.
  service.say({ RequestId: casino?.RequestId, Status: 0 });
  service.say({ RequestId: sport?.RequestId, Data: [] });
  await vi.advanceTimersByTimeAsync(0);
  expect([provider.statusOf('casino'), provider.statusOf('sport')]).toEqual(['error', 'loaded']);
  provider.want('liveCasino');
  // After 10_000 ms without an answer `ask` gives null, the same as for a refusal.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(provider.statusOf('liveCasino')).toBe('error');

  // The list is asked for again by itself: the page shows no grey places meanwhile. After a tap on "Try again" it
  // does.
  service.line.handlers.onDone();
  await vi.advanceTimersByTimeAsync(4_500);
  // All three lists are asked for on the new line, but only an idle list turns to loading, so the
  // error stays. `retry` changes it to loading itself before it renews the line.
  expect([service.asked('getjackpots').length, provider.statusOf('casino')]).toEqual([3, 'error']);
  provider.retry();
  expect(provider.statusOf('casino')).toBe('loading');
});
