import { CurrenciesConfig } from '@/core/config/currencies_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { tr } from '@/core/language/tr';
import { toMoney } from '@/values/money';
import { ValueFailure, ValueObject } from '@/values/value_object';

/** What the player typed, and what its check said. */
export class IBetInputValue extends ValueObject<string> {
  /** 0 when the text is no number. */
  get convertedDouble(): number {
    const number = Number(this.getAny);
    return Number.isFinite(number) ? number : 0;
  }
}

export type InputTypeEnum = 'betAmountInput' | 'quickBetAmountInput' | 'counterOfferInput';

/** The field of a stake or of a counter offer. */
export interface InputParameterModel {
  inputType: InputTypeEnum;
  visible: boolean;
  /** Null while nothing has been typed. */
  value: IBetInputValue | null;
  maxValueLoading: boolean;
  counterOfferEnabled: boolean;
}

export const initialInput = (inputType: InputTypeEnum): InputParameterModel => ({
  inputType,
  visible: inputType === 'betAmountInput',
  value: null,
  maxValueLoading: false,
  counterOfferEnabled: false,
});

/** The least total stake of a counter offer, in the player's currency. */
export const minimumOffer = (): number =>
  CurrenciesConfig.convertToSessionCurrency(PartnerConfig.minimumOfferCount, {
    fromCurrency: PartnerConfig.currency,
  });

/** `isBetEditing`: the stake is added to that of a placed bet. */
export function inputHint(
  { inputType, counterOfferEnabled }: InputParameterModel,
  isBetEditing = false,
): string {
  if (inputType === 'counterOfferInput') return tr('COUNTER_OFFER.TEXT_FIELD.HINT');
  if (isBetEditing) return tr('ADDITIONAL_AMOUNT_FIELD.HINT');
  const least = counterOfferEnabled ? minimumOffer() : PartnerConfig.minBetStakes;
  return tr('BET_INPUT_FIELD.HINT', { min_amount: toMoney(least) });
}

export const inputError = ({ value }: InputParameterModel): string | null =>
  value?.value instanceof ValueFailure ? value.value.message : null;
