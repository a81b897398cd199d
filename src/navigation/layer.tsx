import { type RefObject, Suspense, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useAfterFrame } from '@/components/after_frame';
import { prepareIcons } from '@/components/icons/icon';
import { PlaceContext } from '@/components/place_context';
import { holdSpot } from './dialog/come_up';
import { Outside } from './dialog/outside';
import { Sheet } from './dialog/sheet';
import styles from './navigator_view.module.css';
import { PageWait } from './page/page_wait';
import { useNameOf } from './page_name';
import { isPage, pageStack, type Route } from './page_stack';
import { Deferred, PageView } from './page_view';
import { GuardsContext, RouteContext } from './route_context';
import { useStill } from './use_still';

export interface LayerState {
  /** `under-…`: behind a page, and out of sight once that has come to rest. */
  state: 'open' | 'leaving' | 'under-page' | 'under-fullscreen';
  /** Behind a dialog or a sheet: in sight, but out of reach. */
  isInert: boolean;
}

export const isCovered = (state: LayerState['state']): boolean => state.startsWith('under');

/** A page can be open several times, one above the other. */
function placeOf(route: Route): string {
  const alike = pageStack.routes.filter(({ name }) => name === route.name);
  return `${route.name} ${alike.indexOf(route)}`;
}

/** A page, sheet or dialog above the main shell. */
export function Layer({ route, state, isInert, isGone }: LayerState & { route: Route; isGone: boolean }) {
  const { kind, name, args, sheet = {}, isDismissible, isBare } = route;
  const [place] = useState(() => ({ name: placeOf(route), isNew: !route.isBack }));
  useEffect(() => void prepareIcons(), []);
  const layer = useRef<HTMLDivElement>(null);
  useFocusAtOpening(layer, route);
  useEndOnceAway(layer, route, isGone);
  useStill(layer, isCovered(state));
  // A swipe goes on after it has closed the sheet, and must not reach what is beneath.
  const leave = async () => pageStack.top !== route || pageStack.leave();
  const pageName = useNameOf(route);
  const isMain = isPage(route) && !isCovered(state);
  const view = (
    <PlaceContext value={place}>
      <PageView name={name} args={args} />
    </PlaceContext>
  );
  return (
    <RouteContext value={route}>
      <GuardsContext value={route.guards}>
        <div
          ref={layer}
          className={`${styles.layer} ${styles[kind]}`}
          data-state={state}
          data-place={isPage(route) ? place.name : undefined}
          data-bare={isBare}
          data-front={state === 'open' || undefined}
          inert={useAfterFrame(isInert)}
          aria-hidden={isCovered(state) || undefined}
          {...(isMain && { role: 'main', 'aria-label': pageName || undefined })}
          tabIndex={-1}
        >
          {isDismissible && <Outside className={styles.outside} onTap={leave} />}
          <Deferred isVisible={state === 'open'} wait={isPage(route) ? <PageWait /> : undefined}>
            {kind === 'sheet' ? (
              <Sheet look={sheet} onClose={leave}>
                {sheet.wait ? <Suspense fallback={sheet.wait}>{view}</Suspense> : view}
              </Sheet>
            ) : (
              view
            )}
          </Deferred>
        </div>
      </GuardsContext>
    </RouteContext>
  );
}

/** Where the focus was before each route opened. */
const openers = new WeakMap<Route, Element | null>();

let isByKey = false;
addEventListener('keydown', () => (isByKey = true), { capture: true, passive: true });
addEventListener('pointerdown', () => (isByKey = false), { capture: true, passive: true });

/**
 * Gives the focus back to `opener`. If that has gone, like the button of a bet that is cashed out, the page in front
 * has it.
 */
function returnFocus(opener: Element | null | undefined, wasByKey: boolean): void {
  const isFree = () => document.activeElement === document.body;
  const focus = (element?: Element | null) => (element as HTMLElement)?.focus({ preventScroll: true });
  // A field gets the focus back only for keys: on a phone it would bring up the on-screen keyboard again.
  const isWanted = wasByKey || !opener?.matches('input, textarea');
  // What has opened the layer may be leaving with it.
  if (isFree() && isWanted && !opener?.closest('[aria-hidden]')) focus(opener);
  if (isFree()) focus([...document.querySelectorAll('[data-front]')].at(-1));
}

/** Keys and screen readers go on in what has opened. */
function useFocusAtOpening(layer: RefObject<HTMLElement | null>, route: Route): void {
  useLayoutEffect(() => {
    const { activeElement, body } = document;
    const last = pageStack.leaving.at(-1);
    // The last of several alerts in a row returns to where the first was opened.
    const opener = last && activeElement === body ? openers.get(last) : activeElement;
    openers.set(route, opener ?? null);
    layer.current?.focus({ preventScroll: true });
  }, [layer, route]);
}

/** Forgets a route once its layer has moved away. Keys and screen readers return to where they were. */
function useEndOnceAway(layer: RefObject<HTMLElement | null>, route: Route, isGone: boolean): void {
  useEffect(() => {
    if (!isGone) return;
    const wasByKey = isByKey;
    if (!isPage(route)) holdSpot(layer.current);
    // The on-screen keyboard goes too, and no key reaches what is leaving.
    if (layer.current?.contains(document.activeElement)) (document.activeElement as HTMLElement).blur();
    // The layer is in sight for a moment yet. Screen readers find nothing there: the next one can have the same
    // buttons.
    layer.current?.setAttribute('aria-hidden', 'true');
    // Only the movements of the layer itself: what is inside may move for ever.
    const moves = layer.current?.getAnimations?.().map(({ finished }) => finished) ?? [];
    void Promise.allSettled(moves).then(() => {
      returnFocus(openers.get(route), wasByKey);
      pageStack.forget(route);
    });
  }, [isGone, layer, route]);
}
