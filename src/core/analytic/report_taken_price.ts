import { MainAnalytic } from './main_analytic';

/**
 * Reports a price that the player takes in one of their favourite matches, or in one that the partner advertises.
 * For `onClickCapture` around such matches.
 */
export function reportTakenPrice({ target }: { target: EventTarget }): void {
  const price = target instanceof Element ? target.closest<HTMLElement>('[data-id]') : null;
  const name = price?.querySelector('[data-testid]')?.textContent ?? '';
  if (price) MainAnalytic.myFavoriteTeam({ id: Number(price.dataset.id), name });
}
