/*
 * Carries the choice between the store and the shared `timeFormat`, which `SettingsProvider` reads
 * right after calling `init`.
 */
import type { Disposer } from '../notifier';
import { Store } from '../storage/store';
import { TimeFormatEnum, timeFormat } from '../time/time_format';

const STORE_KEY = 'time_format_store_key';

/** Keeps the player's choice between 12 and 24 hours from run to run. */
export const TimeFormatHelper = {
  onChangeElsewhere: (listener: () => void): Disposer => Store.onChangeElsewhere(STORE_KEY, listener),

  init(): void {
    const { hours_12, hours_24 } = TimeFormatEnum;
    // With nothing stored, 24 hours apply; any other value that the store gives counts as 12.
    timeFormat.value = Store.get(STORE_KEY, hours_24) === hours_24 ? hours_24 : hours_12;
  },

  saveToStore(format: TimeFormatEnum): void {
    Store.set(STORE_KEY, format);
    timeFormat.value = format;
  },
};
