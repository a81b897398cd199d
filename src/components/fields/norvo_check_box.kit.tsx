import { useState } from 'react';
import { NorvoCheckBox, NorvoCheckboxListTile } from './norvo_check_box';

export function Alone() {
  const [value, setValue] = useState(true);
  return (
    <>
      <NorvoCheckBox value={value} onChanged={setValue} label="Select this bet" />{' '}
      <NorvoCheckBox value={!value} onChanged={() => setValue(!value)} label="Select that bet" />
    </>
  );
}

export function WithText() {
  const [value, setValue] = useState(false);
  return (
    <NorvoCheckboxListTile
      value={value}
      onChanged={setValue}
      text="I am over 18 years old and have read the terms and conditions, which I accept"
    />
  );
}
