import type { KeyboardEvent } from 'react';

/** What Safari's engine sends for a key that the keyboard has used itself, once its word is finished. */
const USED_BY_KEYBOARD = 229;

/** In some scripts Enter also ends the choice of a word, and then sends nothing. */
export const isEnter = ({ key, keyCode, nativeEvent }: KeyboardEvent): boolean =>
  key === 'Enter' && !nativeEvent.isComposing && keyCode !== USED_BY_KEYBOARD;
