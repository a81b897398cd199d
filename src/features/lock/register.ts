/*
 * Registers the provider through its import, and a login step that loads the offer on demand.
 */
import { addLoginStep } from '@/account/login_steps';
import './shared/passcode_provider';

addLoginStep('lock', async (moment) => (await import('./presentation/offer_lock')).offerLock(moment));
