import type { EmblaCarouselType, EmblaOptionsType } from 'embla-carousel';
import { type RefCallback, useEffect, useState } from 'react';
import { afterFirstPrice } from '@/core/first_price';
import { LanguageSystem } from '@/core/language/language_system';
import { log } from '@/core/log';

type CarouselOptions = Required<Pick<EmblaOptionsType, 'loop' | 'align' | 'duration'>>;

/**
 * Pages that follow the finger. Their code is loaded after the first price; until then the first page stands still.
 * `loop`: a single page stands still all the same. With another `loop` the carousel begins anew, at its first page.
 */
export function useCarousel({ loop, align, duration }: CarouselOptions) {
  const direction = LanguageSystem.isRTLLocale() ? 'rtl' : 'ltr';
  const [viewport, setViewport] = useState<HTMLElement | null>(null);
  const [carousel, setCarousel] = useState<EmblaCarouselType>();
  const [index, setIndex] = useState(0);

  useEffect(() => {
    if (!viewport) return;
    let own: EmblaCarouselType | undefined;
    let isGone = false;
    const start = async () => {
      await afterFirstPrice();
      const { default: EmblaCarousel } = await import('embla-carousel');
      if (isGone) return;
      own = EmblaCarousel(viewport, { loop, align, duration, direction });
      const select = () => setIndex(own?.selectedScrollSnap() ?? 0);
      own.on('select', select).on('reInit', select);
      select();
      setCarousel(own);
    };
    start().catch((error) => log('Carousel', 'it can not be moved', error));
    return () => {
      isGone = true;
      own?.destroy();
      setCarousel(undefined);
    };
  }, [viewport, loop, align, duration, direction]);

  return { viewport: setViewport as RefCallback<HTMLElement>, carousel, index, direction };
}
