import { MainAnalytic } from '@/core/analytic/main_analytic';
import { getRegion } from '@/core/config/get_region';
import { PartnerConfig } from '@/core/config/partner_config';
import { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { tr } from '@/core/language/tr';
import { act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { sendSmsFunction } from '@/features/login/shared/send_sms_function';
import { registrationForm } from '@/forms/engine/definitions/registration';
import { readFormDocument } from '@/forms/engine/form_document';
import { allElements } from '@/forms/engine/form_element';
import { FormElementBuilderProvider } from '@/forms/engine/form_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';

export type ResetWay = 'sms' | 'email';

const TEXTS = 'FORGOT_PASSWORD';
const SMS = 1;

interface PhoneRule {
  /** What a number has to look like behind the calling code; empty where any will do. */
  pattern: string;
  /** Stands before all of them; empty where players choose theirs. */
  callingCode: string;
}

const PHONE = getRegion<PhoneRule>(
  { pattern: '', callingCode: '' },
  { orvane: { pattern: '^7\\d{8}$', callingCode: '254' } },
);

const FIELDS = {
  email: {
    name: 'email',
    type: 'email',
    label: `${TEXTS}.INPUTS.EMAIL`,
    rules: {
      required: { value: 1, message: `${TEXTS}.EMAIL_ERRORS.VALID` },
      pattern: { value: '^[^@\\s]+@[^@\\s]+\\.[^@\\s.]{2,}$', message: `${TEXTS}.EMAIL_ERRORS.VALID` },
    },
  },
  sms: {
    name: 'phone',
    type: 'phone',
    label: `${TEXTS}.INPUTS.PHONE_NUMBER`,
    rules: {
      required: { value: 1, message: `${TEXTS}.ERRORS.INCORRECT_PHONE` },
      ...(PHONE.pattern && {
        pattern: { value: PHONE.pattern, message: `${TEXTS}.ERRORS.INCORRECT_PHONE` },
      }),
    },
    ...(PHONE.callingCode && {
      defaultValue: { defaultValue: PHONE.callingCode },
      customAttrs: { isCountryCodeEditable: false },
    }),
  },
};

/** Where the way to a new password is sent. */
export class ResetPasswordProvider extends FormElementBuilderProvider {
  readonly finalButtonText: string;
  private typed = '';

  constructor(
    private readonly orbel: Orbel,
    private readonly way: ResetWay,
  ) {
    super();
    this.finalButtonText = `${TEXTS}.${way === 'sms' ? 'SEND_SMS' : 'RESET'}_BUTTON`;
    MainAnalytic.restoreScreenView();
    this.own(this.addListener(() => this.reportTyping()));
    void this.initializeItems();
  }

  private reportTyping(): void {
    const text = String(allElements(this.items)[0]?.value ?? '');
    if (text === this.typed) return;
    this.typed = text;
    if (text) MainAnalytic[this.way === 'email' ? 'restoreEmailInput' : 'restoreSmsInput']();
  }

  protected getInitialItems = async () => registrationForm(readFormDocument([[[FIELDS[this.way]]]]), false);

  protected async performFinalAction(): Promise<void> {
    MainAnalytic[this.way === 'email' ? 'restoreEmailSendButtonClick' : 'restoreSmsSendButtonClick']();
    const { email, phone = '' } = this.getRequestData();
    const request =
      this.way === 'email'
        ? { command: 'forgot_password', params: { email }, rid: 'DROP_PASSWORD' }
        : await resetBySms(String(phone));
    if (!request) return;
    const outcome = await act(this.orbel, request);
    if (outcome.is === 'refused') MainAnalytic.restorePassError(String(outcome.code), outcome.text);
    // The address stays where it is, to be mended.
    if (outcome.is !== 'done') return void tellOutcome(outcome);
    const sent = `${TEXTS}.CHECK_${this.way.toUpperCase()}`;
    MainAnalytic.restorePassSuccess();
    this.resetRequestData();
    void MainNavigator.showAlert(tr(`${sent}_TITLE`), {
      subTitle: tr(`${sent}_SUBTITLE`),
      style: 'constructive',
    });
  }
}

/** Some partners want a code first. Without it nothing is sent. */
async function resetBySms(key: string) {
  const purpose = SmsRestrictionEnum.forgotPassword;
  const isCodeWanted =
    PartnerConfig.isConfirmationRequired(purpose, undefined) &&
    PartnerConfig.verificationChannelTypes.includes(SMS);
  const reset_code = isCodeWanted && (await sendSmsFunction(purpose, { phoneNumber: key, username: key }));
  if (isCodeWanted && !reset_code) return null;
  const params = { key, ...(reset_code && { reset_code }) };
  return { command: 'reset_password_via_sms', params, rid: 'RESET_PASSWORD_VIA_SMS' };
}
