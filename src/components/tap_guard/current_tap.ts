/**
 * When the finger came down whose tap is being dealt with. A busy phone tells of a tap late, and an iPhone then gives the
 * click that later time. So this says how far apart two taps were, and `performance.now()` doesn't.
 */
export const currentTap: { at?: number } = {};
