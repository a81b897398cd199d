import type { CSSProperties } from 'react';
import styles from './range_slider.module.css';

type Range = readonly [from: number, to: number];

interface RangeSliderProps {
  bounds: Range;
  value: Range;
  step: number;
  onChanged: (value: Range) => void;
  /** Translated: what the two thumbs limit. */
  label: string;
  /** Both ends as the player reads them, where that isn't by their numbers: screen readers say so. */
  texts?: readonly (string | number)[] | undefined;
}

/** Two thumbs on one track: the least and the most. */
export function RangeSlider({
  bounds: [min, max],
  value: [from, to],
  step,
  onChanged,
  label,
  texts = [],
}: RangeSliderProps) {
  const placeOf = (end: number) => (max > min ? (end - min) / (max - min) : 0);
  const isStuck = max <= min;
  const input = { min, max, step, disabled: isStuck, 'aria-label': label };
  return (
    <span
      className={styles.slider}
      style={{ '--from': placeOf(from), '--to': isStuck ? 1 : placeOf(to) } as CSSProperties}
    >
      <input
        type="range"
        {...input}
        value={from}
        aria-valuetext={texts[0]?.toString()}
        // In the upper half the lower thumb lies in front: where both stand at the end, it alone can still be moved.
        data-first={placeOf(from) > 0.5}
        onChange={({ target }) => onChanged([Math.min(target.valueAsNumber, to), to])}
      />
      <input
        type="range"
        {...input}
        value={to}
        aria-valuetext={texts[1]?.toString()}
        onChange={({ target }) => onChanged([from, Math.max(target.valueAsNumber, from)])}
      />
    </span>
  );
}
