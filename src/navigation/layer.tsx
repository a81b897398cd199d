import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { Sheet } from '@/components/dialog/sheet';
import { useAfterFrame } from './after_frame';
import styles from './navigator_view.module.css';
import { isPage, pageStack, type Route } from './page_stack';
import { Deferred, PageView } from './page_view';
import { RouteContext } from './route_context';

export interface LayerState {
  /** `under-…`: behind a page, and out of sight once that has come to rest. */
  state: 'open' | 'leaving' | 'under-page' | 'under-fullscreen';
  /** Behind a dialog or a sheet: in sight, but out of reach. */
  isInert: boolean;
}

/** A page, sheet or dialog above the main shell. */
export function Layer({ route, state, isInert, isGone }: LayerState & { route: Route; isGone: boolean }) {
  const { kind, name, args, sheet = {} } = route;
  const layer = useRef<HTMLDivElement>(null);
  useStay(layer, route, isGone);
  // A swipe goes on after it has closed the sheet, and must not reach what is beneath.
  const leave = async () => pageStack.top !== route || pageStack.leave();
  const view = <PageView name={name} args={args} />;
  return (
    <RouteContext value={route}>
      <div
        ref={layer}
        className={`${styles.layer} ${styles[kind]}`}
        data-state={state}
        inert={useAfterFrame(isInert)}
        role={isPage(route) ? 'main' : undefined}
        tabIndex={-1}
      >
        <Deferred isVisible={state === 'open'}>
          {kind === 'sheet' ? (
            <Sheet look={sheet} onClose={leave}>
              {view}
            </Sheet>
          ) : (
            view
          )}
        </Deferred>
      </div>
    </RouteContext>
  );
}

/** Keys and screen readers go on in what has opened, and return to where they were once it has moved away. */
function useStay(layer: RefObject<HTMLElement | null>, route: Route, isGone: boolean): void {
  const opener = useRef<Element | null>(null);
  useLayoutEffect(() => {
    opener.current = document.activeElement;
    layer.current?.focus({ preventScroll: true });
  }, [layer]);
  useEffect(() => {
    if (!isGone) return;
    // What is inside may move for ever.
    const moves = layer.current?.getAnimations?.().map(({ finished }) => finished) ?? [];
    void Promise.allSettled(moves).then(() => {
      const isLeft =
        document.activeElement === document.body || layer.current?.contains(document.activeElement);
      // A field would bring up the keyboard again.
      const target = isLeft && !opener.current?.matches('input, textarea') && opener.current;
      if (target instanceof HTMLElement) target.focus({ preventScroll: true });
      pageStack.forget(route);
    });
  }, [isGone, layer, route]);
}
