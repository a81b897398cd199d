import { cmsSettings, editionSettings, partnerSettings } from '@/core/config/feature_settings';
import { flag, type Reader, setting, text } from '@/core/config/settings';
import { isMap } from '@/core/json';
import { readTimeLimits, type TimeModel } from '@/core/time/time_model';

const someTimes: Reader<readonly TimeModel[]> = (value) => (isMap(value) ? readTimeLimits(value) : undefined);

export const LimitsSettings = cmsSettings({
  /** Who helps players beyond what the client can do. Each country has others. */
  helpAddress: text('app.saferGambling.helpAddress'),
});

export const LimitsEdition = editionSettings({
  /** For how long players can keep themselves from betting: {"days": [1, 3], "weeks": [1]}. */
  bettingBlock: setting('betting_block', someTimes, []),
});

export const LimitsRules = partnerSettings({
  requirePasswordForSelfExclusion: flag('require_password_for_self_exclusion'),
});
