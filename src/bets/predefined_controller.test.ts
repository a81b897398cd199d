import { expect, it, vi } from 'vitest';
import { PartnerConfig } from '@/core/config/partner_config';
import { SessionUserData } from '@/core/session/session_user_data';
import { PredefinedController } from './predefined_controller';

it('tells of the quick stakes of another currency, also of the first that is known', () => {
  SessionUserData.currency = '';
  const controller = new PredefinedController();
  const heard = vi.fn();
  controller.addListener(heard);
  PartnerConfig.setFromMap({ min_bet_stakes: { EUR: 1 } });
  SessionUserData.currency = 'EUR';
  expect(heard).toHaveBeenCalledOnce();
  expect(controller.predefinedCouponModel).not.toContain('-');
});
