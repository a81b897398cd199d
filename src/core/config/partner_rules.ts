import { sessionWithin } from '../orbel/new_session';
import type { Orbel } from '../orbel/orbel_hub';
import { partnerDocument } from './feature_settings';

const SESSION_MS = 15_000;

export const arePartnerRulesKnown = (): boolean => Object.keys(partnerDocument.value).length > 0;

/**
 * Waits for the partner's rules, for pages that depend on them as they open: the rules come with the first session,
 * and a link or a reload can open such a page before it. False when there is no session for long.
 */
export const partnerRulesCome = async (orbel: Orbel): Promise<boolean> =>
  arePartnerRulesKnown() || sessionWithin(orbel, SESSION_MS);
