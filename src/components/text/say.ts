import styles from './spoken.module.css';

/** Words have long been read out by then. Left standing, they would be found at the end of the page. */
const CLEAR_MS = 5_000;

let region: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout>;

/**
 * Tells screen readers of a change that others see where it happens. What everybody should read is a toast. Many hear
 * only what comes into a region that was there before: the first call has no words.
 */
export function say(text: string): void {
  if (!region) {
    region = document.createElement('p');
    region.role = 'status';
    region.className = styles.spoken ?? '';
    document.body.append(region);
  }
  region.textContent = text;
  clearTimeout(timer);
  if (text) timer = setTimeout(say, CLEAR_MS, '');
}
