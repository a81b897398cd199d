import useEmblaCarousel from 'embla-carousel-react';
import { type ReactNode, useEffect, useState } from 'react';
import { LanguageSystem } from '@/core/language/language_system';
import { BlinkWell } from '../buttons/blink_well';
import { EmptySection } from '../common/empty_section';
import { SkeletonCarousel } from '../skeleton/skeleton_pieces';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import { autoPlay } from './auto_play';
import styles from './custom_carousel_slider.module.css';

interface CustomCarouselSliderProps {
  title: string;
  /** Something else shows the title. */
  isHeaderHidden?: boolean;
  icon?: ReactNode;
  items: readonly ReactNode[];
  height: number;
  onViewAll?: () => unknown;
  belowHeader?: ReactNode;
  isLoading?: boolean;
  /** The cards move on by themselves. */
  isPlaying?: boolean;
}

/** Cards to swipe through, under a header that counts them. */
export function CustomCarouselSlider({
  title,
  isHeaderHidden = false,
  icon,
  items,
  height,
  onViewAll,
  belowHeader,
  isLoading = false,
  isPlaying = false,
}: CustomCarouselSliderProps) {
  const tr = useTr();
  const direction = LanguageSystem.isRTLLocale() ? 'rtl' : 'ltr';
  const [viewport, carousel] = useEmblaCarousel({ loop: items.length > 1, direction });
  const [index, setIndex] = useState(0);

  useEffect(() => {
    const select = () => setIndex(carousel?.selectedScrollSnap() ?? 0);
    carousel?.on('select', select).on('reInit', select);
  }, [carousel]);
  useEffect(() => (carousel && isPlaying ? autoPlay(carousel) : undefined), [carousel, isPlaying]);

  return (
    <section className={styles.slider} aria-label={title}>
      {!isHeaderHidden && (
        <div className={styles.header}>
          {icon}
          <Text as="h2" style="bodyS16" maxLines={1} className={styles.title}>
            {title}
          </Text>
          {items.length > 0 && (
            <Text style="bodyS16">
              {index + 1}
              <Text style="bodyS14" color="textSoft">
                /{items.length}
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
      {isLoading && <SkeletonCarousel height={height} />}
      {!isLoading && items.length === 0 && (
        <div style={{ height }}>
          <EmptySection title={tr('SPORT.EMPTY_LIST_GAME.SUBTITLE_SHORT')} />
        </div>
      )}
      <div
        ref={viewport}
        className={styles.viewport}
        dir={direction}
        hidden={isLoading || items.length === 0}
      >
        <div className={styles.cards} style={{ height }}>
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
