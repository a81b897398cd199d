/*
 * Decides after a login whether to offer a deposit, and keeps who wants no more of it. The alert's
 * checkbox only sets a variable, which is stored once the alert has closed. A total above the
 * threshold clears the stored wish, so it lasts for one spell of low balance.
 */
import { useState } from 'react';
import type { LoginMoment } from '@/account/login/login_steps';
import { NorvoCheckboxListTile } from '@/components/fields/norvo_check_box';
import { useTr } from '@/components/use_tr';
import { tr } from '@/core/language/tr';
import { HiveService } from '@/core/storage/hive_service';
import { MainNavigator } from '@/navigation/main_navigator';
import { openDeposit } from '@/navigation/open_deposit';
import { LoginSettings } from '../../settings';

const TEXTS = 'USER.LOW_BALANCE.DIALOG';
/**
 * The players who don't want the notice any more, by their ids. Kept after a logout, since the notice comes only with
 * a login. No other player has an entry.
 */
const KEY = 'LOW_BALANCE_DONT_SHOW_AGAIN';

const readHidden = (): Record<string, boolean> => HiveService.getFromMain(KEY, {});

/**
 * The entry is taken out first and put back only for true, so false deletes it.
 */
function remember(id: string, isHidden: boolean): Promise<void> {
  const { [id]: _, ...others } = readHidden();
  return HiveService.putToMain(KEY, isHidden ? { ...others, [id]: true } : others);
}

/** Offers a deposit to a player who has just logged in with next to nothing. */
export async function showLowBalance({ road, user }: LoginMoment): Promise<void> {
  const { enabled, balanceThresholdByCurrencies } = LoginSettings.lowBalancePopup;
  if (!enabled || road !== 'login' || !MainNavigator.isMainShellOnTop) return;
  // A currency without a threshold counts as 0, so only players with nothing left get the offer.
  const threshold = balanceThresholdByCurrencies[user.currency] ?? 0;
  // With a threshold of 50, a total of 50 still gets the offer; 60 doesn't.
  if (threshold < user.balance + user.casinoBalance) return remember(user.id, false);
  if (readHidden()[user.id]) return;

  let isHidden = false;
  await MainNavigator.showAlert(tr(`${TEXTS}.TITLE`), {
    isUnasked: true,
    subTitle: tr(`${TEXTS}.SUB_TITLE`),
    subTitleWidget: (
      <DontShowAgainCheckbox
        onChanged={(value) => {
          isHidden = value;
        }}
      />
    ),
    confirmButton: {
      title: tr(`${TEXTS}.DEPOSIT_BUTTON.TITLE`),
      style: 'constructive',
      onTap: () => void openDeposit(),
    },
    cancelButton: { title: tr(`${TEXTS}.CANCEL_BUTTON.TITLE`), style: 'ok' },
  });
  await remember(user.id, isHidden);
}

function DontShowAgainCheckbox({ onChanged }: { onChanged: (value: boolean) => void }) {
  const tr = useTr();
  const [value, setValue] = useState(false);
  const change = (next: boolean) => {
    // The state moves the tick; the caller's variable alone would cause no new render.
    setValue(next);
    onChanged(next);
  };
  return (
    <NorvoCheckboxListTile
      text={tr(`${TEXTS}.DONT_SHOW_AGAIN.TITLE`)}
      color="onBackground"
      value={value}
      onChanged={change}
    />
  );
}
