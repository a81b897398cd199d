import { useRef } from 'react';
import { useReloaded } from '@/components/use_reloaded';
import type { ActOutcome } from '@/core/orbel/act';
import type { Confirmation } from '@/features/login/shared/confirm_by_code';
import { useUnsaved } from '@/navigation/use_unsaved';

type Changes<K> = ReadonlyMap<K, boolean>;
type Send = (code: Confirmation) => Promise<ActOutcome | null>;

/**
 * Switches that hold only once they are saved. `name`: of all together, for a reload. `isStored`: whether one is on, as
 * the back-end has it.
 */
export function useSwitches<K extends string | number>(name: string, isStored: (key: K) => boolean) {
  const [switched, setSwitched] = useReloaded<readonly (readonly [K, boolean])[]>(name, []);
  const isNew = ([key, isOn]: readonly [K, boolean]) => isOn !== isStored(key);
  const isSaving = useRef(false);
  /** What has been sent isn't lost when the player leaves. */
  const sent = useRef<Changes<K>>(null);
  useUnsaved(() => switched.some(([key, isOn]) => isOn !== (sent.current?.get(key) ?? isStored(key))));

  return {
    hasChanges: switched.some(isNew),
    isOn: (key: K): boolean => new Map(switched).get(key) ?? isStored(key),

    change(key: K, isOn: boolean): void {
      // What is switched back is no change, unless it is being saved: then it has to be saved anew.
      const isKept = isSaving.current ? () => true : isNew;
      setSwitched((now) => [...new Map(now).set(key, isOn)].filter(isKept));
    },

    /** `confirm` may have the player give a code before it sends. */
    async save(
      confirm: (send: Send) => Promise<ActOutcome | null>,
      send: (changes: Changes<K>, code: Confirmation) => Promise<ActOutcome | null>,
    ): Promise<ActOutcome | null> {
      const changes = new Map(switched.filter(isNew));
      isSaving.current = true;
      const outcome = await confirm((code) => {
        sent.current = changes;
        return send(changes, code);
      });
      sent.current = null;
      isSaving.current = false;
      const isInForce = (key: K) => (outcome?.is === 'done' ? changes.get(key) : undefined) ?? isStored(key);
      // What was switched meanwhile isn't saved yet.
      setSwitched((now) => now.filter(([key, isOn]) => isOn !== isInForce(key)));
      return outcome;
    },
  };
}
