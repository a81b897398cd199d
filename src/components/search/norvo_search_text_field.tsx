import type { FocusEvent } from 'react';
import { scrollParent } from '../common/scroll_parent';
import { besideInput } from '../fields/beside_input';
import { goOnByEnter } from '../fields/is_enter';
import styles from './norvo_search_text_field.module.css';
import { ClearButton, SearchMark } from './search_marks';
import { useSearchText } from './use_search_text';

const PAUSE_MS = 500;

interface NorvoSearchTextFieldProps {
  hint: string;
  onChanged: (text: string) => void;
  /** Fills or empties the field from outside. */
  value?: string;
}

/** Searches what lies below the field, and moves to the top to make room for that. */
export function NorvoSearchTextField({ hint, onChanged, value }: NorvoSearchTextFieldProps) {
  const { text, change, clear } = useSearchText(PAUSE_MS, onChanged, value);
  return (
    <div className={styles.field} {...besideInput()}>
      <input
        className={styles.input}
        value={text}
        placeholder={hint}
        aria-label={hint}
        enterKeyHint="done"
        autoComplete="off"
        autoCorrect="off"
        spellCheck={false}
        onChange={({ target }) => change(target.value)}
        onFocus={moveToTop}
        onKeyDown={goOnByEnter}
      />
      {text ? <ClearButton onTap={clear} /> : <SearchMark />}
    </div>
  );
}

function moveToTop({ currentTarget: input }: FocusEvent<HTMLInputElement>): void {
  // By the next frame the browser has made its own move to show the field.
  requestAnimationFrame(() => {
    const box = scrollParent(input);
    if (!box) return;
    const bar = Number.parseFloat(getComputedStyle(input).scrollMarginBlockStart) || 0;
    const distance = input.getBoundingClientRect().top - box.getBoundingClientRect().top - bar;
    // At once: the keyboard that comes up would end a slow movement halfway.
    box.scrollBy({ top: distance, behavior: 'instant' });
  });
}
