/** A tap this soon after something has changed or moved was meant for what stood there before. */
export const LATE_TAP_MS = 400;
