/*
 * Checks that a claim sends nothing when noteBonuses fails before the request.
 */
import { expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { BenefitClaims } from './benefit_claims';

// The rejection is what a lost chunk of code looks like to claim, which catches it and reports
// 'notSent'.
vi.mock('@/features/bonuses/shared/refresh_bonuses', () => ({
  noteBonuses: () => Promise.reject(new Error('the code has not come')),
}));

it('says that nothing has been activated when the code for it does not come', async () => {
  const orbel = new ScriptedOrbel();
  const claims = new BenefitClaims(orbel);
  // Compares the outcome, the busy mark, which has to be gone again, and the list of sent
  // requests.
  expect([await claims.claim(1), claims.isBusy(1), orbel.sent]).toEqual([{ is: 'notSent' }, false, []]);
});
