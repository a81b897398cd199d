// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { moneyInput } from './formats';
import { NorvoTextField } from './norvo_text_field';

// Four fields share one form: a sum of money, two filled texts and an empty last one, so each way
// an Enter can go is met once.
it('goes on to what is still empty before it sends a form, and never sends money by “Done”', () => {
  const field = (label: string, value: string) => ({ label, value, onChanged: () => {} });
  render(
    <form>
      <NorvoTextField {...field('Amount', '5')} {...moneyInput} />
      <NorvoTextField {...field('Name', 'Anna')} />
      <NorvoTextField {...field('Town', 'Berlin')} />
      <NorvoTextField {...field('Code', '')} />
    </form>,
  );
  const press = (label: string) => {
    const input = screen.getByLabelText(label);
    input.focus();
    // False comes back once a handler has called preventDefault, so 'sent' means that Enter was
    // left to the browser.
    const isSent = fireEvent.keyDown(input, { key: 'Enter' });
    return isSent ? 'sent' : document.activeElement;
  };
  expect(press('Amount')).toBe(document.body);
  // Town already has a text and is passed over.
  expect(press('Name')).toBe(screen.getByLabelText('Code'));
  expect(press('Code')).toBe('sent');
});
