// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { BonusRequestsProvider, BonusSource } from './bonus_requests_provider';

it.each([
  { arrived: true, is: 'done' },
  { arrived: false, is: 'notSent' },
])('asks for a bonus once, and looks a lost answer up: $is', async ({ arrived, is }) => {
  let details = [{ Id: 1, State: 2, BonusSource: 2 }];
  // Reads `details` anew at each request, so assigning the variable later changes what the next
  // answer holds.
  const orbel = new ScriptedOrbel({ get_client_bonus_requests: () => ({ details }) });
  const requests = new BonusRequestsProvider(orbel, () => {});
  const day = new Date(2030, 7, 12);
  await requests.setDateRange({ start: day, end: day });
  await requests.bonusRequests.load();
  // The request names the days in milliseconds, to the end of the last one.
  const { from_date, to_date } = orbel.asked('get_client_bonus_requests').at(-1)?.params ?? {};
  // A day has 86,400 seconds; the range ends one second earlier, at 86,399, times 1000.
  expect([from_date, Number(to_date) - Number(from_date)]).toEqual([day.getTime(), 86_399_000]);

  // Not awaited, since the connection has to break while the answer is still outstanding.
  const ending = requests.createClientBonusRequest(BonusSource.sport);
  await expect.poll(() => orbel.asked('create_client_bonus_request').length).toBe(1);
  // Id 2 is not among the ids known before sending, which proves that the request has arrived.
  if (arrived) details = [{ Id: 2, State: 0, BonusSource: 1 }, ...details];
  orbel.reconnect();
  expect(await ending).toMatchObject({ is });
  // One entry in the list: the request was not sent again after the reconnection.
  expect(orbel.asked('create_client_bonus_request')).toMatchObject([{ params: { bonus_source: 1 } }]);
  requests.dispose();
});
