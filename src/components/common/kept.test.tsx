// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { KeptContent } from '@/core/cms/kept_content';
import { Failure } from '@/core/http/api_result';
import { RequestSystem } from '@/core/http/request_system';
import type { JsonMap } from '@/core/json';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { Shown } from '../shown';
import { Kept } from './kept';

afterEach(cleanup);

it('shows what is on its way, failed, empty or there, and keeps that while it is asked for anew', async () => {
  const orbel = new ScriptedOrbel();
  const request = { command: 'get_names', params: {}, rid: 'NAMES' };
  const names = new KeptAnswer(orbel, request, ({ details }) => details as string[]);
  const view = (isShown = true) => (
    <Shown isShown={isShown}>
      <Kept answer={names} skeleton="waiting" empty="nobody">
        {(all) => all.join()}
      </Kept>
    </Shown>
  );
  const answer = (data: JsonMap, code?: number) => act(async () => orbel.answer('NAMES', data, code));
  const { container, rerender } = render(view());
  expect(container.textContent).toBe('waiting');
  // Nothing is kept yet, so code 3 leaves the data null and brings the error page, whose button
  // loads again: the second request.
  await answer({}, 3);
  fireEvent.click(screen.getByRole('button'));
  expect(orbel.asked('NAMES')).toHaveLength(2);
  // An empty array isn't null: it counts as an answer, and the empty view stands in for it.
  await answer({ details: [] });
  expect(container.textContent).toBe('nobody');

  // Out of sight nothing is asked, even when the connection comes back: the count stays at two.
  // Coming into sight then asks once, not twice, since Kept asks before it listens to the answer.
  rerender(view(false));
  act(() => orbel.reconnect());
  expect(orbel.asked('NAMES')).toHaveLength(2);
  rerender(view());
  expect(orbel.asked('NAMES')).toHaveLength(3);
  expect(container.textContent).toBe('nobody');
  await answer({ details: ['Ann', 'Ben'] });
  expect(container.textContent).toBe('Ann,Ben');
  // The player comes back to the browser.
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
  expect(orbel.asked('NAMES')).toHaveLength(4);
  // This failure comes while there is data, and Kept looks at the status only when the data is
  // null, so the names stay.
  await answer({}, 3);
  expect(container.textContent).toBe('Ann,Ben');
  names.dispose();
});

it('shows a list as empty once the content service says that there is none, also after a failure', async () => {
  // Each load takes the next code: 500 for the one on mounting, 404 for the one asked for below.
  const codes = [500, 404];
  vi.spyOn(RequestSystem, 'get').mockImplementation(async () => new Failure(new Error(), codes.shift()));
  const content = new KeptContent(new ScriptedOrbel(), () => 'https://content.example/a', String);
  const view = render(
    <Kept answer={content} skeleton="waiting" empty="nobody">
      {String}
    </Kept>,
  );
  await act(async () => {});
  expect(view.container.textContent).not.toBe('nobody');
  // The 404 marks the document as missing, and with the data still null the empty view replaces
  // the error page.
  await act(() => content.load(true));
  expect(view.container.textContent).toBe('nobody');
  content.dispose();
});
