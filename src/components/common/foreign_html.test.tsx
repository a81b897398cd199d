// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { ForeignHtml } from './foreign_html';

it('runs nothing that others have written, and opens their links outside', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  render(
    <ForeignHtml
      html={`<a href="https://team.example/rules"><b>Rules</b></a>
        <a href="javascript:alert(1)">Trap</a>
        <img src="x" onerror="alert(1)"><script>alert(1)</script><form><input name="password"></form>`}
    />,
  );
  const rules = await screen.findByText('Rules');
  expect(document.body.innerHTML).not.toMatch(/javascript|onerror|script|password/);
  fireEvent.click(screen.getByText('Trap'));
  expect(open).not.toHaveBeenCalled();
  fireEvent.click(rules);
  expect(String(open.mock.calls[0]?.[0])).toBe('https://team.example/rules');
  expect(open.mock.calls[0]?.[2]).toContain('noopener');
});
