/**
 * Whether the client runs from the home screen, in a window of its own. Read at the start: once anything fills the screen,
 * the mode is another one.
 */
export const isInstalled = globalThis.matchMedia?.('(display-mode: browser)').matches === false;
