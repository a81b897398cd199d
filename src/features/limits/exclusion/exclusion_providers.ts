/*
 * Sets up the ways of shutting oneself out as data for one shared form provider. Each has an empty
 * subclass that serves as its key in the locator, and an `Exclusion` that names its document,
 * texts and way of logging out. Loading the module runs the registrations, while a provider is
 * built only when its factory is called. What differs in behaviour follows from the optional
 * fields that an entry sets or leaves out.
 */
import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { TimeModel } from '@/core/time/time_model';
import { readFormDocument } from '@/forms/engine/form_document';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { LimitsEdition, LimitsRules } from '../settings';
import { type Exclusion, ExclusionFormProvider } from './exclusion_form_provider';
import { ExcType } from './exclusion_queries';

/**
 * A function, so that the setting is read when the form builds its items and not when this module
 * loads.
 */
const isPasswordAsked = () => LimitsRules.requirePasswordForSelfExclusion;
const required = { required: { value: 1, message: 'FORM.ERROR.REQUIRED' } };

const TIME_OUT = 'USER.USER_PAGE.TIME_OUT.MODAL';
const EXCLUSION = 'USER.USER_PAGE.SELF_EXCLUSION.MODAL';
const CLOSURE = 'USER.USER_PAGE.ACCOUNT_CLOSURE';
const BLOCK = 'USER.USER_PAGE.BETTING_BLOCK';

/** The form of a betting block. It has no document of its own, since the partner's edition names the lengths. */
const bettingBlockDocument = async () =>
  readFormDocument([
    [
      [
        {
          type: 'radio',
          name: 'minutes',
          label: 'LIMITS.BLOCK_LENGTH',
          rules: required,
          options: LimitsEdition.bettingBlock.map((time) => ({ value: TimeModel.minutes(time) })),
        },
      ],
      [{ type: 'password', name: 'password', label: `${BLOCK}.PASSWORD.TITLE`, rules: required }],
    ],
  ]);

/**
 * Turns the minutes of a radio option back into the length they were made from, by converting each
 * configured length again. With no match the result is an empty string, which `??` in the form
 * provider would still prefer to the option's own label.
 */
const blockLengthText = (minutes: number) => {
  const time = LimitsEdition.bettingBlock.find((one) => TimeModel.minutes(one) === minutes);
  return time ? TimeModel.text(time) : '';
};

/**
 * The subclasses add nothing, but each must stay a class of its own: `enter` registers by class,
 * and the pages ask for their form by it.
 */
export class TimeOutFormBuilderProvider extends ExclusionFormProvider {}
export class SelfExclusionFormsProvider extends ExclusionFormProvider {}
export class AccountClosureFormsProvider extends ExclusionFormProvider {}
export class BettingBlockProvider extends ExclusionFormProvider {}

const enter = (Provider: typeof ExclusionFormProvider, exclusion: Exclusion) =>
  locator.register(Provider, () => new Provider(OrbelSocket, locator.get(UserProvider), exclusion), 'page');

enter(TimeOutFormBuilderProvider, {
  excType: ExcType.timeOut,
  getDocument: () => getFormsConfig('profile_time_out'),
  buttonText: 'TIME_OUT.BUTTONS.SAVE',
  question: {
    title: `${TIME_OUT}.DESCRIPTION`,
    yes: `${TIME_OUT}.BUTTON.CONFIRM`,
    no: `${TIME_OUT}.BUTTON.CANCEL`,
  },
  money: 'LIMITS.MONEY_WAITS',
  logout: 'timeOut',
  hasPassword: isPasswordAsked,
  isConfirmed: true,
});
// Without `money`, a limited length brings no word on money into the question. An endless one
// still does, since `logout` is set and `moneyKey` then picks 'LIMITS.MONEY_LOST'.
enter(SelfExclusionFormsProvider, {
  excType: ExcType.selfExclusion,
  getDocument: () => getFormsConfig('profile_self_exclusion'),
  buttonText: 'TIME_OUT.BUTTONS.SAVE',
  question: { title: `${EXCLUSION}.DESCRIPTION`, yes: `${EXCLUSION}.YES`, no: `${EXCLUSION}.NO` },
  end: 'LIMITS.EXCLUSION_ENDS',
  logout: 'exclusion',
  hasPassword: isPasswordAsked,
});
// `money` is named outright because a form that sends no length counts as 0 minutes, which never
// reaches the endless length at which `moneyKey` would choose that text itself.
enter(AccountClosureFormsProvider, {
  excType: ExcType.accountClosure,
  getDocument: () => getFormsConfig('account_closure'),
  buttonText: `${CLOSURE}.BUTTON`,
  question: { title: `${CLOSURE}.MODAL.DESCRIPTION`, yes: `${CLOSURE}.MODAL.YES`, no: `${CLOSURE}.MODAL.NO` },
  money: 'LIMITS.MONEY_LOST',
  logout: 'closure',
  hasPassword: () => false,
});
// Has no `logout`, so the player stays logged in: success ends in an alert instead of a logout,
// and after a lost answer `isExcluded` gives null without asking the back-end.
enter(BettingBlockProvider, {
  excType: ExcType.bettingBlock,
  getDocument: bettingBlockDocument,
  lengthText: blockLengthText,
  buttonText: `${BLOCK}.OK_BUTTON`,
  question: {
    title: `${BLOCK}.MODAL.TITLE`,
    subTitle: `${BLOCK}.MODAL.DESCRIPTION`,
    yes: `${BLOCK}.MODAL.BUTTON.CONFIRM`,
    no: `${BLOCK}.MODAL.BUTTON.CANCEL`,
  },
  // "At least": an earlier block may last longer.
  end: 'LIMITS.BLOCK_ENDS',
  hasPassword: isPasswordAsked,
});
