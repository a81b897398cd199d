/*
 * Examples of the text field with a label, an error, a password, more in the box, and switched
 * off. Those that can be typed in hold the text in their own state, and the caller supplies the
 * judgement and the format.
 */
import { useState } from 'react';
import { Icon } from '../icons/icon';
import { CustomTextField } from './custom_text_field';

export function WithLabel() {
  const [text, setText] = useState('');
  return <CustomTextField label="Promo code" hint="WELCOME" value={text} onChanged={setText} />;
}

export function WithError() {
  const [text, setText] = useState('someone@');
  // Wants an @, something after it and then a point: "someone@" fails, so the example opens with
  // its error, while "a@b." would already pass.
  const isValid = /@.+\./.test(text);
  return (
    <CustomTextField
      label="E-mail"
      type="email"
      value={text}
      onChanged={setText}
      isValid={isValid}
      errorText="This is no e-mail address"
    />
  );
}

export function Password() {
  // Starts with a text, so that the eye has something to uncover.
  const [text, setText] = useState('correct horse');
  return (
    <CustomTextField
      label="Password"
      value={text}
      onChanged={setText}
      isPassword
      autoComplete="current-password"
    />
  );
}

export function WithMoreInTheBox() {
  const [text, setText] = useState('10');
  return (
    <CustomTextField
      label="Amount"
      isLabelHidden
      inputMode="decimal"
      value={text}
      onChanged={setText}
      format={(typed) => typed.replace(',', '.').match(/^\d+(\.\d{0,2})?/)?.[0] ?? ''}
      prefix={<Icon name="ticket" className="" />}
      suffix="EUR"
    />
  );
}

export const SwitchedOff = () => (
  <CustomTextField label="User name" value="alex" onChanged={() => {}} isEnabled={false} />
);
