import { Debounce } from '@/values/debounce';

/** Whether the player is typing into a field, and so has the on-screen keyboard below it. */
export const isTyping = (): boolean => document.activeElement?.matches('input, textarea') ?? false;

/** A player who types presses the next key within this time. */
const KEY_MS = 1_500;

/** Ends once the keys rest. What comes up by itself would take the next one, and leave 12 of a stake of 120. */
export const keysRest = (): Promise<void> =>
  new Promise((resolve) => {
    const rest = new Debounce(KEY_MS);
    const wait = () =>
      rest.start(() => {
        removeEventListener('input', wait);
        resolve();
      });
    addEventListener('input', wait);
    wait();
  });
