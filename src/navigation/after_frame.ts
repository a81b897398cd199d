import { useEffect, useState } from 'react';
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

/** `value` as it was before the frame that is being made. */
export function useAfterFrame<T>(value: T): T {
  const [late, setLate] = useState(value);
  useEffect(() => afterFrame(() => setLate(value)), [value]);
  return late;
}
