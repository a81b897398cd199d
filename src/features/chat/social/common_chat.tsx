/*
 * Shows the common chat and decides whether this player may write in it. Verification and the days
 * since the last deposit come from the user model, and either can make the chat read-only. A late
 * deposit also brings up an alert that leads to depositing, and a missing verification adds a
 * button below the chat.
 */
import { useEffect } from 'react';
import { lastDepositTimeInDays } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { openVerification } from '@/features/profile/shared/open_verification';
import { MainNavigator } from '@/navigation/main_navigator';
import { openDeposit } from '@/navigation/open_deposit';
import { SocialChat } from './social_chat';

const TEXTS = 'CHAT.COMMON';
/** Players who haven't paid in for longer can only read. */
const MOST_DAYS = 10;

export function CommonChat({ title }: { title: string }) {
  const tr = useTr();
  const isVerified = useProvider(UserProvider, ({ userModel }) => userModel.isVerified);
  // The limit itself still passes: a verified player can write at 10 days, and at 11 no longer.
  const isLate = useProvider(UserProvider, ({ userModel }) => lastDepositTimeInDays(userModel) > MOST_DAYS);
  // Runs after mounting and when `isLate` or `tr` changes, so other renders don't repeat the
  // alert.
  useEffect(() => {
    if (!isLate) return;
    void MainNavigator.showAlert(tr(`${TEXTS}.ERROR.DEPOSIT.TITLE`), {
      subTitle: tr(`${TEXTS}.ERROR.DEPOSIT.SUBTITLE`),
      confirmButton: {
        title: tr(`${TEXTS}.ERROR.DEPOSIT.BUTTON.CONFIRM`),
        style: 'ok',
        onTap: () => openDeposit(),
      },
      cancelButton: { title: tr(`${TEXTS}.ERROR.DEPOSIT.BUTTON.CLOSE`), style: 'destructive' },
    });
  }, [isLate, tr]);
  // Serves as the key of the chat too: when verification turns it from `true` to `false`, the
  // frame is mounted anew.
  const readOnly = !isVerified || isLate;
  return (
    <>
      {/* The chat's page learns `readOnly` once, as it begins. */}
      <SocialChat key={String(readOnly)} title={title} chat="commonChat" params={{ readOnly }} />
      {!isVerified && (
        <NorvoButton isWide style="secondary" text={tr(`${TEXTS}.VERIFY.TITLE`)} onTap={openVerification} />
      )}
    </>
  );
}
