import type { KeyboardEvent } from 'react';

/** The code that Safari's engine sends for a key with which the keyboard itself has finished a word. */
const USED_BY_KEYBOARD = 229;

/** Whether Enter was pressed to send something. In some scripts it also ends the choice of a word. */
export const isEnter = ({ key, keyCode, nativeEvent }: KeyboardEvent): boolean =>
  key === 'Enter' && !nativeEvent.isComposing && keyCode !== USED_BY_KEYBOARD;

/**
 * Enter in a field sends the form around it. Where there is none, and where the key says "Done", as for every sum of
 * money, it only puts the phone's keyboard away.
 */
export function leaveByEnter(event: KeyboardEvent<HTMLInputElement>): void {
  const { currentTarget: input } = event;
  if (!isEnter(event) || (input.form && input.getAttribute('enterkeyhint') !== 'done')) return;
  event.preventDefault();
  input.blur();
}
