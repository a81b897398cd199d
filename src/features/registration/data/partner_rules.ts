import { partnerDocument } from '@/core/config/feature_settings';
import { sessionWithin } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';

const SESSION_MS = 15_000;

export const arePartnerRulesKnown = (): boolean => Object.keys(partnerDocument.value).length > 0;

/** In which currencies players can join comes with the first session, and a link can open the form before that. */
export async function waitForPartnerRules(orbel: Orbel): Promise<void> {
  if (arePartnerRulesKnown() || (await sessionWithin(orbel, SESSION_MS))) return;
  throw new Error('There is no session.');
}
