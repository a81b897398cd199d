/** The forms that the content service describes. */
export const FormsConfigSlugEnum = {
  login: 'login',
  registration: 'registration',
  profileDetails: 'profile_details',
  profileChangePassword: 'profile_change_password',
  profileReality: 'profile_reality',
  profileTimeOut: 'profile_time_out',
  profileSelfExclusion: 'profile_self_exclusion',
  profileVerifyAccount: 'profile_verify_account',
  profileAccountClosure: 'account_closure',
  betsLimit: 'profile_bet_limits',
  depositLimits: 'profile_deposit_limits',
  profileOccupation: 'profile_occupation',
  lossLimit: 'profile_loss_limits',
} as const;
/**
 * The union of the values above, not of the keys: 'account_closure' fits, 'profileAccountClosure'
 * does not. It shares the constant's name, so that one name serves as value and type, and a new
 * entry widens it.
 */
export type FormsConfigSlugEnum = (typeof FormsConfigSlugEnum)[keyof typeof FormsConfigSlugEnum];
