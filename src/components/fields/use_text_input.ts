import {
  type FocusEvent,
  type FormEvent,
  type InputHTMLAttributes,
  type Ref,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { hasReducedMotion } from '@/platform/motion';
import { withoutMarks } from '@/values/typed_text';

/** Fields for e-mail addresses know no cursor, and fail when they are given one. */
function setCursor(input: HTMLInputElement, place: number): void {
  if (input.selectionStart !== null) input.setSelectionRange(place, place);
}

/** Turns what was typed into what may stand there, as "1,5" into "1.5". */
export type Format = (text: string, isDeleting: boolean) => string;

export interface TypingRules {
  format?: Format;
  /** Whether a key does anything. What is pasted or filled in is for `format` alone. */
  takes?: (key: string) => boolean;
  /** Whether some of what was typed is left out, though the player may have meant it. */
  isCut?: (typed: string) => boolean;
  /** A tap selects the whole text, so that the next key begins anew. A second tap sets the cursor. */
  isTakenWhole?: boolean;
  /** How long the text may be once it has its form. */
  maxLength?: number;
  /** What is left of the text once the player leaves the field. */
  tidy?: (text: string) => string;
}

/** Selects the whole text when the tap is over, or sets the cursor, as browsers do, if all is selected already. */
function takeWhole(input: HTMLInputElement): void {
  const { value } = input;
  const isFocused = () => document.activeElement === input;
  if (!value || (isFocused() && input.selectionStart === 0 && input.selectionEnd === value.length)) return;
  const select = () => {
    // A player who has selected a part of the text means that part, and a fast finger may be typing already.
    const isPartChosen = input.selectionStart !== input.selectionEnd;
    if (isFocused() && !isPartChosen && input.value === value) input.setSelectionRange(0, value.length);
  };
  // The click may reach another element: with the focus come the quick amounts, and the field moves up.
  addEventListener('mouseup', () => setTimeout(select), { capture: true, once: true });
}

/** Shakes the text, as some of what was typed has been left out. */
function refuse(input: HTMLInputElement): void {
  const color = 'var(--danger)';
  const places = hasReducedMotion() ? [0, 0] : [0, -5, 5, -5, 5, 0, 0, 0];
  input.animate(
    places.map((x) => ({ color, transform: `translateX(${x}px)` })),
    800,
  );
}

/** What has been added to `text` before the cursor. `front`: all that stands before it now. */
function addedTo(text: string, front: string): string {
  let same = 0;
  while (same < front.length && front[same] === text[same]) same++;
  return front.slice(same);
}

const lettersOf = (text: string) => text.replace(/[^\p{L}\d]/gu, '');

/** Where `text` has as many letters and digits behind the cursor as `behind` has. */
function placeBefore(behind: string, text: string): number {
  let place = text.length;
  while (place > 0 && lettersOf(text.slice(place)).length < lettersOf(behind).length) place--;
  return place;
}

/**
 * What the browser may do with a field: fill in what `hint` names, and else nothing. Without a hint, and at "off", Chrome
 * goes by the label, and writes the player's street into "Wallet address". It leaves a field alone whose hint it doesn't
 * know, but keeps what is typed there, and offers it in other fields: only "off" keeps it from that.
 */
const forBrowser = (hint: string | undefined, text: string) => ({
  autoComplete: hint ?? (text ? 'off' : 'none'),
  // Phones begin with a capital, also in a password that is shown.
  autoCapitalize: hint && /username|password|email/.test(hint) ? 'none' : undefined,
});

/** An input whose cursor stays where the player types, whatever `format` makes of the text. */
export function useTextInput(
  text: string,
  onChanged: (text: string) => void,
  {
    format = (typed) => typed,
    takes = () => true,
    isCut,
    isTakenWhole,
    maxLength = Infinity,
    tidy = (left) => left,
    autoComplete,
    onBlur,
  }: TypingRules & Pick<InputHTMLAttributes<HTMLInputElement>, 'autoComplete' | 'onBlur'>,
  outerRef?: Ref<HTMLInputElement>,
) {
  const ref = useRef<HTMLInputElement>(null);
  useImperativeHandle(outerRef, () => ref.current as HTMLInputElement);
  /** While the keyboard still composes a word, that stands as typed: if it were changed, it would be written twice. */
  const [composed, setComposed] = useState<{ typed: string; text: string } | null>(null);
  // Where another text is set meanwhile, like a quick amount, browsers drop the word, and tell nobody of its end.
  if (composed && composed.text !== text) setComposed(null);
  const shown = composed?.typed ?? text;

  /** Where the cursor belongs in the text that `typed` has become. */
  const placeIn = (next: string, typed: string, cursor: number, isDeleting: boolean): number => {
    const before = format(typed.slice(0, cursor), isDeleting);
    const behind = typed.slice(cursor);
    if (before && next.startsWith(before)) return before.length;
    // What `format` has put before the text, or taken from its beginning, moves the cursor along.
    if (next.endsWith(behind)) return next.length - behind.length;
    return lettersOf(next).endsWith(lettersOf(behind)) ? placeBefore(behind, next) : before.length;
  };

  const change = (target: HTMLInputElement, isComposing: boolean): void => {
    const cursor = target.selectionStart ?? target.value.length;
    const came = withoutMarks(target.value.slice(0, cursor));
    const added = addedTo(shown, came);
    const front = !isComposing && added.length === 1 && !takes(added) ? came.slice(0, -1) : came;
    const typed = front + withoutMarks(target.value.slice(cursor));
    const isDeleting = typed.length < shown.length;
    let next = format(typed, isDeleting);
    const before = placeIn(next, typed, front.length, isDeleting);
    // A text that is too long loses the end of what was just typed or pasted, not of what stands behind that.
    const place = Math.max(0, before - Math.max(0, next.length - maxLength));
    if (place < before) next = next.slice(0, place) + next.slice(before);
    next = next.slice(0, maxLength);
    setComposed(isComposing ? { typed: target.value, text: next } : null);
    if (next !== target.value && !isComposing) {
      // Written here and now, since a text that changes by itself sends the cursor to its end.
      target.value = next;
      setCursor(target, place);
    }
    if (isCut?.(typed)) refuse(target);
    // The end of a word is no news: a search would begin anew, under the finger that taps on what it has found.
    if (next !== composed?.text) onChanged(next);
  };

  return {
    ref,
    value: shown,
    ...forBrowser(autoComplete, shown),
    // Phones would put words in the places of names and codes, mostly when the player leaves the field.
    autoCorrect: 'off',
    spellCheck: false,
    onMouseDown({ currentTarget }: { currentTarget: HTMLInputElement }): void {
      if (isTakenWhole) takeWhole(currentTarget);
    },
    onBlur(event: FocusEvent<HTMLInputElement>): void {
      // Without a connection, all fields are out of reach for a while. Then the player types on: "1." becomes "1.5".
      const left = event.target.closest('[inert]') ? text : tidy(text);
      if (left !== text) onChanged(left);
      onBlur?.(event);
    },
    onChange({ currentTarget, nativeEvent }: FormEvent<HTMLInputElement>): void {
      const { inputType, isComposing } = nativeEvent as InputEvent;
      // Safari's engine takes a finished word away, and writes it again at once.
      if (inputType === 'deleteCompositionText') setComposed({ typed: currentTarget.value, text });
      else change(currentTarget, isComposing);
    },
    onCompositionEnd({ currentTarget }: { currentTarget: HTMLInputElement }): void {
      if (composed) change(currentTarget, false);
    },
  };
}
