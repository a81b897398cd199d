const CONTROL = ':is(a[href], button:enabled):not([tabindex="-1"])';

const controlIn = (node: Node | null) =>
  node instanceof Element ? (node.matches(CONTROL) ? node : node.querySelector(CONTROL)) : null;

const frontIn = (pages: ParentNode) => [...pages.querySelectorAll('[data-front]')].at(-1) ?? null;

/** A field or a card that the player has scrolled away would come back as soon as it has the focus. */
function isInView(element: Element): boolean {
  const { left, right, top, bottom } = element.getBoundingClientRect();
  return right >= 0 && left < innerWidth && bottom >= 0 && top < innerHeight;
}

/** Browsers would have keys and screen readers begin anew at the top of the document where these find their place again. */
export function holdFocus(): void {
  let focused: HTMLElement;
  /** The player has left the element, maybe to be rid of the on-screen keyboard. */
  let hasLeft = false;
  const focus = (element: Element | null) => {
    if (document.activeElement === document.body)
      (element as HTMLElement | null)?.focus({ preventScroll: true });
  };

  /** A button can go with what it removes, like a row of a list: the next row has its turn. */
  const goOn = ({ target, nextSibling, previousSibling }: MutationRecord) => {
    const page = (target as Element).closest('[tabindex="-1"]');
    // A toast, or all of a page.
    if (!page) return focus(frontIn(document));
    // The next of a pile of cards comes in as the last one goes.
    const newcomer = target !== page && controlIn(target);
    for (const next of [controlIn(nextSibling), controlIn(previousSibling), newcomer, page])
      focus(next || null);
  };

  const observer = new MutationObserver((changes) => {
    for (const change of changes) {
      const { type, target, removedNodes } = change;
      // All pages were out of reach for a while, without a connection.
      if (type === 'attributes') {
        const pages = target as Element;
        const front = !pages.matches('[inert]') && frontIn(pages);
        if (!front) continue;
        // What has opened meanwhile couldn't take the focus.
        if (focused.closest('[aria-hidden], [inert]')) focus(front);
        else if (!hasLeft && isInView(focused)) focus(focused);
      } else if (!focused.isConnected && Array.from(removedNodes).some((node) => node.contains(focused))) {
        // Who has left a field may have done so to be rid of the on-screen keyboard, and needs no other control.
        if (!focused.matches('input, textarea')) goOn(change);
      }
    }
  });

  addEventListener('focusin', ({ target }) => {
    observer.disconnect();
    focused = target as HTMLElement;
    hasLeft = false;
    for (let box = focused.parentElement; box; box = box.parentElement)
      observer.observe(box, { childList: true, attributeFilter: ['inert'] });
  });
  addEventListener('focusout', ({ target }) => {
    hasLeft = !(target as Element).closest('[inert]');
  });
}
