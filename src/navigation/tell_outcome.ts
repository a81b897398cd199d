import { tr } from '@/core/language/tr';
import type { ActOutcome } from '@/core/orbel/act';
import type { AlertSystemAction, AlertSystemProps } from './dialog/alert_system';
import { openAddress } from './links/open_address';
import { MainNavigator } from './main_navigator';

/** By these the back-end wants to know first who the player is, whatever they have asked for. */
const VERIFY_FIRST = ['409', '1031', '2517', '2533', '3096'];

export interface Telling {
  /** Stands above what the back-end says when it refuses. Without a title, that stands alone. */
  title?: string;
  /** How the player finds out what the client doesn't know. */
  whereToLook?: string;
  /** What leads on after a refusal, where its code alone doesn't say so. */
  wayOn?: Pick<AlertSystemAction, 'title' | 'onTap'> | undefined;
  /** The player has gone on meanwhile, and may be typing. */
  isUnasked?: boolean;
}

/** What players can do about a refusal, whatever they have asked for. */
export function wayOnFrom(code: string) {
  if (!VERIFY_FIRST.includes(code)) return undefined;
  const href = { type: 'profile', params: { page: 'verify-account' } };
  return { title: tr('USER.VERIFY_ACCOUNT'), onTap: () => openAddress({ deepLinks: { href } }) };
}

/** Says how an action ended, unless it is done: the page shows that. Ends when the player has read it. */
export async function tellOutcome(
  outcome: ActOutcome,
  { title, whereToLook, wayOn, isUnasked }: Telling = {},
): Promise<void> {
  switch (outcome.is) {
    case 'refused': {
      const next = wayOn ?? wayOnFrom(outcome.code);
      return MainNavigator.showAlert(title ?? outcome.text, {
        ...(title && { subTitle: outcome.text }),
        isUnasked,
        style: 'destructive',
        ...(next && {
          confirmButton: { ...next, style: 'constructive' },
          cancelButton: { title: tr('COMMON.CANCEL'), style: 'cancel' },
        }),
      });
    }
    case 'notSent':
      return MainNavigator.showToast(tr('ACTION.NOT_SENT'), { type: 'warning' });
    case 'unknown':
      return MainNavigator.showAlert(tr('ACTION.UNKNOWN.TITLE'), {
        subTitle: whereToLook ?? tr('ACTION.UNKNOWN.SUB_TITLE'),
      });
  }
}

/** Says that something has gone well. A player who is no longer where they have asked for it isn't stopped by an alert. */
export async function tellDone(
  isStillHere: boolean,
  title: string,
  alert: Partial<AlertSystemProps> = {},
): Promise<void> {
  if (isStillHere) return MainNavigator.showAlert(title, alert);
  const { subTitle } = alert;
  MainNavigator.showToast(subTitle || title, { type: 'success', ...(subTitle && { title }) });
}

/** `tellDone`, for what is saved on the page of `provider`. */
export const tellSaved = (
  provider: { isDisposed: boolean },
  title: string,
  alert?: Partial<AlertSystemProps>,
): Promise<void> => tellDone(!provider.isDisposed, title, alert);

/** Tells by a toast what has become of something tapped in passing, like a star: it stops nobody. */
export function toastOutcome(outcome: ActOutcome): void {
  if (outcome.is === 'refused' && !wayOnFrom(outcome.code))
    MainNavigator.showToast(outcome.text, { type: 'error' });
  else if (outcome.is === 'unknown') {
    MainNavigator.showToast(tr('ACTION.UNKNOWN.SUB_TITLE'), {
      title: tr('ACTION.UNKNOWN.TITLE'),
      type: 'warning',
    });
  } else void tellOutcome(outcome);
}
