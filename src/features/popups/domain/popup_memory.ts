import { HiveService } from '@/core/storage/hive_service';
import { TabStore } from '@/core/storage/tab_store';
import { now } from '@/core/time/now';
import type { CMSPopupModel } from '../data/popups';

const DISMISSED = 'DISSMISSED_POPUPS';
const LAST_SHOWN = 'POPUP_LAST_SHOWN_TIMES';
/** Those of this visit. Phones reload the client by themselves, and that is no new visit. */
const SHOWN = 'popups.shown';
const MINUTE_MS = 60_000;

/** Which pop-ups have been seen on this device, and which the player doesn't want to see again. */
export class PopupMemory {
  mayShow({ id, repeatTime }: CMSPopupModel): boolean {
    if (this.dismissed.includes(String(id))) return false;
    const shownAt = Date.parse(HiveService.getFromMain<Record<string, string>>(LAST_SHOWN, {})[id] ?? '');
    if (repeatTime === null || repeatTime < 0) return !this.shown.includes(id);
    if (Number.isNaN(shownAt)) return true;
    const minutes = Math.trunc((now() - shownAt) / MINUTE_MS);
    return repeatTime > 0 && minutes >= repeatTime * 60;
  }

  markAsShown({ id }: CMSPopupModel): void {
    TabStore.set(SHOWN, [...this.shown, id]);
    const times = HiveService.getFromMain<Record<string, string>>(LAST_SHOWN, {});
    void HiveService.putToMain(LAST_SHOWN, { ...times, [id]: new Date(now()).toISOString() });
  }

  dismiss({ id }: CMSPopupModel, isDismissed = true): void {
    const others = this.dismissed.filter((other) => other !== String(id));
    void HiveService.putToMain(DISMISSED, isDismissed ? [...others, String(id)] : others);
  }

  private get shown(): number[] {
    return TabStore.get<number[]>(SHOWN, []);
  }

  private get dismissed(): string[] {
    return HiveService.getFromMain<string[]>(DISMISSED, []);
  }
}
