/*
 * Builds a form with a single field, an e-mail address or a phone number depending on the way
 * given to the constructor, and sends what was typed to the back-end. An e-mail address goes out
 * as one command, while a number first passes through `confirmByCode`, which may supply a code for
 * the command. Both paths end in the same handling of the outcome in `performFinalAction`. Typing,
 * sending, refusal and success are reported to analytics along the way.
 */
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { getRegion } from '@/core/config/get_region';
import { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { leftToRight, tr } from '@/core/language/tr';
import { type ActOutcome, act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { confirmByCode } from '@/features/login/shared/confirm_by_code';
import type { ResetWay } from '@/features/login/shared/reset_ways';
import { registrationForm } from '@/forms/engine/definitions/registration';
import { readFormDocument } from '@/forms/engine/form_document';
import { allElements, type FormData } from '@/forms/engine/form_element';
import { FormElementBuilderProvider } from '@/forms/engine/form_provider';
import { noteWhereabouts } from '@/navigation/still_here';
import { tellDone, tellOutcome } from '@/navigation/tell_outcome';
import { phoneText } from '@/values/phone_number';

const TEXTS = 'FORGOT_PASSWORD';

interface PhoneRule {
  /** What a number has to look like behind the calling code; empty where any will do. */
  pattern: string;
  /** The calling code of all numbers; empty where players choose theirs. */
  callingCode: string;
}

/**
 * The first object holds the defaults, the second what differs by region. The pattern for `orvane`
 * accepts nine digits that begin with 1 or 7: 712345678 passes, 0712345678 doesn't.
 */
const PHONE = getRegion<PhoneRule>(
  { pattern: '', callingCode: '' },
  { orvane: { pattern: '^[17]\\d{8}$', callingCode: '254' } },
);

/**
 * The keys are the values of `ResetWay`, and the names `email` and `phone` are those that
 * `performFinalAction` reads from the form's data. Where a rule of `PHONE` is empty, spreading the
 * empty string adds no property, so the field gets no pattern or no fixed calling code.
 */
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

/** Asks for the address or number to which the way to a new password is sent. */
export class ResetPasswordProvider extends FormElementBuilderProvider {
  readonly finalButtonText: string;
  /**
   * The text last seen by `reportTyping`.
   */
  private typed = '';

  constructor(
    orbel: Orbel,
    private readonly way: ResetWay,
  ) {
    super(orbel);
    this.finalButtonText = `${TEXTS}.${way === 'sms' ? 'SEND_SMS' : 'RESET'}_BUTTON`;
    // The name contains the way, so that a kept phone number doesn't turn up in the form for
    // e-mail addresses.
    this.outliveReloads(`reset_by_${way}`);
    MainAnalytic.restoreScreenView();
    this.own(this.addListener(() => this.reportTyping()));
    void this.initializeItems();
  }

  /**
   * Listeners also hear of changes other than typing, so the text is compared with the last one.
   * Emptying the field is remembered but not reported.
   */
  private reportTyping(): void {
    const text = String(allElements(this.items)[0]?.value ?? '');
    if (text === this.typed) return;
    this.typed = text;
    if (text) MainAnalytic[this.way === 'email' ? 'restoreEmailInput' : 'restoreSmsInput']();
  }

  protected getInitialItems = async () => registrationForm(readFormDocument([[[FIELDS[this.way]]]]), false);

  protected async performFinalAction({ email = '', phone = '' }: FormData): Promise<void> {
    // Taken before the request, because the player may move to another page while it runs; the
    // result is asked for only once the answer is there.
    const isStillHere = noteWhereabouts();
    MainAnalytic[this.way === 'email' ? 'restoreEmailSendButtonClick' : 'restoreSmsSendButtonClick']();
    const outcome =
      this.way === 'email'
        ? await act(this.orbel, { command: 'forgot_password', params: { email }, rid: 'DROP_PASSWORD' })
        : await this.resetBySms(String(phone));
    // Null comes from the way by text message and ends the action without a word to the player.
    if (!outcome) return;
    // A refusal is reported here and still goes on to `tellOutcome` below.
    if (outcome.is === 'refused') MainAnalytic.restorePassError(String(outcome.code), outcome.text);
    // The address stays in the form, so that the player can correct it.
    if (outcome.is !== 'done') return void tellOutcome(outcome);
    // For `sms` this gives `FORGOT_PASSWORD.CHECK_SMS`, to which `_TITLE` and `_SUBTITLE` are
    // added.
    const sent = `${TEXTS}.CHECK_${this.way.toUpperCase()}`;
    MainAnalytic.restorePassSuccess();
    this.resetRequestData();
    // Many back-ends don't say that they know no such account. Then a mistyped address shows only here.
    const address = this.way === 'email' ? String(email) : phoneText(String(phone));
    void tellDone(isStillHere(), tr(`${sent}_TITLE`), {
      subTitle: `${leftToRight(address)}\n${tr(`${sent}_SUBTITLE`)}`,
      style: 'constructive',
    });
  }

  /** Some partners want a code first. */
  private resetBySms(key: string): Promise<ActOutcome | null> {
    // The number serves as phone and as username alike.
    const receiver = { phone: key, email: '', username: key };
    // The code arrives as `confirmation_code` but is sent as `reset_code`. Where it is empty, the
    // parameter is left out altogether.
    return confirmByCode(SmsRestrictionEnum.forgotPassword, receiver, ({ confirmation_code: reset_code }) =>
      act(this.orbel, {
        command: 'reset_password_via_sms',
        params: { key, ...(reset_code && { reset_code }) },
        rid: 'RESET_PASSWORD_VIA_SMS',
      }),
    );
  }
}
