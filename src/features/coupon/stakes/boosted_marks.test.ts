/*
 * Checks that BoostedMarks picks up the partner's setting when it arrives after construction, and
 * then answers from the loaded selections.
 */
import { expect, it } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { locator } from '@/core/locator';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { BoostedSelectionsProvider } from '@/line/boosted_selections_provider';
import { loadingSelection } from '../domain/bet_event_details';
import { BoostedMarks } from './boosted_marks';

it('learns also later that raised odds are left out of bonuses', async () => {
  const orbel = new ScriptedOrbel({ get_boosted_selections: { details: { 7: [{ Id: 1 }] } } });
  const boosted = new BoostedSelectionsProvider(orbel);
  locator.register(BoostedSelectionsProvider, () => boosted, 'client');
  const marks = new BoostedMarks();
  const selection = (eventId: number) =>
    loadingSelection({ eventId, gameId: 7, eventTypeEnum: 'regular', price: 2 });
  // The setting is still off, so the default function answers false without the provider.
  expect(marks.isBoosted?.(selection(1))).toBe(false);
  PartnerConfig.setFromMap({ exclude_boosted_selections_from_bonuses: 'true' });
  await boosted.load();
  // With a marketId the question goes by selection: only Id 1 is listed under game 7.
  expect([1, 2].map((id) => marks.isBoosted?.({ ...selection(id), marketId: 5 }))).toEqual([true, false]);
});
