/*
 * Shows the text field in its main states: empty, filled, wrong, as a password, with a large
 * amount, and switched off. All but the last keep their text in state, so they can be typed into.
 */
import { useState } from 'react';
import { NorvoTextField } from './norvo_text_field';

export function Empty() {
  const [text, setText] = useState('');
  return (
    <NorvoTextField
      label="First name"
      hint="As in your passport"
      value={text}
      onChanged={setText}
      isRequired
    />
  );
}

export function Filled() {
  const [text, setText] = useState('Maren');
  return <NorvoTextField label="First name" value={text} onChanged={setText} />;
}

export function Wrong() {
  const [text, setText] = useState('T12 W8');
  // The space counts too: "T12 W8" has 6 characters and shows the error, "T12 W8KP" has 8 and
  // clears it.
  return (
    <NorvoTextField
      label="Postcode"
      value={text}
      onChanged={setText}
      errorText={text.length < 8 ? 'A postcode has 7 characters, for example T12 W8KP' : undefined}
    />
  );
}

export function Password() {
  // Starts hidden, and the eye button shows it.
  const [text, setText] = useState('quietriver7');
  return (
    <NorvoTextField
      label="Password"
      value={text}
      onChanged={setText}
      isPassword
      autoComplete="current-password"
    />
  );
}

export function Amount() {
  const [text, setText] = useState('50');
  return <NorvoTextField label="Amount" value={text} onChanged={setText} isBig inputMode="decimal" end="€" />;
}

export const SwitchedOff = () => (
  <NorvoTextField label="User name" value="alex" onChanged={() => {}} isEnabled={false} />
);
