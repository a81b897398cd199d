/** What a partner may let players confirm by a code. */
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

/** The back-end's error code for a wrong confirmation code. */
export const WRONG_CODE = '2474';
/** The last one is for codes that reset a password. */
const [EXPIRED_CODE, USED_CODE, EXPIRED_RESET] = ['2476', '2481', '2072'];

/** Whether an error says that the player needs another confirmation code. */
export const wantsOtherCode = (errorCode?: string): boolean =>
  [WRONG_CODE, EXPIRED_CODE, USED_CODE, EXPIRED_RESET].some((code) => code === errorCode);

/** The ways to send a code, as the partner's configuration and the requests number them. */
export const Channel = { sms: 1, email: 2 } as const;
export type Channel = (typeof Channel)[keyof typeof Channel];
