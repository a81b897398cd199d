import { useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { endPlayer } from '@/core/player';
import { PasscodeService } from '../data/passcode_service';
import { LogOutQuestion, type LogOutReason } from './log_out_question';
import { Passcode } from './passcode';

interface EnterPasscodeProps {
  onRight: () => void;
  onBiometric?: (() => unknown) | undefined;
  /** Whether the Backspace key leads out when there is nothing left to delete. */
  canCancel?: boolean;
}

/**
 * Logs the player out, which opens the lock, too. Where nobody is logged in any more, what they have left is deleted,
 * and the lock with it.
 */
function leave(): void {
  const user = locator.get(UserProvider);
  if (user.isLoggedIn) void user.logOutUser();
  else endPlayer();
}

/** Asks for the passcode that is set. The other way out is to log out, the only one after three wrong tries. */
export function EnterPasscode({ onRight, onBiometric, canCancel = false }: EnterPasscodeProps) {
  const tr = useTr();
  const [question, setQuestion] = useState<LogOutReason | null>(
    PasscodeService.hasTriesLeft() ? null : 'tries',
  );
  const check = async (code: string) => {
    const isRight = await PasscodeService.isRight(code);
    if (isRight) onRight();
    else if (!PasscodeService.hasTriesLeft()) setQuestion('tries');
    return isRight;
  };
  if (question) {
    return <LogOutQuestion reason={question} onConfirmed={leave} onCancelled={() => setQuestion(null)} />;
  }
  return (
    <Passcode
      title={tr('SETTINGS.SECURITY.SETUP_PASSCODE_PAGE.ENTER_PASSCODE')}
      onEntered={check}
      onBiometric={onBiometric}
      onCancel={() => canCancel && setQuestion('cancel')}
    >
      <BlinkWell isSmall onTap={() => setQuestion('forgot')}>
        <Text style="bodyS14" color="textSoft">
          {tr('SECURITY.PASSCODE_PAGE.FORGOT_PASSCODE_BUTTON')}
        </Text>
      </BlinkWell>
    </Passcode>
  );
}
