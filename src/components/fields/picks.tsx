import { useId } from 'react';
import { Text } from '../text/text';
import styles from './picks.module.css';

interface PicksProps<T> {
  items: readonly {
    value: T;
    title: string;
    /** What follows from this choice, at the end of its row. */
    note?: string;
  }[];
  /** Nothing is chosen while it isn't among the items. */
  value: T | null;
  onChanged: (value: T) => void;
  label: string;
}

/** A few choices that are worth a row each. They have no partner's colour: players also protect themselves by them. */
export function Picks<T extends string | number>({ items, value, onChanged, label }: PicksProps<T>) {
  const name = useId();
  return (
    <div className={styles.picks} role="radiogroup" aria-label={label}>
      {items.map((item) => (
        <label key={item.value} className={styles.pick}>
          <Text style="bodyM14_16">{item.title}</Text>
          {item.note && (
            <Text style="bodyR13_16" color="textSoft">
              {item.note}
            </Text>
          )}
          <input
            type="radio"
            name={name}
            checked={item.value === value}
            onChange={() => onChanged(item.value)}
          />
        </label>
      ))}
    </div>
  );
}
