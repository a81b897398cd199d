import { type ReactElement, type ReactNode, useEffect } from 'react';
import { BlinkWell } from '../buttons/blink_well';
import { EmptySection } from '../common/empty_section';
import { SkeletonCarousel } from '../skeleton/skeleton_pieces';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import { autoPlay } from './auto_play';
import styles from './custom_carousel_slider.module.css';
import { useCarousel } from './use_carousel';
import { useSteadyCard } from './use_steady_card';

interface CustomCarouselSliderProps {
  title: string;
  /** Something else shows the title. */
  isHeaderHidden?: boolean;
  /** The icon and the count stand alone. */
  isTitleHidden?: boolean;
  isCountHidden?: boolean;
  icon?: ReactNode;
  /** By their keys the card in view is found again when others come and go. */
  items: readonly ReactElement[];
  /** Pixels, with text of the usual size. */
  height: number;
  onViewAll?: () => unknown;
  belowHeader?: ReactNode;
  isLoading?: boolean;
  /** The cards move on by themselves. */
  isPlaying?: boolean;
  /** How long each card rests. */
  pauseMs?: number;
}

/** Cards to swipe through, under a header that counts them. */
export function CustomCarouselSlider({
  title,
  isHeaderHidden = false,
  isTitleHidden = false,
  isCountHidden = false,
  icon,
  items,
  height,
  onViewAll,
  belowHeader,
  isLoading = false,
  isPlaying = false,
  pauseMs,
}: CustomCarouselSliderProps) {
  const tr = useTr();
  const {
    viewport,
    carousel,
    direction,
    index: selected,
  } = useCarousel({ loop: true, align: 'start', duration: 25 });
  // The last cards can go while the player looks at them.
  const index = Math.max(0, Math.min(selected, items.length - 1));
  useSteadyCard(carousel, items, index);

  useEffect(
    () => (carousel && isPlaying ? autoPlay(carousel, pauseMs) : undefined),
    [carousel, isPlaying, pauseMs],
  );

  const size = { height: `${height / 16}rem` };
  return (
    <section className={styles.slider} aria-label={title}>
      {!isHeaderHidden && (
        <div className={styles.header}>
          <span className={styles.icon}>{icon}</span>
          <Text as="h2" style="bodyS16" maxLines={2} className={styles.title}>
            {!isTitleHidden && title}
          </Text>
          {items.length > 0 && !isCountHidden && (
            <Text style="bodyS16">
              <span>{index + 1}</span>
              <Text style="bodyS14" color="textSoft">
                {`/${items.length}`}
              </Text>
            </Text>
          )}
          {onViewAll && (
            <BlinkWell isSmall className={styles.viewAll} onTap={onViewAll}>
              <Text style="bodyS12_16">{tr('TOP.VIEW_ALL_BUTTON')}</Text>
            </BlinkWell>
          )}
        </div>
      )}
      {belowHeader}
      {isLoading && (
        <div className={styles.waiting}>
          <SkeletonCarousel height={height} />
        </div>
      )}
      {!isLoading && items.length === 0 && (
        <div style={size}>
          <EmptySection title={tr('SPORT.EMPTY_LIST_GAME.SUBTITLE_SHORT')} />
        </div>
      )}
      <div
        ref={viewport}
        className={styles.viewport}
        dir={direction}
        hidden={isLoading || items.length === 0}
      >
        <div className={styles.cards} style={size}>
          {items.map((item, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a card is its place
            <div key={i} className={styles.card}>
              {item}
            </div>
          ))}
        </div>
      </div>
    </section>
  );
}
