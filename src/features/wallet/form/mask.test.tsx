// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, expect, it } from 'vitest';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { paymentMask } from './mask';

const IBAN = 'UU99 AAAA AAAA AAAA AAAA AAAA AAAA AAAA AA';
const GERMAN = 'UU99 AAAA AAAA AAAA AAAA AA';
const CARD = '9999 9999 9999 9999';
const KENYA = '+254 999 999999';
const RUSSIA = '+7 (999) 999-99-99';

function Field({ mask: text }: { mask: string }) {
  const [value, setValue] = useState('');
  const { format, takes } = paymentMask(text);
  return <NorvoTextField label="" value={value} onChanged={setValue} format={format} takes={takes} />;
}

/** Key by key: "<" deletes, "←" and "→" move the cursor; "[…]" is pasted at once, and "{…}" filled in by the browser. */
function type(mask: string, keys: string): string {
  render(<Field mask={mask} />);
  const input: HTMLInputElement = screen.getByRole('textbox');
  const put = (added: string, from: number, to: number) => {
    const text = input.value.slice(0, from) + added + input.value.slice(to);
    // As a browser does it: first the text and the cursor, then the event.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input, text);
    input.setSelectionRange(from + added.length, from + added.length);
    fireEvent.input(input);
  };
  for (const [key] of keys.matchAll(/\[.*?\]|\{.*?\}|./gu)) {
    const cursor = input.selectionStart ?? 0;
    const move = { '←': -1, '→': 1 }[key];
    if (move) input.setSelectionRange(cursor + move, cursor + move);
    else if (key === '<') put('', Math.max(0, cursor - 1), cursor);
    else if (key.startsWith('{')) put(key.slice(1, -1), 0, input.value.length);
    else put(key.length > 1 ? key.slice(1, -1) : key, cursor, cursor);
  }
  return input.value.trim();
}

afterEach(cleanup);

it.each([
  // The number of a bank account, in every way that people write it.
  [IBAN, 'DE89370400440532013000', 'DE89 3704 0044 0532 0130 00'],
  [IBAN, 'de89 3704 0044 0532 0130 00', 'DE89 3704 0044 0532 0130 00'],
  [IBAN, '[IBAN DE89 3704 0044 0532 0130 00]', 'DE89 3704 0044 0532 0130 00'],
  [IBAN, 'IBAN: DE89 3704 0044 0532 0130 00', 'DE89 3704 0044 0532 0130 00'],
  [IBAN, '{\u2066de89-3704-0044-0532-0130-00\u2069}', 'DE89 3704 0044 0532 0130 00'],
  [IBAN, 'DE٨٩ ٣٧٠٤', 'DE89 3704'],
  [IBAN, '[FR7630006000011234567890189]', 'FR76 3000 6000 0112 3456 7890 189'],
  [IBAN, 'AE070331234567890123456', 'AE07 0331 2345 6789 0123 456'],
  // While the number isn't complete, nothing that has been typed gets lost.
  [IBAN, 'D89 3704←←←←←←←E', 'DE89 3704'],
  [IBAN, 'DE89 3704<<<<<<<<F', 'DF'],
  [IBAN, 'DE89 3704←←←←←←<7', 'DE87 3704'],
  // A number that the mask wasn't written for stays as the player has entered it, to the last digit.
  [GERMAN, '[fr7630006000011234567890189]', 'FR7630006000011234567890189'],
  [GERMAN, 'DE893704004405320130001', 'DE89 3704 0044 0532 0130 001'],
  // The player types the right digit before deleting the wrong one.
  [GERMAN, 'DE89370400440532013900←←←←0', 'DE89 3704 0044 0532 01309 00'],
  [GERMAN, 'DE89370400440532013900←←←←0→<', 'DE89 3704 0044 0532 0130 00'],

  [CARD, '4111-1111x1111 1111', '4111 1111 1111 1111'],
  [CARD, '[O111 1111 1111 1111]', 'O111 1111 1111 1111'],
  [CARD, '41111111111111112', '4111 1111 1111 11112'],

  // A phone number behind its calling code. A player who types that code, too, doesn't get it twice.
  [RUSSIA, '+79161234567', '+7 (916) 123-45-67'],
  [RUSSIA, '9161234567', '+7 (916) 123-45-67'],
  [RUSSIA, '[79161234567]', '+7 (916) 123-45-67'],
  [RUSSIA, '{+7 916 123-45-67}', '+7 (916) 123-45-67'],
  [RUSSIA, '{007 916 123-45-67}', '+7 (916) 123-45-67'],
  [RUSSIA, '+7', ''],
  [RUSSIA, '912<<<<', ''],
  [RUSSIA, '9161234567←←←←←←←←←←←←<2', '+7 (926) 123-45-67'],
  [KENYA, '+254712345678', '+254 712 345678'],
  [KENYA, '712345678', '+254 712 345678'],
  [KENYA, '712345678←←←←←←←←←<8', '+254 812 345678'],
  [KENYA, '[+254 712 345678]', '+254 712 345678'],
  [KENYA, '{254712345678}', '+254 712 345678'],
  [KENYA, '254712345678', '+254 712 345678'],
  [KENYA, '٧١٢٣٤٥٦٧٨', '+254 712 345678'],
  // As it is dialled at home.
  [KENYA, '0712345678', '+254 712 345678'],
  [KENYA, '[0712345678]', '+254 712 345678'],
  [KENYA, '{+254 (0)712 345678}', '+254 712 345678'],
  ['+39 999 9999999', '0612345678', '+39 061 2345678'],
  // With an 8 or a 7 that may be its own, a number is too long: no digit gets lost.
  [RUSSIA, '79161234567', '+7 (791) 612-34-567'],
  [RUSSIA, '[8 916 123-45-67]', '8 916 123-45-67'],
  // A number of another country.
  [KENYA, '+49151', '+49151'],
  // A 9 in the mask's calling code is a digit, not a place for one.
  ['+91 99999 99999', '9876543210', '+91 98765 43210'],
  ['+39 999 9999999', '3281234567', '+39 328 1234567'],
  ['+998 (##) ###-##-##', '+998901234567', '+998 (90) 123-45-67'],
  // A mask for a number without a calling code, as it is dialled at home.
  ['07999 999999', '07912345678', '07912 345678'],
  ['07999 999999', '912345678', '07912 345678'],
])('%s with %s typed is %s', (mask, keys, text) => expect(type(mask, keys)).toBe(text));
