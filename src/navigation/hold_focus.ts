const CONTROL = ':is(a[href], button:enabled):not([tabindex="-1"])';

const controlIn = (node: Node | null) =>
  node instanceof Element ? (node.matches(CONTROL) ? node : node.querySelector(CONTROL)) : null;

/**
 * A button can go with what it removes, like a row of a list. Keys and screen readers then go on with the next row:
 * browsers would have them begin anew at the top of the document.
 */
export function holdFocus(): void {
  let focused: Element;
  const observer = new MutationObserver((changes) => {
    const gone = changes.find(({ removedNodes }) =>
      Array.from(removedNodes).some((node) => node.contains(focused)),
    );
    if (!gone || focused.isConnected) return;
    const { target, nextSibling, previousSibling } = gone;
    const page = (target as Element).closest('[tabindex="-1"]');
    for (const next of [controlIn(nextSibling), controlIn(previousSibling), page])
      if (document.activeElement === document.body)
        (next as HTMLElement | null)?.focus({ preventScroll: true });
  });
  addEventListener('focusin', ({ target }) => {
    observer.disconnect();
    focused = target as Element;
    // Who has left a field may have done so to be rid of the on-screen keyboard, and needs no other control.
    if (focused.matches('input, textarea')) return;
    for (let box = focused.parentElement; box; box = box.parentElement)
      observer.observe(box, { childList: true });
  });
}
