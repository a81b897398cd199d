// @vitest-environment jsdom
import { expect, it } from 'vitest';
import { wordsOf } from '@/core/words';
import { inOrder, toCopy } from './message_text';

it('has the words of a message that was written for a web page', () => {
  expect(wordsOf('<p>IBAN: <b>DE89<br>Tag: 4</b></p>')).toBe('IBAN: DE89\nTag: 4');
});

it('copies what a bank or a wallet takes, and else all that is to be done', () => {
  const address = 'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq';
  // The full stop after the address is split off with the blanks, and neither "0.00123" nor "BTC"
  // counts as a second address or a tag.
  expect(toCopy(`Send 0.00123 BTC to ${address}.\nNetwork: BTC`)).toBe(address);
  const code =
    '00020126330014br.gov.bcb.pix0111123456789095913ANA DE SA6009BRASILIA62140510ABCDE1234563041D3D';
  // The code runs from 000201 to 6304 and its four check characters, 1D3D, with the blanks in the
  // name kept.
  expect(toCopy(`Pix: ${code}\nUntil 12:00`)).toBe(code);
  const others = [
    'IBAN: DE89 3704 0044\nTag: 4711',
    `https://pay.example/${address}`,
    `${address} ${address}2`,
    `${address}\nNumber: 4711`,
    `${address}\nMemo: K7QX`,
  ];
  // No address alone, a link, two addresses, a number and a memo: each makes toCopy give back the
  // whole text.
  expect(others.map(toCopy)).toEqual(others);
});

it('keeps the order of numbers in Arabic, and leaves those in Latin words alone', () => {
  expect(inOrder('الحساب: 0123 4567، +971 50 1\nIBAN: DE89 3704')).toBe(
    'الحساب: \u200e0123 4567، \u200e+971 50 1\nIBAN: DE89 3704',
  );
  // Tags and entities between the Arabic word and the digits are skipped, so the sign lands right
  // before the number.
  expect(inOrder('<p>الحساب:&nbsp;<b>0123 4567</b></p>')).toBe('<p>الحساب:&nbsp;<b>\u200e0123 4567</b></p>');
});
