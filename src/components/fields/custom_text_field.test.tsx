// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { CustomTextField } from './custom_text_field';

// Several tests use the labels "Amount" and "Stake" again, and a field left in the document would
// be found along with the new one.
afterEach(cleanup);

/** Sets the text and the cursor, as a browser does before it sends the event. */
function write(input: HTMLInputElement, text: string, cursor = text.length): void {
  // React puts a setter of its own on the input to remember the last value. A plain `input.value =
  // text` would go through it, and React would then take the event for no change. The setter of
  // the prototype goes past it.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input, text);
  // Comes after the text, since setting a value moves the cursor.
  input.setSelectionRange(cursor, cursor);
}

/**
 * A field with real state, so that a formatted text comes back as `value`. `told` hears of each
 * change before it is stored.
 */
function Amount({ told }: { told?: (text: string) => void }) {
  const [text, setText] = useState('12.5');
  const change = (next: string) => {
    told?.(next);
    setText(next);
  };
  // Keeps the longest beginning that is a number with at most two decimals: "1,5" gives "1.5",
  // "1.255" gives "1.25", and "x" gives an empty text.
  const format = (typed: string) => typed.replace(',', '.').match(/^\d+(\.\d{0,2})?/)?.[0] ?? '';
  return <CustomTextField label="Amount" value={text} onChanged={change} format={format} />;
}

it('takes only what may stand in it, and leaves the cursor where the player types', () => {
  render(<Amount />);
  const input: HTMLInputElement = screen.getByLabelText('Amount');
  const type = (value: string, cursor: number) => {
    write(input, value, cursor);
    fireEvent.input(input);
    return [input.value, input.selectionStart];
  };
  // The x after the 1 ends the number, so "1" is left, and the cursor moves from 2 to the end of
  // that.
  expect(type('1x2.5', 2)).toEqual(['1', 1]);
  expect(type('1,', 2)).toEqual(['1.', 2]);
  // The cursor has to stay at 3, in the middle. Merely writing the shorter text into the input
  // would send it to the end, at 4.
  expect(type('1.255', 3)).toEqual(['1.25', 3]);
});

it('leaves a word alone until the keyboard has finished it', () => {
  render(<Amount />);
  const input: HTMLInputElement = screen.getByLabelText('Amount');
  // `format` would make "1." of "1,". While `isComposing` is set the input must keep the comma, as
  // a changed text would disturb the word that the keyboard is still building.
  for (const text of ['1,', '1,5']) {
    write(input, text);
    fireEvent(input, new InputEvent('input', { bubbles: true, isComposing: true }));
    expect(input.value).toBe(text);
  }
  fireEvent.compositionEnd(input);
  expect(input.value).toBe('1.5');
});

it('tells of a word once, also where the browser writes it again at its end', () => {
  const told = vi.fn();
  render(<Amount told={told} />);
  const input: HTMLInputElement = screen.getByLabelText('Amount');
  // The word is written, taken out and put in again, all before `compositionEnd`. Telling of each
  // step would report an empty text in between.
  for (const [inputType, text] of [
    ['insertCompositionText', '1,5'],
    ['deleteCompositionText', ''],
    ['insertFromComposition', '1,5'],
  ] as const) {
    write(input, text);
    fireEvent(input, new InputEvent('input', { bubbles: true, isComposing: true, inputType }));
  }
  fireEvent.compositionEnd(input);
  expect([input.value, told.mock.calls]).toEqual(['1.5', [['1.5']]]);
});

it('forgets a word in whose place another text was set', () => {
  // This `format` leaves nothing of any text, so whatever still shows was either not formatted or
  // came in as `value`.
  const field = (text: string) => (
    <CustomTextField label="Stake" value={text} onChanged={() => {}} format={() => ''} />
  );
  const { rerender } = render(field(''));
  const input: HTMLInputElement = screen.getByLabelText('Stake');
  write(input, 'あ');
  fireEvent(input, new InputEvent('input', { bubbles: true, isComposing: true }));
  // The first `rerender` brings the same empty `value`, and the unfinished word stays. "50" takes
  // its place, and the empty text after that must not bring the word back.
  const shown = ['', '50', ''].map((text) => {
    rerender(field(text));
    return input.value;
  });
  expect(shown).toEqual(['あ', '50', '']);
});

// Cut to 9 characters first, "601 234 567" would lose its last two digits. Formatted first, it has
// just 9. The second text becomes "1234567.89", of which 8 characters end with the point.
it.each([
  ['601 234 567', 9, '601234567'],
  ['1 234 567,89', 8, '1234567.'],
])('formats what is pasted before it looks at the limit: %s', (pasted, maxLength, kept) => {
  const onChanged = vi.fn();
  const format = (typed: string) => typed.replaceAll(' ', '').replace(',', '.');
  render(
    <CustomTextField label="Number" value="" onChanged={onChanged} format={format} maxLength={maxLength} />,
  );
  fireEvent.change(screen.getByLabelText('Number'), { target: { value: pasted } });
  expect(onChanged).toHaveBeenCalledWith(kept);
});

it('takes nothing more once it is full, and loses nothing of its end', () => {
  const onChanged = vi.fn();
  render(<CustomTextField label="Code" value="1234" onChanged={onChanged} maxLength={4} />);
  const input: HTMLInputElement = screen.getByLabelText('Code');
  // An x typed after the 1 of a full field. Cutting at the end would leave "1x23" and lose the 4,
  // so it is the new key that has to go.
  write(input, '1x234', 2);
  fireEvent.input(input);
  expect(onChanged).toHaveBeenCalledWith('1234');
});

it('selects a sum with the first tap, and leaves the second one to the browser', () => {
  vi.useFakeTimers();
  render(<CustomTextField label="Stake" value="2.00" onChanged={() => {}} isTakenWhole />);
  const input: HTMLInputElement = screen.getByLabelText('Stake');
  const tap = () => {
    fireEvent.mouseDown(input);
    input.focus();
    // Stands for the cursor that a browser sets under the finger. If the field leaves a tap alone,
    // this [1, 1] is what remains.
    input.setSelectionRange(1, 1);
    // The field may have moved from under the finger.
    fireEvent.mouseUp(document.body);
    // Lets a selection that is made with a delay happen before the cursor is read.
    vi.runAllTimers();
    return [input.selectionStart, input.selectionEnd];
  };
  // The first tap takes all four characters of "2.00", the second keeps its cursor, and the third
  // selects again.
  expect([tap(), tap(), tap()]).toEqual([
    [0, 4],
    [1, 1],
    [0, 4],
  ]);
  vi.useRealTimers();
});

// For the type "email" browsers give null as `selectionStart` and throw on `setSelectionRange`, so
// putting the cursor back after formatting can't work here.
it('takes a corrected e-mail address, though such a field has no cursor', () => {
  const onChanged = vi.fn();
  render(
    <CustomTextField
      label="E-mail"
      type="email"
      value=""
      onChanged={onChanged}
      format={(typed) => typed.toLowerCase()}
    />,
  );
  fireEvent.change(screen.getByLabelText('E-mail'), { target: { value: 'Alex@team.example' } });
  expect(onChanged).toHaveBeenCalledWith('alex@team.example');
});

it('hides a password until asked, and tells what is wrong', () => {
  const field = (isValid: boolean) => (
    <CustomTextField
      label="Password"
      value="secret"
      onChanged={() => {}}
      isPassword
      isValid={isValid}
      errorText="Too short"
    />
  );
  const { rerender } = render(field(true));
  const input = screen.getByTestId('CustomTextField_TextField_Password');
  expect(input).toHaveProperty('type', 'password');
  fireEvent.click(screen.getByTestId('CustomTextField_eye_inactive'));
  expect(input).toHaveProperty('type', 'text');
  // `errorText` is passed from the start, but while the text is valid the input must not point to
  // it.
  expect(input.getAttribute('aria-describedby')).toBeNull();
  rerender(field(false));
  // Follows the id from the input to the error, as a screen reader does.
  expect(document.getElementById(input.getAttribute('aria-describedby') ?? '')?.textContent).toBe(
    'Too short',
  );
});

it('takes a tap beside its text for one on it, and selects what a key then replaces', () => {
  render(<CustomTextField label="Stake" value="5" onChanged={() => {}} isTakenWhole suffix={<i>x3</i>} />);
  const input: HTMLInputElement = screen.getByLabelText('Stake');
  // `fireEvent` answers false when the default was prevented: the press must not take the focus
  // away from the input.
  expect(fireEvent.mouseDown(screen.getByText('x3'))).toBe(false);
  fireEvent.click(screen.getByText('x3'));
  expect([document.activeElement, input.selectionStart, input.selectionEnd]).toEqual([input, 0, 1]);
});
