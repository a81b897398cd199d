import { useState } from 'react';
import { toLatinDigits } from '@/values/text';
import { CODE_LENGTH } from '../domain/two_factor_verification';
import styles from './code_cells.module.css';

interface CodeCellsProps {
  /** What it is the code of, for those who can't see the cells. */
  label: string;
  value: string;
  onChanged: (code: string) => void;
}

const CELLS = Array.from({ length: CODE_LENGTH }, (_, i) => i);

/** One field that looks like six, so that a code can be pasted, and filled in by the phone. */
export function CodeCells({ label, value, onChanged }: CodeCellsProps) {
  const [isFocused, setFocused] = useState(false);
  const current = Math.min(value.length, CODE_LENGTH - 1);
  return (
    <div className={styles.cells} dir="ltr">
      {CELLS.map((i) => (
        <span key={i} data-filled={i < value.length} data-current={isFocused && i === current}>
          {value[i]}
        </span>
      ))}
      <input
        className={styles.input}
        aria-label={label}
        value={value}
        onChange={({ target }) =>
          onChanged(toLatinDigits(target.value).replace(/\D/g, '').slice(0, CODE_LENGTH))
        }
        // Digits come and go at the end only: the cells show no other place.
        onSelect={({ currentTarget }) => currentTarget.setSelectionRange(CODE_LENGTH, CODE_LENGTH)}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        autoComplete="one-time-code"
        inputMode="numeric"
      />
    </div>
  );
}
