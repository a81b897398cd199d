/*
 * Examples of the switch, with owners that take a new value at once, late or not at all.
 */
import { useState } from 'react';
import { CustomSwitchWidget } from './custom_switch_widget';

export function WithTitle() {
  const [value, setValue] = useState(true);
  return <CustomSwitchWidget title="Push notifications" value={value} onChanged={setValue} />;
}

/**
 * The value is fixed and `onChanged` does nothing, so a tap doesn't move the thumb.
 */
export const Narrow = () => (
  <CustomSwitchWidget title="Free only" value={false} onChanged={() => {}} isNarrow />
);

/**
 * Both switches show one value, the second inverted, so tapping either moves both.
 */
export function Alone() {
  const [value, setValue] = useState(false);
  return (
    <>
      <CustomSwitchWidget title="Quick bet" isTitleHidden value={value} onChanged={setValue} showIcon />
      <CustomSwitchWidget
        title="Slow bet"
        isTitleHidden
        value={!value}
        onChanged={() => setValue(!value)}
        showIcon
      />
    </>
  );
}

export const SwitchedOff = () => (
  <CustomSwitchWidget title="Face recognition" value={false} onChanged={() => {}} isEnabled={false} />
);

export function SavedByTheBackEnd() {
  const [value, setValue] = useState(false);
  // The switch awaits this promise: it shows its spinner for 1.5 seconds, and `value` changes only
  // at the end.
  const save = async (next: boolean) => {
    await new Promise((resolve) => setTimeout(resolve, 1_500));
    setValue(next);
  };
  return <CustomSwitchWidget title="Marketing by e-mail" value={value} onChanged={save} />;
}
