/** How far the data of a page is. A refresh keeps "loaded" and what is shown. */
export type StandardStatus = 'init' | 'loading' | 'loaded' | 'error' | 'gameNotFound';
