/*
 * Asks for the authenticator code during a login and sends it through the `verification` object
 * that the caller hands in. The body writes what is typed into that object, and the page reads
 * `isComplete` from it to enable the button. Confirming either closes the page with true, or tells
 * the outcome and leaves the page open for another try.
 */
import { isLetIn } from '@/account/player_details';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useAboveKeyboard } from '@/components/fields/use_above_keyboard';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { tellOutcome } from '@/navigation/tell_outcome';
import type { TwoFactorVerification } from '../domain/two_factor_verification';
import { SupportLine } from '../shared/support_line';
import styles from './google_authentication_page.module.css';
import { GoogleAuthenticatorSetupWidget } from './google_authenticator_setup_widget';
import { TwoFactorVerificationBody } from './two_factor_verification_body';
import { useEndOfLogin } from './use_end_of_login';

const TEXTS = 'USER.USER_PAGE.TWO_FACTOR_AUTHENTICATION';

/** The second step of a login. Closes with true once the code was right. */
export function GoogleAuthenticationPage({ verification }: { verification: TwoFactorVerification }) {
  const tr = useTr();
  const close = useClose();
  // Called without an argument, as this page is part of a login whenever it is open. When the
  // login ends elsewhere the hook closes the page without a value, so the opener must not take
  // every closing for a success.
  useEndOfLogin();
  const isComplete = useNotifier(verification, (own) => own.isComplete);
  const confirm = async () => {
    const outcome = await verification.applyTwoFactorAuthCode({
      // `isLetIn` can come back without an answer, and that counts as not let in, so `look` gives
      // a plain boolean.
      look: async () => (await isLetIn(OrbelSocket)) ?? false,
    });
    // Any outcome but "done" leaves the page where it is, with the same `verification` behind it.
    if (outcome.is === 'done') close(true);
    else await tellOutcome(outcome);
  };
  return (
    <Page appBar={<MainAppBar title={tr(`${TEXTS}.TITLE`)} />}>
      <form {...useAboveKeyboard()} className={styles.form} onSubmit={(event) => event.preventDefault()}>
        <Text as="p" style="bodyM18" color="textSoft" className={styles.subTitle}>
          {tr(`${TEXTS}.SUB_TITLE`)}
        </Text>
        {verification.secret && <GoogleAuthenticatorSetupWidget secret={verification.secret} />}
        <TwoFactorVerificationBody verification={verification} />
        <NorvoButton
          isSubmit
          isWide
          style="secondary"
          className={styles.confirm}
          text={tr(`${TEXTS}.ACTION_CONFIRM`)}
          isEnabled={isComplete}
          onTap={confirm}
        />
        <SupportLine question={tr(`${TEXTS}.NEED_HELP_TEXT`)} link={tr(`${TEXTS}.OPEN_SUPPORT_TEXT`)} />
      </form>
    </Page>
  );
}
