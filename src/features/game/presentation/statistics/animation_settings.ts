import { GameEdition, GameSettings } from '../../settings';

/**
 * The settings of the content service, else those of the configuration, which also has the address where only the look
 * is set. Without an address there is no animation.
 */
export function animationSettings() {
  const own = GameEdition.matchAnimation;
  const settings = GameSettings.matchAnimation ?? own;
  return { ...settings, apiUrl: settings.apiUrl || own.apiUrl };
}
