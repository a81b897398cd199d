import { MainAnalytic } from './main_analytic';

/** For `onClickCapture` around matches that stand there because the player is fond of them, or the partner of the match. */
export function reportTakenPrice({ target }: { target: EventTarget }): void {
  const price = target instanceof Element ? target.closest<HTMLElement>('[data-id]') : null;
  const name = price?.querySelector('[data-testid]')?.textContent ?? '';
  if (price) MainAnalytic.myFavoriteTeam({ id: Number(price.dataset.id), name });
}
