/*
 * Shows the check box alone and with its text, in its usual, wrong and switched-off looks. The
 * first two samples hold their value in state, the others have a fixed one.
 */
import { useState } from 'react';
import { NorvoCheckBox, NorvoCheckboxListTile } from './norvo_check_box';

/**
 * One state drives both boxes, the second showing its opposite. That one must flip the state
 * itself: the value it reports is the one already held.
 */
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

const keep = () => {};

export const Wrong = () => (
  <NorvoCheckboxListTile value={false} onChanged={keep} text="I agree" isValid={false} />
);

export const SwitchedOff = () => (
  <>
    <NorvoCheckboxListTile value onChanged={keep} text="Chosen by the operator" isEnabled={false} />
    <NorvoCheckboxListTile value={false} onChanged={keep} text="Not for now" isEnabled={false} />
  </>
);
