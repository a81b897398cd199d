import { AccountSettings } from '@/core/config/account_settings';
import { PartnerConfig } from '@/core/config/partner_config';
import { LoginSettings } from '../settings';

export type ResetWay = 'sms' | 'email';

/** The partner's own page for new passwords, in place of ours; empty where there is none. */
export const ownResetPage = (): string => {
  const { isResetOutside, resetUrl } = LoginSettings;
  return isResetOutside ? resetUrl : '';
};

/** By which ways the partner sends players who have forgotten their password the way to a new one. */
export const resetWays = (): ResetWay[] => [
  ...(PartnerConfig.smsRestrictionsPasswordReset ? (['sms'] as const) : []),
  ...(AccountSettings.resetViaEmail ? (['email'] as const) : []),
];

export const canResetPassword = (): boolean => ownResetPage() !== '' || resetWays().length > 0;
