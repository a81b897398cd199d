import { GameEdition, GameSettings } from '../../settings';

/** The settings of the content service, else those of the configuration. Without an address there is no animation. */
export const animationSettings = () => GameSettings.matchAnimation ?? GameEdition.matchAnimation;
