/*
 * Shows the radio group without and with a title, marked as wrong, and switched off. All samples
 * share the same two items, and the first two keep the choice in state.
 */
import { useState } from 'react';
import { Text } from '../text/text';
import { NorvoRadioWidget } from './norvo_radio_widget';

const items = [
  { value: 0, label: 'SETTINGS.TIME.12H' },
  { value: 1, label: 'SETTINGS.TIME.24H' },
];

export function BelowEachOther() {
  // Starts undefined, so nothing is checked. The footer tests for undefined because 0 is a real
  // choice and has to make it go.
  const [value, setValue] = useState<number>();
  return (
    <NorvoRadioWidget
      items={items}
      groupValue={value}
      onChanged={setValue}
      footer={
        value === undefined && (
          <Text style="bodyR11_16" color="danger">
            Choose one
          </Text>
        )
      }
    />
  );
}

export function InALine() {
  const [value, setValue] = useState(1);
  return (
    <NorvoRadioWidget title="SETTINGS.TIME.TITLE" items={items} groupValue={value} onChanged={setValue} />
  );
}

export const Wrong = () => <NorvoRadioWidget items={items} onChanged={() => {}} isValid={false} />;

export const SwitchedOff = () => (
  <NorvoRadioWidget items={items} groupValue={1} onChanged={() => {}} isEnabled={false} />
);
