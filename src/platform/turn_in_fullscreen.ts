import type { Disposer } from '@/core/notifier';
import { leaveFullscreen } from './leave_fullscreen';

/** `lock` isn't in the types yet, nor in every browser. */
type Orientation = ScreenOrientation & { lock?: (to: 'any') => Promise<void> };

/** An installed client stands upright. Whatever fills the screen may be turned, until it no longer does. */
export function turnInFullscreen(): Disposer {
  const orientation: Orientation | undefined = screen.orientation;
  const turn = () => {
    if (document.fullscreenElement) void orientation?.lock?.('any').catch(() => {});
    else orientation?.unlock?.();
  };
  document.addEventListener('fullscreenchange', turn);
  return () => {
    document.removeEventListener('fullscreenchange', turn);
    leaveFullscreen();
  };
}
