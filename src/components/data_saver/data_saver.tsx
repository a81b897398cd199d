import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react';
import type { Disposer } from '@/core/notifier';
import { Store } from '@/core/storage/store';
import { lazyView } from '../common/lazy_view';

/** Whether the player wants no pictures from elsewhere. Read once: nothing in the client changes it. */
let isSaving: boolean | undefined;
export const isDataSaverOn = (): boolean => {
  isSaving ??= Store.get('DATA_SAVER', false) === true;
  return isSaving;
};

/** A picture from elsewhere, or what stands in for it while data is saved. */
export const DataSaverWidget = ({
  children,
  placeholder,
}: {
  children: ReactNode;
  placeholder: ReactNode;
}) => (isDataSaverOn() ? placeholder : children);

/** Before the first try to get a lost picture. Each further pause is twice as long. */
const PAUSE_MS = 2_000;

/** Asks for a picture until it is there, or until the returned function is called. */
function askAgain(src: string, onArrival: () => void): Disposer {
  let isOver = false;
  let timer: ReturnType<typeof setTimeout>;
  const ask = (pause: number) => {
    timer = setTimeout(() => {
      const picture = new Image();
      picture.onload = onArrival;
      picture.onerror = () => isOver || ask(2 * pause);
      picture.src = src;
    }, pause);
  };
  ask(PAUSE_MS);
  return () => {
    isOver = true;
    clearTimeout(timer);
  };
}

/** Hosts that hang report no error. */
const LATE_MS = 4_000;

/**
 * A picture from elsewhere. `standIn` is shown while data is saved, for a late picture, and for a lost one until it comes
 * after all.
 */
export function ForeignPicture({
  standIn,
  src,
  onLoad,
  ...image
}: ComponentProps<'img'> & { standIn: ReactNode }) {
  const [lost, setLost] = useState<string>();
  const [late, setLate] = useState<string>();
  const isLost = src !== undefined && src === lost;
  const isLate = src === late;
  const picture = useRef<HTMLImageElement>(null);
  useEffect(() => {
    // These begin when they come into sight.
    if (image.loading === 'lazy') return;
    const timer = setTimeout(() => picture.current?.complete === false && setLate(src), LATE_MS);
    return () => clearTimeout(timer);
  }, [src, image.loading]);
  useEffect(() => (isLost ? askAgain(src, () => setLost(undefined)) : undefined), [isLost, src]);
  if (isDataSaverOn() || !src || isLost) return standIn;
  return (
    <>
      {isLate && standIn}
      <img
        ref={picture}
        alt=""
        draggable={false}
        {...image}
        src={src}
        // It goes on loading. Taken away, it would be asked for once more.
        style={isLate ? { display: 'none' } : undefined}
        onLoad={(event) => {
          setLate(undefined);
          onLoad?.(event);
        }}
        onError={() => setLost(src)}
      />
    </>
  );
}

/** Stands in for a picture. Few starts need one. */
export const DataSaverImagePlaceholder = lazyView(
  async () => (await import('./image_placeholder')).ImagePlaceholder,
);
