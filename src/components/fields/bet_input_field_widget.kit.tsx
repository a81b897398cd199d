/*
 * Examples of the stake field: in a dock, paid for eleven lines, and below the least stake. Each
 * one holds the text in its own state and hands it back as `value`.
 */
import { useState } from 'react';
import { BetInputFieldWidget } from './bet_input_field_widget';
import { QuickAmountsDock } from './quick_amounts_dock';

/** While the field is in use, the quick amounts stand at the foot of the dock. */
export function Stake() {
  const [stake, setStake] = useState('');
  return (
    <QuickAmountsDock>
      <BetInputFieldWidget label="Stake" hint="Stake, min 0.50 €" value={stake} onChanged={setStake} />
    </QuickAmountsDock>
  );
}

export function PaidForEachLine() {
  const [stake, setStake] = useState('2.00');
  return <BetInputFieldWidget label="Stake" value={stake} onChanged={setStake} count={11} />;
}

export function TooLow() {
  const [stake, setStake] = useState('0.20');
  // `Number('')` is 0, so an emptied field counts as too low as well.
  const errorText = Number(stake) < 0.5 ? 'The least stake is 0.50 €' : '';
  return <BetInputFieldWidget label="Stake" value={stake} onChanged={setStake} errorText={errorText} />;
}
