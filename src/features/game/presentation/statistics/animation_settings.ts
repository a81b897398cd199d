import { GameEdition, GameSettings } from '../../settings';

/** The content service's, else those of the configuration. Without an address there is no animation. */
export const animationSettings = () => GameSettings.matchAnimation ?? GameEdition.matchAnimation;
