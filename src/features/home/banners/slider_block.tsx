/*
 * Turns the settings of a home page block into a BannerSlider and gives it the odds to draw for a
 * game.
 */
import { aboveZero, asFlag } from '@/core/json';
import { cardMarketIndex } from '@/features/sportsbook/shared/widgets/card_market';
import { GameCardCoef } from '@/features/sportsbook/shared/widgets/game_card_coef';
import { BannerSlider } from '@/navigation/banners/banner_slider';
import type { BlockProps } from '@/navigation/blocks/blocks';

/**
 * Autoplay and the count have true as their fallback, so a partner has to switch them off. The
 * odds are passed as a function, since only the slider knows which game a banner shows.
 */
export const Block = ({ settings }: BlockProps) => (
  <BannerSlider
    contentId={String(settings.contentId ?? '')}
    isPlaying={asFlag(settings.autoplay, true)}
    // 0 would leave no pause: the banners would never stand still.
    pauseMs={aboveZero(settings.autoplaySpeed)}
    showCount={asFlag(settings.showCount, true)}
    odds={(game) => <GameCardCoef model={game} marketIndex={cardMarketIndex(game)} />}
  />
);
