/*
 * Turns the general `LimitsFormProvider` into five concrete forms: one for deposits, and one each
 * for the bets and the losses of sport and casino. A subclass only describes its subject: the
 * request that reads the limits, the one that sets them, how the form is built and which texts and
 * checks apply. Loading, saving and following changes are left to the base class. At the end the
 * classes are registered with the locator, which creates them on request.
 */
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { hasLiveChat } from '@/features/chat/shared/has_live_chat';
import { betLimitsForm, depositLimitsForm, lossLimitForm } from '@/forms/engine/definitions/limits';
import { checkDepositLimits } from '@/forms/engine/deposit_checks';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { LimitsFormProvider } from './limits_form_provider';
import {
  type BalanceType,
  getClientBetLimit,
  getClientLossLimit,
  getUserDepositLimits,
  setClientBalanceBetLimit,
  setClientBalanceLossLimit,
  setUserDepositLimits,
} from './limits_queries';
import { checkLossLimits } from './loss_checks';
import { SetUserDepositLimitSubtitle3105 } from './set_user_deposit_limit_subtitle_3105';

export class DepositLimitsProvider extends LimitsFormProvider {
  constructor(orbel: Orbel, user: UserProvider) {
    super(orbel, user, {
      get: getUserDepositLimits(),
      set: setUserDepositLimits,
      makeForm: async (limits) => depositLimitsForm(await getFormsConfig('profile_deposit_limits'), limits),
      check: checkDepositLimits,
      buttonText: 'USER.USER_PAGE.DEPOSIT_LIMITS.TAB.LIMIT.BUTTON',
      errorTitle: 'USER.USER_PAGE.DEPOSIT-LIMITS.ERROR_TITLE',
      // Without a live chat this gives `false`, and the base class then shows its general text in
      // place of the component.
      tooSoon: () => hasLiveChat() && <SetUserDepositLimitSubtitle3105 />,
    });
  }
}

/**
 * With no `check`, `errorTitle` or `tooSoon`, bets have no rule across the periods here and use
 * the base class's texts.
 */
class BetLimitsProvider extends LimitsFormProvider {
  constructor(orbel: Orbel, user: UserProvider, product: BalanceType) {
    super(orbel, user, {
      get: getClientBetLimit(product),
      set: (data) => setClientBalanceBetLimit(product, data),
      // One configuration serves both products, so the form has to be told which product it is
      // for.
      makeForm: async (limits) => betLimitsForm(await getFormsConfig('profile_bet_limits'), product, limits),
      buttonText: 'BETSLIMIT.BUTTONS.BETSLIMIT',
    });
  }
}

class LossLimitsProvider extends LimitsFormProvider {
  constructor(orbel: Orbel, user: UserProvider, product: BalanceType) {
    super(orbel, user, {
      get: getClientLossLimit(product),
      set: (data) => setClientBalanceLossLimit(product, data),
      makeForm: async (limits) => lossLimitForm(await getFormsConfig('profile_loss_limits'), limits),
      check: checkLossLimits,
      buttonText: 'LOSS_LIMIT.BUTTONS.LOSS_LIMIT',
    });
  }
}

/**
 * These add nothing, but the locator registers by class: only with a class each can the sport and
 * casino forms live side by side.
 */
export class SportBetLimitsProvider extends BetLimitsProvider {}
export class CasinoBetLimitsProvider extends BetLimitsProvider {}
export class SportLossLimitsProvider extends LossLimitsProvider {}
export class CasinoLossLimitsProvider extends LossLimitsProvider {}

locator.register(
  DepositLimitsProvider,
  () => new DepositLimitsProvider(OrbelSocket, locator.get(UserProvider)),
  'page',
);
// `as const` keeps 'sport' and 'casino' as literal types. As plain strings they wouldn't fit
// `BalanceType`.
for (const [Provider, product] of [
  [SportBetLimitsProvider, 'sport'],
  [CasinoBetLimitsProvider, 'casino'],
  [SportLossLimitsProvider, 'sport'],
  [CasinoLossLimitsProvider, 'casino'],
] as const)
  locator.register(Provider, () => new Provider(OrbelSocket, locator.get(UserProvider), product), 'page');
