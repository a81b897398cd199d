import { useState } from 'react';
import { useTr } from '@/components/use_tr';
import { tr } from '@/core/language/tr';
import { OwnPasswordField } from '@/forms/view/own_password_field';
import { agree } from '@/navigation/ask';
import styles from './availability.module.css';

const FORM = 'hours-off-password';

/**
 * Asks for the password. Empty when the player cancels, or has gone over to another wallet meanwhile: the hours off
 * belong to the wallet that they have looked at.
 */
export async function askPassword(): Promise<string> {
  let password = '';
  const isSure = await agree(tr('AVAILABILITY_PERIOD.CONFIRM_TITLE'), {
    subTitleWidget: (
      <PasswordField
        onChanged={(text) => {
          password = text;
        }}
      />
    ),
    confirmButton: { title: tr('COMMON.SAVE'), style: 'ok', form: FORM },
    cancelButton: { title: tr('COMMON.CANCEL'), style: 'ok' },
  });
  return isSure ? password.trim() : '';
}

function PasswordField({ onChanged }: { onChanged: (password: string) => void }) {
  const [password, setPassword] = useState('');
  return (
    <form id={FORM} className={styles.password} onSubmit={(event) => event.preventDefault()}>
      <OwnPasswordField
        isRequired
        autoFocus
        label={useTr()('USER.USER_PAGE.SELF_EXCLUSION.PASSWORD.TITLE')}
        value={password}
        onChanged={(text) => {
          setPassword(text);
          onChanged(text);
        }}
      />
    </form>
  );
}
