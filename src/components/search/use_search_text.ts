import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Debounce } from '@/values/debounce';
import { withoutMarks } from '@/values/typed_text';

/**
 * What stands in a search field, told once the player has paused for `pauseMs`. Clearing it is told at once. A `value`
 * that changes from outside takes its place.
 */
export function useSearchText(pauseMs: number, onChanged: (text: string) => void, value = '') {
  const [text, setText] = useState(value);
  const told = useRef(value);
  // The player may have chosen something else during the pause: the callback from before knows nothing of that.
  const tell = useRef(onChanged);
  useLayoutEffect(() => {
    tell.current = onChanged;
  });
  const report = (next: string) => {
    told.current = next;
    tell.current(next);
  };
  const [pause] = useState(() => new Debounce(pauseMs));
  useEffect(() => () => pause.dispose(), [pause]);
  useLayoutEffect(() => {
    if (value === told.current) return;
    told.current = value;
    pause.dispose();
    setText(value);
  }, [value, pause]);
  return {
    text,
    change(typed: string): void {
      const next = withoutMarks(typed);
      setText(next);
      pause.start(() => report(next));
    },
    clear(): void {
      // If the pause went on, the text that was just cleared would be searched for after all.
      pause.dispose();
      setText('');
      report('');
    },
  };
}
