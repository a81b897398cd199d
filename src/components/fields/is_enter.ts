import type { KeyboardEvent } from 'react';

/** The code that Safari's engine sends for a key with which the keyboard itself has finished a word. */
const USED_BY_KEYBOARD = 229;

/** Whether Enter was pressed to send something. In some scripts it also ends the choice of a word. */
export const isEnter = ({ key, keyCode, nativeEvent }: KeyboardEvent): boolean =>
  key === 'Enter' && !nativeEvent.isComposing && keyCode !== USED_BY_KEYBOARD;

const TYPED = 'textarea, input:not([type="radio"], [type="checkbox"], [type="file"], [readonly])';

/** Leads to the next field of the form that is still empty. Those that are out of sight take no focus. */
function goOnFrom(input: HTMLInputElement): boolean {
  const fields = [...(input.form?.elements ?? [])] as HTMLInputElement[];
  return fields.slice(fields.indexOf(input) + 1).some((field) => {
    if (!field.matches(TYPED) || field.value) return false;
    field.focus();
    return document.activeElement === field;
  });
}

/**
 * Enter in a field leads to the next one that is empty, and sends the form when there is none. Without a form, and where
 * the key says "Done", as for every sum of money, it only puts the phone's keyboard away.
 */
export function goOnByEnter(event: KeyboardEvent<HTMLInputElement>): void {
  if (!isEnter(event)) return;
  const { currentTarget: input } = event;
  const isDone = !input.form || input.getAttribute('enterkeyhint') === 'done';
  if (isDone) input.blur();
  if (isDone || goOnFrom(input)) event.preventDefault();
}
