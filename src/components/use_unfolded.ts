import { useCallback } from 'react';
import { useReloaded } from './use_reloaded';

/** The rows of a list that the player has unfolded, by their ids, and what a tap on one does. A reload keeps them. */
export function useUnfolded(name: string) {
  const [unfolded, setUnfolded] = useReloaded<readonly number[]>(name, []);
  const toggle = useCallback(
    (id: number) =>
      setUnfolded((last) => (last.includes(id) ? last.filter((other) => other !== id) : [...last, id])),
    [setUnfolded],
  );
  return [unfolded, toggle] as const;
}
