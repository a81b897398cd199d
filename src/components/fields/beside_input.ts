import type { MouseEvent } from 'react';

/** What stands beside the input: neither the input itself, nor a button with an action of its own. */
const isBeside = ({ target }: MouseEvent) =>
  target instanceof Element && !target.closest('input, textarea, button');

/** For a button that changes how the text stands there: whoever is typing goes on, and the phone's keyboard stays. */
export const keepFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() };

/**
 * For the box around an input: a tap anywhere in it means the input. `data-field` tells `followKeyboard` not to put the
 * keyboard away under such a tap: the field would move, and the tap would hit something else.
 */
export const besideInput = (isTakenWhole = false) => ({
  'data-field': true,
  onMouseDown(event: MouseEvent): void {
    if (isBeside(event)) event.preventDefault();
  },
  onClick(event: MouseEvent): void {
    if (!isBeside(event)) return;
    const input = event.currentTarget.querySelector<HTMLInputElement>('input, textarea');
    input?.focus();
    if (isTakenWhole) input?.select();
  },
});
