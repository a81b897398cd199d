import { type RefObject, useCallback, useEffect, useRef } from 'react';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { locator } from '@/core/locator';

/** Whether the player has tapped into the page, or gone into it by a key. Browsers tell no more of a page of others. */
function useIsTouched(frame: RefObject<HTMLIFrameElement | null>): () => boolean {
  const touched = useRef<Element>(null);
  const look = useCallback(() => {
    const { activeElement } = document;
    if (activeElement === frame.current) touched.current = activeElement;
    return touched.current !== null && touched.current === frame.current;
  }, [frame]);
  useEffect(() => {
    addEventListener('blur', look);
    return () => removeEventListener('blur', look);
  }, [look]);
  return look;
}

interface SecondLoad {
  frame: RefObject<HTMLIFrameElement | null>;
  /** Whether the first page of the frame is still to come. */
  isLoading: () => boolean;
  /** Whether the page may be loaded anew now. */
  isReady: boolean;
  load: () => void;
}

/**
 * Loads a page that was opened without network again once the network is back: until then the browser's own message, or
 * nothing at all, stands in its place. A page that has said something, or that the player has touched, stays.
 */
export function useSecondLoad({ frame, isLoading, isReady, load }: SecondLoad) {
  const isTouched = useIsTouched(frame);
  /** The page that began without network. */
  const lost = useRef<Element>(null);
  const latest = useRef({ isLoading, load });
  latest.current = { isLoading, load };
  useEffect(() => {
    const app = locator.get(AppStateProvider);
    const look = () => {
      const isOffline = !navigator.onLine || app.networkStatus === 'off';
      if (isOffline && latest.current.isLoading()) lost.current = frame.current;
      if (isOffline || !isReady || !lost.current) return;
      const isStill = lost.current === frame.current && !isTouched();
      lost.current = null;
      if (isStill) latest.current.load();
    };
    const stops = [app.addListener(look), AppLifecycle.onConnectivityChange(look)];
    look();
    return () => {
      for (const stop of stops) stop();
    };
  }, [frame, isReady, isTouched]);
  /** The page has said something: it isn't loaded again. */
  const keep = useCallback(() => {
    lost.current = null;
  }, []);
  return { isTouched, keep };
}
