// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { PagePart } from './page_part';

afterEach(cleanup);

it('asks again for code that got lost on the way', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The first call rejects and later ones resolve, so the greeting can only come from a second
  // call.
  const load = vi
    .fn<() => Promise<(props: { name: string }) => string>>()
    .mockRejectedValueOnce(new TypeError('lost'))
    .mockResolvedValue(({ name }) => `Hello ${name}`);
  render(<PagePart load={load} props={{ name: 'Ann' }} />);
  // Waits until the boundary has drawn its notice, whose one button is the retry.
  fireEvent.click(await screen.findByRole('button'));
  expect(await screen.findByText('Hello Ann')).toBeTruthy();
  // The retry must drop the cached view, which would keep its rejection.
  expect(load).toHaveBeenCalledTimes(2);
});
