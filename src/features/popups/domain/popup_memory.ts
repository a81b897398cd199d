import { HiveService } from '@/core/storage/hive_service';
import { now } from '@/core/time/now';
import type { CMSPopupModel } from '../data/popups';

const DISMISSED = 'DISSMISSED_POPUPS';
const LAST_SHOWN = 'POPUP_LAST_SHOWN_TIMES';
const MINUTE_MS = 60_000;

/** Which pop-ups have been seen on this device, and which the player doesn't want to see again. */
export class PopupMemory {
  private readonly shownIds = new Set<number>();

  mayShow({ id, repeatTime }: CMSPopupModel): boolean {
    if (this.dismissed.includes(String(id))) return false;
    const shownAt = Date.parse(HiveService.getFromMain<Record<string, string>>(LAST_SHOWN, {})[id] ?? '');
    if (repeatTime === null || repeatTime < 0) return !this.shownIds.has(id);
    if (Number.isNaN(shownAt)) return true;
    const minutes = Math.trunc((now() - shownAt) / MINUTE_MS);
    return repeatTime > 0 && minutes >= repeatTime * 60;
  }

  markAsShown({ id }: CMSPopupModel): void {
    this.shownIds.add(id);
    const times = HiveService.getFromMain<Record<string, string>>(LAST_SHOWN, {});
    void HiveService.putToMain(LAST_SHOWN, { ...times, [id]: new Date(now()).toISOString() });
  }

  dismiss({ id }: CMSPopupModel, isDismissed = true): void {
    const others = this.dismissed.filter((other) => other !== String(id));
    void HiveService.putToMain(DISMISSED, isDismissed ? [...others, String(id)] : others);
  }

  private get dismissed(): string[] {
    return HiveService.getFromMain<string[]>(DISMISSED, []);
  }
}
