/*
 * Plays scripted answers to the provider and checks that the first usable one on each limit wins,
 * so the balance stays at 50 after 80 arrives.
 */
import { expect, it } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { LimitStatusPopUpProvider } from './limit_status_pop_up_provider';

it('keeps the first word on each limit', async () => {
  const orbel = new ScriptedOrbel();
  const limits = new LimitStatusPopUpProvider(orbel);
  // Has no `details`, so it doesn't count as the first word on deposits.
  orbel.say('GET_DEPOSIT_LIMIT_FOR_POP_UP', {});
  for (const Limit of [50, 80]) orbel.say('GET_CLIENT_BALANCE_LIMIT_FOR_POP_UP', { details: { Limit } });
  // 3,590 / 60 is 59.83, which rounds to 60 minutes. The absent durations become 0.
  orbel.say('GET_SESSION_DURATION_LIMIT_FOR_POP_UP', { details: { DailyDuration: 3_590 } });
  orbel.say('GET_DEPOSIT_LIMIT_FOR_POP_UP', { details: { max_day_deposit: 20 } });
  expect(await limits.balanceLimitResult).toBe(50);
  expect(await limits.sessionLimitResult).toEqual({ daily: 60, weekly: 0, monthly: 0 });
  expect((await limits.depositLimitResult).limits).toEqual({ daily: 20 });
});
