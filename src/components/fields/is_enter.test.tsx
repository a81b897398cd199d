// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { moneyInput } from './formats';
import { NorvoTextField } from './norvo_text_field';

it('sends a form by Enter, but never where the key says “Done”: that moved money', () => {
  const field = { value: '5', onChanged: () => {} };
  render(
    <form>
      <NorvoTextField {...field} {...moneyInput} label="Amount" />
      <NorvoTextField {...field} label="Code" />
    </form>,
  );
  const isSent = (label: string) => fireEvent.keyDown(screen.getByLabelText(label), { key: 'Enter' });
  expect([isSent('Amount'), isSent('Code')]).toEqual([false, true]);
});
