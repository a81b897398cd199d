/** The back-end's numbers of sports for which the client has rules of their own. */
export const FOOTBALL = 1;
export const CRICKET = 19;
export const GOLF = 27;
