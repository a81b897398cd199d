/** What a partner may let players confirm by SMS. */
export const SmsRestrictionEnum = {
  registration: 1,
  login: 2,
  passwordChange: 3,
  personalDataUpdate: 4,
  reset: 5,
  forgotPassword: 6,
  withdraw: 13,
  optional: 17,
  emailVerification: 20,
  twoFactorAuthentication: 24,
  promoCode: 28,
  customRestrictionConfirmationChange: 29,
  withdrawalPayment: 31,
} as const;
export type SmsRestrictionEnum = (typeof SmsRestrictionEnum)[keyof typeof SmsRestrictionEnum];

export const smsRestrictionNameKeys: Readonly<Record<SmsRestrictionEnum, string>> = {
  1: 'SMS_CONFIRMATION_FOR_REGISTRATION',
  2: 'SMS_CONFIRMATION_FOR_LOGIN',
  3: 'SMS_CONFIRMATION_FOR_PASSWORD_CHANGE',
  4: 'SMS_CONFIRMATION_FOR_PERSONAL_DATA_UPDATE',
  5: 'SMS_CONFIRMATION_FOR_RESET',
  6: 'SMS_CONFIRMATION_FOR_FORGOT_PASSWORD',
  13: 'SMS_CONFIRMATION_FOR_WITHDRAW',
  17: 'SMS_CONFIRMATION_FOR_OPTIONAL_USE',
  20: 'SMS_CONFIRMATION_FOR_EMAIL',
  24: 'SMS_CONFIRMATION_FOR_TWO_FACTOR_AUTHENTICATION',
  28: 'SMS_CONFIRMATION_FOR_PROMO_CODE',
  29: 'SMS_CONFIRMATION_FOR_CUSTOM_RESTRICTION_CONFIRMATION_CHANGE',
  31: 'SMS_CONFIRMATION_FOR_WITHDRAWAL_PAYMENT',
};
