/*
 * Follows one `PaymentServices` through a late session, a first deposit and a change of wallet,
 * counting the systems it offers each way. The steps share one user, whose record is swapped and
 * announced, so their order matters. The last step reads `balancesOf` directly.
 */
import { afterAll, expect, it } from 'vitest';
import { readUser } from '@/account/user_model';
import { Config } from '@/core/config/config';
import { PartnerConfig } from '@/core/config/partner_config';
import type { JsonMap } from '@/core/json';
import { ChangeNotifier } from '@/core/notifier';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { pause } from '@/values/pause';
import { PaymentConfig } from './payment_config';
import { balancesOf, PaymentServices } from './payment_services';
import { readPaymentSystems } from './payment_system';

// Partner settings outlive the test that sets them, so they are emptied at the end.
afterAll(() => PartnerConfig.setFromMap({}));

it('knows what opens to a player with their first deposit, and lets no money into a wallet that has ended, or a balance that no payment is for', async () => {
  const user = Object.assign(new ChangeNotifier(), { userModel: readUser({ id: 1, deposit_count: 0 }) });
  const orbel = new ScriptedOrbel({
    payment_services_v2: () => ({ deposit: [5, 6], withdraw: user.userModel.depositCount ? [5] : [] }),
  });
  // The service starts to load in its constructor, so the session must be closed before that for
  // the wait to be tested.
  orbel.inSession = false;
  const catalogue = new PaymentConfig(orbel, () => '', readPaymentSystems);
  const data = readPaymentSystems([{ paymentId: 5 }, { paymentId: 6, depositProducts: ['casino'] }]);
  // Counts as loaded, so `want()` doesn't ask for the catalogue, for which the script has no
  // answer.
  Object.assign(catalogue, { data, status: 'loaded' });
  const services = new PaymentServices(orbel, user, catalogue);
  const answered = services.untilAnswered();
  orbel.inSession = true;
  orbel.reconnect();
  await answered;
  expect(services.status).toBe('loaded');
  const known = async (record: JsonMap) => {
    user.userModel = readUser(record);
    user.notifyListeners();
    await pause(0);
    return [services.systemsFor('deposit').length, services.systemsFor('withdrawal').length];
  };
  // System 6 is allowed but serves only the casino, which no payment is for here: `pick` leaves
  // one of two.
  expect(await known({ id: 1, deposit_count: 0 })).toEqual([1, 0]);
  // The changed deposit count makes the service ask again, and the script now allows system 5 for
  // withdrawals.
  expect(await known({ id: 1, deposit_count: 1 })).toEqual([1, 1]);
  const pounds = { id: 2, deposit_count: 1, owner_id: 1, currency: 'GBP' };
  // An ended wallet stops deposits only; what is in it can still be withdrawn.
  expect(await known(pounds)).toEqual([0, 1]);
  PartnerConfig.setFromMap({ supports_child_client: true, mult_wallet_currencies: ['GBP'] });
  expect(await known(pounds)).toEqual([1, 1]);

  // Without sports, a payment system that serves the casino alone is a way to pay.
  Config.updateConfig({ sport: { enabled: false } });
  expect(data.map((system) => balancesOf(system, 'deposit')[0])).toEqual(['sport', 'casino']);
  Config.updateConfig({});
});
