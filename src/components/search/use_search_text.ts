import { useEffect, useState } from 'react';
import { Debounce } from '@/values/debounce';

/** What stands in a search field, told once the player has paused for `pauseMs`. Clearing it is told at once. */
export function useSearchText(pauseMs: number, onChanged: (text: string) => void) {
  const [text, setText] = useState('');
  const [pause] = useState(() => new Debounce(pauseMs));
  useEffect(() => () => pause.dispose(), [pause]);
  return {
    text,
    change(next: string): void {
      setText(next);
      pause.start(() => onChanged(next));
    },
    clear(): void {
      // Or the text that was just cleared would be searched for after all.
      pause.dispose();
      setText('');
      onChanged('');
    },
  };
}
