/*
 * Shows three choices with the second chosen at first; the last has no note, and its 0 is an
 * ordinary value.
 */
import { useState } from 'react';
import { Picks } from './picks';

const items = [
  { value: 1, title: '24 hours', note: 'until Thu 31 Dec, 09:52' },
  { value: 7, title: '1 week', note: 'until Wed 6 Jan, 09:52' },
  { value: 0, title: 'Never' },
];

export function Lengths() {
  const [value, setValue] = useState(7);
  return <Picks label="How long" items={items} value={value} onChanged={setValue} />;
}
