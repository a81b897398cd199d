import { type ReactNode, useEffect, useState } from 'react';
import type { Disposer } from '@/core/notifier';

/** Runs `action` once the next frame is out: first the answer to a tap, then what takes longer. */
export function afterFrame(action: () => void): Disposer {
  let timer: ReturnType<typeof setTimeout>;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(action);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}

/** Resolves once the next frame is out, or as soon as the page is left: what the player has done must not be lost. */
export const frameOrLeave = () =>
  new Promise<void>((resolve) => {
    const done = () => {
      removeEventListener('pagehide', done);
      resolve();
    };
    addEventListener('pagehide', done);
    afterFrame(done);
  });

/** `value` as it was before the frame that is being made; `first` in the very first one. */
export function useAfterFrame<T>(value: T, first = value): T {
  const [late, setLate] = useState(first);
  useEffect(() => afterFrame(() => setLate(value)), [value]);
  return late;
}

/** For parts of a page that can wait until the rest has been drawn. They mustn't move what is there already. */
export const AfterFrame = ({ children }: { children: ReactNode }) => useAfterFrame(true, false) && children;
