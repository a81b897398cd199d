import type { Page } from '@playwright/test';

/** Draws a finger over the middle of the screen, from one height to the next. */
export async function draw(page: Page, ...[first = 0, ...heights]: number[]): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...at: number[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: at.map((y) => ({ x: 195, y })) });
  await touch('touchStart', first);
  let last = first;
  for (const height of heights) {
    for (let step = 1; step <= 10; step++) await touch('touchMove', last + ((height - last) * step) / 10);
    last = height;
  }
  await touch('touchEnd');
}
