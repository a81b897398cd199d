/** A field that is being typed into has the on-screen keyboard below it. */
export const isTyping = (): boolean => document.activeElement?.matches('input, textarea') ?? false;
