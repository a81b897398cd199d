import type { Disposer } from '@/core/notifier';

/** Keeps `--keyboard` at the height that the on-screen keyboard covers, where the browser doesn't make room itself. */
export function followKeyboard(): Disposer {
  const { visualViewport: viewport } = window;
  if (!viewport) return () => {};
  const measure = () => {
    // Zoomed in, the player looks at a part of the page, with or without a keyboard.
    const covered = viewport.scale > 1 ? 0 : innerHeight - viewport.height - viewport.offsetTop;
    document.documentElement.style.setProperty('--keyboard', `${Math.max(0, Math.round(covered))}px`);
  };
  const stop = new AbortController();
  viewport.addEventListener('resize', measure, stop);
  viewport.addEventListener('scroll', measure, stop);
  return () => stop.abort();
}
