import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { textFormat } from '@/components/fields/formats';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { locator } from '@/core/locator';
import { confirmByCode } from '@/features/login/shared/confirm_by_code';
import { noteWhereabouts } from '@/navigation/still_here';
import { tellDone, tellOutcome } from '@/navigation/tell_outcome';
import { BonusesProvider } from '../domain/bonuses_provider';
import styles from './bonuses.module.css';

/** A code from the partner, for a bonus. */
export function PromoCode() {
  const tr = useTr();
  const bonuses = useProviderItself(BonusesProvider);
  const [text, setText] = useReloaded('promo_code', '');
  // Phones put a blank behind what they complete, and mails around what is copied.
  const code = text.trim();
  const send = async () => {
    if (!code) return;
    const isStillHere = noteWhereabouts();
    const { userModel } = locator.get(UserProvider);
    const outcome = await confirmByCode(SmsRestrictionEnum.promoCode, userModel, (confirmation) =>
      bonuses.sendPromo(code, confirmation),
    );
    if (!outcome) return;
    // Not awaited: the button is free as soon as the answer is there.
    if (outcome.is !== 'done') return void tellOutcome(outcome, { title: tr('BONUSES.PROMO_ERROR_TITLE') });
    // The player may be typing the next one by now.
    setText((latest) => (latest === text ? '' : latest));
    void tellDone(isStillHere(), tr('BONUSES.PROMO_SUCCESS_TITLE'), {
      subTitle: tr('BONUSES.PROMO_SUCCESS_SUBTITLE'),
      style: 'constructive',
    });
  };
  return (
    <form className={styles.form} onSubmit={(event) => event.preventDefault()}>
      <NorvoTextField
        label={tr('BONUSES.PROMO_CODE.HINT_TEXT')}
        value={text}
        onChanged={setText}
        format={textFormat}
        enterKeyHint="send"
        autoComplete="off"
        autoCapitalize="characters"
      />
      <NorvoButton
        isWide
        isSubmit
        style="secondary"
        text={tr('BONUSES.PROMO_CODE.OK_BUTTON')}
        isEnabled={code !== ''}
        onTap={send}
      />
    </form>
  );
}
