import { type ReactNode, type RefCallback, useCallback, useReducer, useState } from 'react';
import styles from './network_image.module.css';

// A picture that scrolls back into view neither fades in nor is asked for again.
const loaded = new Set<string>();
const missingSince = new Map<string, number>();
/** A service that was down for a moment must not cost its pictures for good. */
const RETRY_MS = 60_000;
/** How long a picture fades in, as in the style sheet. */
const FADE_MS = 300;

const isMissing = (src: string) =>
  performance.now() < (missingSince.get(src) ?? Number.NEGATIVE_INFINITY) + RETRY_MS;

/**
 * A player who flings through a thousand pictures wants those at the end: pictures that have gone by before they came are
 * called off, or the others would wait behind them.
 */
function useWhileShown(src: string): RefCallback<HTMLImageElement> {
  return useCallback(
    (image) => {
      if (!image) return;
      if (!image.hasAttribute('src')) image.src = src;
      return () => {
        // An empty address would count as a picture that isn't there.
        if (!image.complete) image.removeAttribute('src');
      };
    },
    [src],
  );
}

interface NetworkImageProps {
  src: string;
  /** Stands in while the picture loads, and for one that isn't there. */
  fallback: ReactNode;
  /** Stands in while the picture loads. Without it `fallback` does. */
  waiting?: ReactNode;
}

/** A picture from a service that may not have it. It fills the box around it, which must be positioned. */
export function NetworkImage({ src, fallback, waiting = fallback }: NetworkImageProps) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const isLoaded = loaded.has(src);
  const whileShown = useWhileShown(src);
  // What stands in for the picture stays until the picture covers it.
  const [arriving, setArriving] = useState('');
  return (
    <>
      {!isLoaded && (isMissing(src) ? fallback : waiting)}
      {(isLoaded || !isMissing(src)) && (
        <img
          key={src}
          ref={whileShown}
          src={src}
          alt=""
          loading="lazy"
          decoding="async"
          draggable={false}
          className={styles.image}
          data-loaded={isLoaded || arriving === src}
          onLoad={() => {
            if (isLoaded) return;
            setArriving(src);
            setTimeout(() => {
              loaded.add(src);
              redraw();
            }, FADE_MS);
          }}
          onError={() => {
            missingSince.set(src, performance.now());
            redraw();
          }}
        />
      )}
    </>
  );
}
