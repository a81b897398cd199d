/** Whether the player has asked the phone for less motion. */
export const hasReducedMotion = (): boolean => matchMedia('(prefers-reduced-motion: reduce)').matches;

/** How the client scrolls to something by itself. Browsers carry out `behavior: 'smooth'` for calm players, too. */
export const glide = (): ScrollBehavior => (hasReducedMotion() ? 'instant' : 'smooth');
