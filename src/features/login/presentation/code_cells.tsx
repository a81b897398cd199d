import { useEffect, useRef, useState } from 'react';
import { CODE_LENGTH } from '../domain/two_factor_verification';
import { typedCode } from '../domain/typed_code';
import styles from './code_cells.module.css';

interface CodeCellsProps {
  /** What the code is for. Only screen readers say it. */
  label: string;
  value: string;
  onChanged: (code: string) => void;
}

const FOCUS_MS = 150;

const CELLS = Array.from({ length: CODE_LENGTH }, (_, i) => i);

/** One field that looks like six, so that a code can be pasted, and filled in by the phone. */
export function CodeCells({ label, value, onChanged }: CodeCellsProps) {
  const [isFocused, setFocused] = useState(false);
  const input = useRef<HTMLInputElement>(null);
  const isFull = value.length === CODE_LENGTH;
  const wasFull = useRef(isFull);
  // A refused code is taken away. The field takes the focus once the alert has gone, so that the next code needs no
  // tap.
  useEffect(() => {
    const isRefused = wasFull.current && !value;
    wasFull.current = isFull;
    if (!isRefused) return;
    const timer = setInterval(() => {
      if (input.current?.closest('[inert]')) return;
      input.current?.focus();
      clearInterval(timer);
    }, FOCUS_MS);
    return () => clearInterval(timer);
  }, [value, isFull]);
  const change = (text: string) => {
    // Digits after a whole code begin a new one.
    const isNew = isFull && text.startsWith(value) && text !== value;
    const code = typedCode(isNew ? text.slice(CODE_LENGTH) : text);
    onChanged(code.replace(/\D/g, '').slice(0, CODE_LENGTH));
  };
  const current = Math.min(value.length, CODE_LENGTH - 1);
  return (
    <div className={styles.cells} dir="ltr">
      {CELLS.map((i) => (
        <span key={i} data-filled={i < value.length} data-current={isFocused && i === current}>
          {value[i]}
        </span>
      ))}
      <input
        ref={input}
        className={styles.input}
        aria-label={label}
        value={value}
        onChange={({ target }) => change(target.value)}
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
