// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { Channel, SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { type CodeReceiver, CodeRequest } from './code_request';

/**
 * Shared by the tests of this file, so they look at the last request or compare lengths, and never
 * expect a full list.
 */
const orbel = new ScriptedOrbel();
let request: CodeRequest;

function begin(purpose: SmsRestrictionEnum, receiver: CodeReceiver): CodeRequest {
  request = new CodeRequest(orbel, purpose, receiver);
  return request;
}

beforeEach(() => {
  vi.useFakeTimers();
  // These 60 seconds are where the countdowns below start.
  PartnerConfig.setFromMap({ verificaition_channel_types: [1, 2], sms_code_active_period: 60 });
});
// The end of a countdown outlives its request. Left in the store, it would make a later ask for
// the same purpose and addresses return null.
afterEach(() => {
  request.dispose();
  localStorage.clear();
  vi.useRealTimers();
});

// Registration is one of the purposes in WITH_ADDRESS, so the address goes out under the key of
// its channel. Login is not: there the back-end gets a login, for which the email comes before the
// username, even by SMS.
it.each([
  ['registration', Channel.sms, { phone_number: '49151' }],
  ['registration', Channel.email, { email: 'a@example.com' }],
  ['login', Channel.sms, { login: 'a@example.com' }],
  ['login', Channel.email, { login: 'a@example.com' }],
] as const)('sends a code for %s by channel %i to %j', (purpose, channel, to) => {
  const receiver = { phoneNumber: '49151', email: 'a@example.com', username: 'anna' };
  void begin(SmsRestrictionEnum[purpose], receiver).ask(channel);
  const { params } = orbel.sent.at(-1) ?? {};
  expect(params).toEqual({ action_type: SmsRestrictionEnum[purpose], channel_type: channel, ...to });
});

it('counts down from a code that was sent, not from one that was refused, also for the next who looks', async () => {
  const receiver = { phoneNumber: '49151', username: 'anna' };
  const refused = begin(SmsRestrictionEnum.login, receiver).ask(Channel.sms);
  orbel.answer('ASKING_FOR_SMS', {}, 2534);
  // The profile, to which the back-end's own text leads, is out of reach before a login.
  expect(await refused).toMatchObject({ is: 'refused', text: 'SMS.NO_NUMBER' });
  // A refusal stores no end, so the same request can ask again at once.
  expect(request.remaining).toBeLessThan(1);

  const sent = request.ask(Channel.sms);
  orbel.answer('ASKING_FOR_SMS');
  expect([(await sent)?.is, request.remaining]).toEqual(['done', 60]);
  request.dispose();
  // 20.5 of 60 seconds leave 39.5, which are rounded up to 40. The new request finds them because
  // its key is made of the same purpose and addresses; another phone number makes another key.
  vi.advanceTimersByTime(20_500);
  expect(begin(SmsRestrictionEnum.login, receiver).remaining).toBe(40);
  expect(begin(SmsRestrictionEnum.login, { ...receiver, phoneNumber: '49152' }).remaining).toBeLessThan(1);
  // Begun anew, as the line above has left `request` with the other number, for which no countdown
  // runs.
  begin(SmsRestrictionEnum.login, receiver);
  const { length } = orbel.sent;
  await request.ask(Channel.sms);
  expect(orbel.sent).toHaveLength(length);
});

it('takes no name for a phone number where a login goes on only with a new password', async () => {
  const name = '10023456';
  // The same text as phone number and email marks a receiver of whom only the name is known. This
  // purpose isn't in BEFORE_LOGIN, so that alone leads to the text expected here.
  const asked = begin(SmsRestrictionEnum.passwordChange, { phoneNumber: name, email: name, username: name });
  const refused = asked.ask(Channel.sms);
  orbel.answer('ASKING_FOR_SMS', {}, 2534);
  expect(await refused).toMatchObject({ text: 'SMS.NO_NUMBER' });
  expect(asked.shownAddressOf(Channel.sms)).toBe('');
});

it('tells those who look that the time is over, though the phone has slept through its end', async () => {
  const sent = begin(SmsRestrictionEnum.login, { phoneNumber: '49153' }).ask(Channel.sms);
  orbel.answer('ASKING_FOR_SMS');
  await sent;
  vi.advanceTimersByTime(5_000);
  // Moves the clock without firing timers, as sleep does. The next tick comes a second later and
  // must still notify, with the remaining time held at 0.
  vi.setSystemTime(Date.now() + 3_600_000);
  const seen: number[] = [];
  request.addListener(() => seen.push(request.remaining));
  vi.advanceTimersByTime(1_000);
  expect(seen).toEqual([0]);
});

it('has nothing to say of a code that was there before the answer, and has been used', async () => {
  const asked = begin(SmsRestrictionEnum.withdraw, { phoneNumber: '49154' }).ask(Channel.sms);
  // Disposed of before the connection is lost, so ask gives null in place of an outcome.
  request.dispose();
  orbel.reconnect();
  expect(await asked).toBeNull();
});
