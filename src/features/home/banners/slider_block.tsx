import { useEffect, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { autoPlay } from '@/components/carousel/auto_play';
import { useCarousel } from '@/components/carousel/use_carousel';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { CMSBannerModel } from '@/core/cms/banners';
import { asFlag, asInt } from '@/core/json';
import { GameCardCoef } from '@/features/sportsbook/shared/widgets/game_card_coef';
import { getPrioritizedMarketIndex } from '@/line/market_model';
import { openContentLink } from '@/navigation/links/open_content_link';
import type { BlockProps } from '../shared/blocks';
import styles from './banner.module.css';
import { newBannersSlider, PageBuilderBannersSliderProvider } from './banner_slider_provider';
import { BannersSkeleton } from './banners_skeleton';
import { CmsBannerImageWidget } from './cms_banner_image_widget';
import { CountdownWidget } from './countdown_widget';

export const Block = ({ settings }: BlockProps) => (
  <Provide
    type={PageBuilderBannersSliderProvider}
    create={() => newBannersSlider(String(settings.contentId ?? ''))}
  >
    <PageBuilderBannersSliderWidget
      isPlaying={asFlag(settings.autoplay, true)}
      pauseMs={asInt(settings.autoplaySpeed, 5_000)}
      showCount={asFlag(settings.showCount, true)}
    />
  </Provide>
);

/** From here on two stand side by side. */
const WIDE = 740;

interface SliderProps {
  isPlaying: boolean;
  pauseMs: number;
  showCount: boolean;
}

/** The partner's offers, one at a time. With a match among them, each has room for its prices. */
function PageBuilderBannersSliderWidget({ isPlaying, pauseMs, showCount }: SliderProps) {
  const tr = useTr();
  const banners = useProvider(PageBuilderBannersSliderProvider, ({ visibleBanners }) => visibleBanners);
  const isLoading = useProvider(PageBuilderBannersSliderProvider, (own) => own.isLoading);
  const { viewport, carousel, index, direction } = useCarousel({
    loop: banners.length > 1,
    align: 'start',
    duration: 40,
  });
  // All are as high as the first: the page below must not move from one to the next.
  const [ratio, setRatio] = useState<number>();

  useEffect(
    () => (carousel && isPlaying ? autoPlay(carousel, pauseMs) : undefined),
    [carousel, isPlaying, pauseMs],
  );

  if (banners.length === 0) return isLoading && <BannersSkeleton />;
  const inView = innerWidth < WIDE ? 1 : 2;
  const isInView = (i: number) => (i - index + banners.length) % banners.length < inView;
  const withOdds = banners.some(({ matchId }) => matchId !== 0);
  return (
    <section className={styles.slider} aria-label={tr('HOME.OFFERS')}>
      <div ref={viewport} className={styles.viewport} dir={direction}>
        <div className={styles.pages}>
          {banners.map((banner, i) => (
            <div key={banner.id} className={styles.page} inert={!isInView(i)}>
              <BannerWidget
                banner={banner}
                ratio={ratio}
                hasStrip={withOdds}
                onSize={i === 0 ? setRatio : undefined}
              />
              {withOdds &&
                (banner.matchId ? <OddsStrip matchId={banner.matchId} /> : <MoreStrip banner={banner} />)}
            </div>
          ))}
        </div>
      </div>
      {showCount && (
        <Text style="bodyS11_16" className={styles.counter}>
          {index + 1}/{banners.length}
        </Text>
      )}
    </section>
  );
}

interface BannerWidgetProps {
  banner: CMSBannerModel;
  /** Width by height. */
  ratio?: number;
  hasStrip: boolean;
  onSize?: (ratio: number) => void;
}

const BannerWidget = ({ banner, ratio, hasStrip, onSize }: BannerWidgetProps) => (
  <BlinkWell
    className={styles.banner}
    data-joined={hasStrip}
    style={ratio ? { aspectRatio: ratio } : undefined}
    label={banner.title}
    onTap={() => openContentLink(banner)}
  >
    <CmsBannerImageWidget banner={banner} className={styles.picture} onSize={onSize} />
    {banner.eventDate && <CountdownWidget date={banner.eventDate} />}
  </BlinkWell>
);

/** Where others have prices. It leads where the picture does, so it counts for taps alone. */
function MoreStrip({ banner }: { banner: CMSBannerModel }) {
  const tr = useTr();
  return (
    <BlinkWell className={styles.strip} aria-hidden tabIndex={-1} onTap={() => openContentLink(banner)}>
      <span className={styles.more}>
        <Text style="bodyS14">{tr('SEE_ALL_WIDGET.MORE')}</Text>
        <Icon name="next" size={18} />
      </span>
    </BlinkWell>
  );
}

/** Stays, empty, when its match is gone: nothing moves. */
function OddsStrip({ matchId }: { matchId: number }) {
  const game = useProvider(PageBuilderBannersSliderProvider, (own) => own.game(matchId));
  return (
    <div className={styles.strip}>
      {game && (
        <GameCardCoef model={game} marketIndex={Math.max(0, getPrioritizedMarketIndex(game.market))} />
      )}
    </div>
  );
}
