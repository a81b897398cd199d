/** Whether the player is typing into a field, and so has the on-screen keyboard below it. */
export const isTyping = (): boolean => document.activeElement?.matches('input, textarea') ?? false;
