import { aNumber } from '../json';
import { cmsSettings } from './feature_settings';
import { flag, group, list, text } from './settings';

/** What the partner says of stakes, shared bets and bet builders. */
export const BetSettings = cmsSettings({
  favoriteStakesMultipliers: list('sportsbook.betslip.favoriteStakesMultipliers', aNumber, [50, 100, 500]),
  isFrenchFreebetEnabled: flag('sportsbook.betslip.enableFrenchFreebet'),
  betShareEnabled: flag('sportsbook.shareBooking.enabled'),
  betBuilder: group('sportsbook.betBuilder', {
    enabled: flag('enabled'),
    apiUrl: text('apiUrl'),
    apiKey: text('apiKey'),
    params: text('params'),
  }),
});
