import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';

/** The content service's, else those of the configuration. Without an address there is no animation. */
export const animationSettings = () => CMSConfig.matchAnimation ?? Config.matchAnimation;
