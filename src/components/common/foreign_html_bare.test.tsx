// @vitest-environment jsdom
import { act, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { ForeignHtml } from './foreign_html';

// This import never settles, so the cleaner neither arrives nor fails for the whole test.
vi.mock('dompurify', () => new Promise(() => {}));

it('shows the bare words of a text that can’t be cleaned', () => {
  vi.useFakeTimers();
  render(<ForeignHtml html={'<p onclick="pay()">The <a href="/x">rules</a></p>'} onLink={() => {}} />);
  const words = screen.getByText('The rules');
  expect(getComputedStyle(words).visibility).toBe('hidden');
  // The words are in the page from the start but hidden; only the passing of time shows them.
  act(() => vi.advanceTimersByTime(5_000));
  expect(getComputedStyle(words).visibility).toBe('visible');
  expect(words.outerHTML).not.toMatch(/onclick|href/);
});
