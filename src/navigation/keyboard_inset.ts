import type { Disposer } from '@/core/notifier';

/** Keeps `--keyboard` at the height that the on-screen keyboard covers, where the browser doesn't make room itself. */
export function followKeyboard(): Disposer {
  const { visualViewport: viewport } = window;
  if (!viewport) return () => {};
  let last = 0;
  const measure = () => {
    // Zoomed in, the player looks at a part of the page, with or without a keyboard.
    const hidden = viewport.scale > 1 ? 0 : innerHeight - viewport.height - viewport.offsetTop;
    const height = Math.max(0, Math.round(hidden));
    if (height === last) return;
    document.documentElement.style.setProperty('--keyboard', `${height}px`);
    // Everything has become shorter, and the field in use may have been at its end.
    if (height > last) document.activeElement?.scrollIntoView({ block: 'nearest' });
    last = height;
  };
  const stop = new AbortController();
  viewport.addEventListener('resize', measure, stop);
  viewport.addEventListener('scroll', measure, stop);
  return () => stop.abort();
}
