import { type ReactNode, useRef, useState } from 'react';
import styles from './custom_animated_switcher.module.css';

interface Shown {
  /** Another name, another content: the old one fades away under the new one. */
  name: string | number;
  children: ReactNode;
}

/** Fades from one content to the next. */
export function CustomAnimatedSwitcher({ name, children }: Shown) {
  const last = useRef<Shown>({ name, children });
  const [leaving, setLeaving] = useState<Shown | null>(null);
  if (last.current.name !== name) setLeaving(last.current);
  last.current = { name, children };

  return (
    <div className={styles.stack} data-switching={leaving !== null && leaving.name !== name}>
      {leaving && leaving.name !== name && (
        <div
          key={leaving.name}
          inert
          onAnimationEnd={({ target, currentTarget }) => {
            // The old content may have animations of its own.
            if (target === currentTarget) setLeaving(null);
          }}
        >
          {leaving.children}
        </div>
      )}
      <div key={name}>{children}</div>
    </div>
  );
}
