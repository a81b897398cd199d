/*
 * Adds to the shared flow of `PaymentMethodProvider` what is particular to a deposit: its fields,
 * its limits and the request that goes out.
 */
import type { JsonMap } from '@/core/json';
import type { OrbelRequest } from '@/core/orbel/queries';
import type { FormLimits } from '../form/payment_make_method_controller';
import { PaymentMethodProvider } from '../payments/payment_method_provider';
import { getInfoByCurrency } from '../shared/payment_system';
import { offerBonus } from './available_bonus';

/** A deposit by one payment system. */
export class DepositProvider extends PaymentMethodProvider {
  readonly type = 'deposit';
  /**
   * Runs right after the base constructor, so `system` must have been set there.
   */
  protected readonly isSaveable = this.system.depositSaveable;
  protected readonly ownFields = this.system.depositFormFields;

  protected limits(): FormLimits {
    const { minDeposit, maxDeposit } = getInfoByCurrency(this.system);
    // No ceiling: the payment system's own limits bound a deposit, not the balance.
    return { min: minDeposit, max: maxDeposit, ceiling: null };
  }

  /**
   * Null means that nothing is to be sent, as when `offerBonus` says no.
   */
  protected async request(
    amount: string,
    details: JsonMap,
    isInFront: () => boolean,
  ): Promise<OrbelRequest | null> {
    // Before a second form the player has already answered the question about a bonus.
    if (this.formNumber === 1 && !(await offerBonus(this.deps.orbel, isInFront))) return null;
    const payer = { ...details, isAmountHidden: false };
    return {
      command: 'deposit_v2',
      params: { amount, service: this.system.paymentId, payer },
      rid: 'GET_DEPOSIT_URL',
    };
  }
}
