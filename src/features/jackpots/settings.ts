import { cmsSettings, editionSettings } from '@/core/config/feature_settings';
import { text } from '@/core/config/settings';

export const JackpotSettings = cmsSettings({
  /** Empty: the partner has no jackpots. */
  socketUrl: text('app.jackpot.socketUrl'),
});

export const JackpotEdition = editionSettings({
  /** The service that tells who has won. Without an address it lies beside the partner's site. */
  tessalyUrl: text('tessaly.jackpot_url'),
});
