import { type FocusEvent, type ReactNode, useEffect, useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { useCarousel } from '@/components/carousel/use_carousel';
import { keysOf } from '@/components/common/keys_of';
import { lazyView } from '@/components/common/lazy_view';
import { useShiftMark } from '@/components/common/shift_mark';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { reportTakenPrice } from '@/core/analytic/report_taken_price';
import type { CMSBannerModel } from '@/core/cms/banners';
import type { Disposer } from '@/core/notifier';
import type { GameCardModel } from '@/line/game_card_model';
import { hasReducedMotion } from '@/platform/motion';
import { openAddress } from '../links/open_address';
import styles from './banner.module.css';
import { newBannersSlider, PageBuilderBannersSliderProvider } from './banner_slider_provider';
import { BannerWell, hasLink } from './banner_well';
import { BannersSkeleton } from './banners_skeleton';
import { CmsBannerImageWidget } from './cms_banner_image_widget';

// The first screen is drawn without countdowns, and before the banners turn by themselves.
const CountdownWidget = lazyView(async () => (await import('./countdown_widget')).CountdownWidget);
const loadAutoPlay = () => import('@/components/carousel/auto_play');

/** In windows from this width on, two banners stand side by side. */
const WIDE = 740;

/**
 * The first picture shapes all banners only so far. One made for stories would fill the screen, and a thin one leave the
 * others a strip.
 */
const [HIGHEST, LOWEST] = [0.8, 4];

type Odds = (game: GameCardModel) => ReactNode;

interface SliderProps {
  isPlaying?: boolean;
  pauseMs?: number;
  showCount?: boolean;
  /** Draws the prices of a banner's match. Without it banners show no prices. */
  odds?: Odds;
}

/** The banners of one group, one at a time. With a match among them, each has room for prices. */
export const BannerSlider = ({ contentId, ...slider }: SliderProps & { contentId: string }) => (
  <Provide type={PageBuilderBannersSliderProvider} create={() => newBannersSlider(contentId)}>
    <Slider {...slider} />
  </Provide>
);

function Slider({ isPlaying = true, pauseMs, showCount = true, odds }: SliderProps) {
  const tr = useTr();
  const banners = useProvider(PageBuilderBannersSliderProvider, ({ visibleBanners }) => visibleBanners);
  const isLoading = useProvider(PageBuilderBannersSliderProvider, (own) => own.isLoading);
  const { viewport, carousel, index, direction } = useCarousel({
    loop: banners.length > 1,
    align: 'start',
    duration: 40,
  });
  // Banners picked for this player come late, and push the others aside: for a moment none of them takes a tap.
  const pages = useShiftMark(banners);
  // All banners are as high as the first: the page below must not move when they turn. A login can take the first one
  // away, or put another in its place.
  const [ratios, setRatios] = useState<Readonly<Record<number, number>>>({});
  const ratio = useRef<number>(undefined);
  ratio.current = ratios[banners[0]?.id ?? 0] ?? ratio.current;

  // A player who turns the banners by hand reads at their own pace.
  const [isStopped, setStopped] = useState(false);
  useEffect(() => {
    if (!carousel || !isPlaying || isStopped) return;
    let stop: Disposer | undefined;
    let isOver = false;
    // If this code doesn't come, the player turns the banners by hand.
    void loadAutoPlay().then(
      ({ autoPlay }) => {
        if (!isOver) stop = autoPlay(carousel, pauseMs);
      },
      () => {},
    );
    return () => {
      isOver = true;
      stop?.();
    };
  }, [carousel, isPlaying, isStopped, pauseMs]);

  if (banners.length === 0) return isLoading && <BannersSkeleton />;
  const inView = innerWidth < WIDE ? 1 : 2;
  const isInView = (i: number) => (i - index + banners.length) % banners.length < inView;
  /** Brings a banner into view when a key or a screen reader goes to it. */
  const follow = (i: number, { currentTarget }: FocusEvent) => {
    if (isInView(i)) return;
    // The browser has scrolled there by itself, which the carousel doesn't know.
    const box = currentTarget.parentElement?.parentElement;
    if (box) box.scrollLeft = 0;
    carousel?.scrollTo(i, true);
  };
  const turn = () => {
    setStopped(true);
    carousel?.scrollNext(hasReducedMotion());
  };
  const keys = keysOf(banners, ({ id }) => id);
  const withOdds = odds && banners.some(({ matchId }) => matchId !== 0);
  return (
    <section className={styles.slider} aria-label={tr('HOME.OFFERS')}>
      <div ref={viewport} className={styles.viewport} dir={direction} onClickCapture={reportTakenPrice}>
        <div ref={pages} className={styles.pages}>
          {banners.map((banner, i) => (
            <div
              key={keys[i]}
              className={styles.page}
              inert={!carousel && !isInView(i)}
              onFocusCapture={(event) => follow(i, event)}
            >
              <BannerWidget
                banner={banner}
                ratio={ratio.current}
                hasStrip={Boolean(withOdds)}
                onSize={(size) =>
                  setRatios((all) => ({
                    ...all,
                    [banner.id]: Math.min(Math.max(size, HIGHEST), LOWEST),
                  }))
                }
              />
              {withOdds &&
                (banner.matchId ? (
                  <OddsStrip matchId={banner.matchId} odds={odds} />
                ) : (
                  <MoreStrip banner={banner} />
                ))}
            </div>
          ))}
        </div>
      </div>
      {showCount && (
        <BlinkWell
          isSmall
          className={styles.counter}
          label={tr('HOME.NEXT_OFFER', { index: index + 1, count: banners.length })}
          isEnabled={banners.length > 1}
          onTap={turn}
        >
          <Text style="bodyS11_16">{`${index + 1}/${banners.length}`}</Text>
        </BlinkWell>
      )}
    </section>
  );
}

interface BannerWidgetProps {
  banner: CMSBannerModel;
  /** Width by height. */
  ratio?: number;
  hasStrip: boolean;
  onSize: (ratio: number) => void;
}

const BannerWidget = ({ banner, ratio, hasStrip, onSize }: BannerWidgetProps) => (
  <BannerWell
    banner={banner}
    className={styles.banner}
    data-joined={hasStrip}
    style={ratio ? { aspectRatio: ratio } : undefined}
  >
    <CmsBannerImageWidget banner={banner} className={styles.picture} onSize={onSize} />
    {banner.eventDate && <Countdown banner={banner} date={banner.eventDate} />}
  </BannerWell>
);

/**
 * The partner's date is read by the player's clock, and so is another moment in each country. For a match the line
 * says when it begins; a match that has left the line is over.
 */
function Countdown({ banner: { matchId }, date }: { banner: CMSBannerModel; date: Date }) {
  const start = useProvider(PageBuilderBannersSliderProvider, (own) => own.game(matchId)?.startTs ?? 0);
  const time = matchId ? start * 1_000 : date.getTime();
  return <CountdownWidget key={time} time={time} />;
}

/** Stands where other banners have prices. Keys and screen readers pass it over: the picture has the same link. */
function MoreStrip({ banner }: { banner: CMSBannerModel }) {
  const tr = useTr();
  if (!hasLink(banner)) return <div className={styles.strip} />;
  return (
    <BlinkWell className={styles.strip} aria-hidden tabIndex={-1} onTap={() => openAddress(banner)}>
      <span className={styles.more}>
        <Text style="bodyS14">{tr('SEE_ALL_WIDGET.MORE')}</Text>
        <Icon name="next" size={18} />
      </span>
    </BlinkWell>
  );
}

/** The prices of a match. When the match has gone the strip stays, empty: nothing moves. */
function OddsStrip({ matchId, odds }: { matchId: number; odds: Odds }) {
  const game = useProvider(PageBuilderBannersSliderProvider, (own) => own.game(matchId));
  return <div className={styles.strip}>{game && odds(game)}</div>;
}
