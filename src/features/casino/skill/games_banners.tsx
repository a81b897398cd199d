import { CMSBannerComponentType } from '@/core/cms/banners';
import { BannerSlider } from '@/navigation/banners/banner_slider';

const PAUSE_MS = 4_000;

/** What the partner has to say above its games. */
export const GamesBanners = () => (
  <BannerSlider contentId={CMSBannerComponentType.games} pauseMs={PAUSE_MS} showCount={false} />
);
