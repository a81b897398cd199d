/*
 * Checks when the controller notifies its listeners, and which of stored and computed stakes it
 * returns. The tests share the session and the configuration, so their order matters.
 */
import { expect, it, vi } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { SessionUserData } from '@/core/session/session_user_data';
import { PredefinedController } from './predefined_controller';

it('tells of the quick stakes of another currency, also of the first that is known', () => {
  SessionUserData.currency = '';
  const controller = new PredefinedController();
  const heard = vi.fn();
  controller.addListener(heard);
  PartnerConfig.setFromMap({ min_bet_stakes: { EUR: 2 } });
  SessionUserData.currency = 'EUR';
  expect(heard).toHaveBeenCalledOnce();
  expect(controller.predefinedCouponModel).not.toContain('-');
});

// EUR and the least stake of 2 remain from the test above: 5 × 2 = 10, 10 × 2 = 20, and a third
// multiplier is missing. Saved texts then replace the computed ones.
it('keeps all that the player has chosen, also where the partner names fewer quick stakes', () => {
  CMSConfig.setFromMap({ sportsbook: { betslip: { favoriteStakesMultipliers: [5, 10] } } });
  const controller = new PredefinedController();
  expect(controller.predefinedCouponModel).toEqual(['10', '20', '-']);
  controller.saveCache(['5', '10', '20']);
  expect(controller.predefinedCouponModel).toEqual(['5', '10', '20']);
});
