/** Prices, and buttons that spend or throw something away: `data-act` says what a tap does, and to what. */
export const GUARDED = ':is(button[data-id], button[data-act])';
/** All that a tap can do something with. `data-outside`: what lies around a dialog and closes it. */
const CONTROL = 'button, a, label, input, select, textarea, [data-outside]';

export interface Spot {
  x: number;
  y: number;
}

/** What a finger finds. Where there is no control, a tap does nothing. */
export interface Found {
  control: HTMLElement | null;
  /** What a tap there does, as far as that is known. */
  name: string;
  /** The page, dialog or sheet that it stands in. */
  layer: Element | null;
}

export const guardedAt = (target: EventTarget | null) =>
  target instanceof Element ? target.closest<HTMLElement>(GUARDED) : null;

/** A runner's price and its starting price are two bets on one selection. */
export const actOf = ({ dataset: { act, id, sp = '' } }: HTMLElement) => act ?? `${id} ${sp}`;

/**
 * Names a control by its words, unless a `data-tap` says what it does. A control that has opened a panel can stand in it
 * once more, to close it, as the balance does: `ariaExpanded` tells the two apart.
 */
const wordsOf = ({ dataset, ariaLabel, ariaExpanded, textContent }: HTMLElement) =>
  `${dataset.tap ?? (ariaLabel || textContent)} ${ariaExpanded ?? ''}`.trim();

export function whatIsAt(target: EventTarget | null): Found {
  const control = target instanceof Element ? target.closest<HTMLElement>(CONTROL) : null;
  if (!control) return { control, name: '', layer: null };
  const name = control.matches(GUARDED) ? actOf(control) : wordsOf(control);
  return { control, name, layer: control.closest('[data-front]') };
}

export function isSame(one: Found, other: Found): boolean {
  // A button that throws something away can stay where it is, and then throw away something else.
  if (one.control?.matches(GUARDED)) return one.name === other.name;
  if (one.control === other.control) return true;
  if (one.name === '' || one.name !== other.name) return false;
  // Each page has its "Back". In one list, the same words are those of another row, unless a `data-tap` says otherwise.
  return one.layer !== other.layer || one.control?.dataset.tap !== undefined;
}
