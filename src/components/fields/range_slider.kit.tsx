/*
 * Keeps both ends as one pair, 1.5 to 3 at first.
 */
import { useState } from 'react';
import { RangeSlider } from './range_slider';

export function Ends() {
  const [value, setValue] = useState<readonly [number, number]>([1.5, 3]);
  return <RangeSlider label="Odds" bounds={[1.01, 5]} step={0.01} value={value} onChanged={setValue} />;
}
