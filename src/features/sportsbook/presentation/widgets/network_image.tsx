import { type ReactNode, useReducer } from 'react';
import styles from './network_image.module.css';

/** How each address has ended, so that what scrolls back into view neither fades in nor asks again. */
const answers = new Map<string, 'loaded' | 'missing'>();

interface NetworkImageProps {
  src: string;
  /** Stands in while the picture loads, and for one that isn't there. */
  fallback: ReactNode;
}

/** A picture of a service that has most of them. It fills the box around it, which must be positioned. */
export function NetworkImage({ src, fallback }: NetworkImageProps) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const answer = answers.get(src);
  const settle = (result: 'loaded' | 'missing') => {
    answers.set(src, result);
    redraw();
  };
  return (
    <>
      {answer !== 'loaded' && fallback}
      {answer !== 'missing' && (
        <img
          key={src}
          src={src}
          alt=""
          loading="lazy"
          decoding="async"
          draggable={false}
          className={styles.image}
          data-loaded={answer === 'loaded'}
          onLoad={() => answer || settle('loaded')}
          // Without a network nothing is known of the picture.
          onError={() => navigator.onLine && settle('missing')}
        />
      )}
    </>
  );
}
