import { isInstalled } from '@/core/is_installed';
import type { Disposer } from '@/core/notifier';

/** `lock` isn't in the types yet, nor in every browser. */
type Orientation = ScreenOrientation & { lock?: (to: 'any') => Promise<void> };

/**
 * An installed client stands upright. Whatever fills the screen may be turned, until it no longer does. In a browser,
 * where the phone turns everything, this would hold up films that turn the screen themselves.
 */
export function turnInFullscreen(): Disposer | undefined {
  if (!isInstalled) return;
  const orientation: Orientation | undefined = screen.orientation;
  const turn = () => {
    if (document.fullscreenElement) void orientation?.lock?.('any').catch(() => {});
    else orientation?.unlock?.();
  };
  document.addEventListener('fullscreenchange', turn);
  return () => document.removeEventListener('fullscreenchange', turn);
}
