import { untilSettled } from '@/account/until_settled';
import type { UserModel } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CMSSlugs, getTermsVersion } from '@/core/cms/cms_page';
import { keepTrying } from '@/core/keep_trying';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { act } from '@/core/orbel/act';
import { onNewSession, sessionWithin } from '@/core/orbel/new_session';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { now } from '@/core/time/now';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { pause } from '@/values/pause';
import { LoginSettings } from '../../settings';

const PATIENCE_MS = 60_000;
/** By then the page that a link opens is there, and the question lies over it. */
const REOPEN_MS = 1_000;
const TEXTS = 'USER.TERMS_AND_CONDITIONS';

/** Some clients stay open for days: the terms may have changed since the login. */
const DAY_MS = 86_400_000;
let checkedAt = 0;
onNewSession(OrbelSocket, () => {
  const { userModel } = locator.get(UserProvider);
  if (userModel.id && now() > checkedAt + DAY_MS) void checkUserAcceptedVersion(userModel);
});

/**
 * Asks the player to accept the terms if they have changed since the last time. False when they don't accept them.
 * While nobody knows the terms, players are let in, and asked later.
 */
export async function checkUserAcceptedVersion(player: UserModel): Promise<boolean> {
  checkedAt = now();
  if (!LoginSettings.acceptTermsAndConditionsPopUp) return true;
  const version = await getTermsVersion();
  if (version !== null) return acceptTerms(player, version);
  void keepTrying(async () => {
    const { userModel } = locator.get(UserProvider);
    if (userModel.id !== player.id) return;
    const known = await getTermsVersion();
    if (known === null) throw new Error('nobody knows the terms');
    void acceptTerms(player, known);
  });
  return true;
}

async function acceptTerms({ id }: UserModel, version: number): Promise<boolean> {
  const user = locator.get(UserProvider);
  // The player can accept the terms in another tab, too.
  const isOpen = () => user.userModel.id === id && user.userModel.termsVersion < version;
  const ask = async () => (isOpen() ? untilSettled(() => !isOpen(), askForTerms) : undefined);
  let answer = await ask();
  while (!answer && isOpen()) {
    await pause(REOPEN_MS);
    answer = await ask();
  }
  if (answer === 'disagree') void user.logOutUser();
  if (answer !== 'agree') return !answer && user.userModel.id === id;
  // If the back-end's answer gets lost, only the next one tells whether the terms are accepted.
  return keepTrying(async () => {
    await sessionWithin(OrbelSocket, PATIENCE_MS);
    if (user.userModel.id !== id) return false;
    const outcome = await act(OrbelSocket, {
      command: 'terms_and_conditions_version_acceptance',
      params: { version },
      rid: 'TERMS_CONDITIONS_ACCEPT',
    });
    if (outcome.is === 'done') return true;
    if (outcome.is !== 'refused') throw new Error(`the terms may not be accepted yet: ${outcome.is}`);
    await tellOutcome(outcome, { title: tr('USER.USER_ALERTS.ERROR_TITLE') });
    return false;
  });
}

/** Undefined where a link has closed the question, with all that was open. */
async function askForTerms(lapsed: AbortSignal): Promise<'agree' | 'disagree' | undefined> {
  let answer: 'agree' | 'disagree' | undefined;
  const button = (value: typeof answer, text: string) => ({
    title: tr(`${TEXTS}.BUTTON.${text}.TEXT`),
    onTap: () => {
      answer = value;
    },
  });
  await MainNavigator.showAlert(tr(`${TEXTS}.TITLE.TEXT`), {
    isUnasked: true,
    lapsed,
    subTitleWidget: <TermsAndConditionsSubTitleAlert />,
    confirmButton: { ...button('agree', 'AGREE'), style: 'ok' },
    cancelButton: { ...button('disagree', 'DISAGREE'), style: 'cancel' },
  });
  return answer;
}

function TermsAndConditionsSubTitleAlert() {
  const tr = useTr();
  return (
    <Text as="p" style="bodyR13" color="textSoft">
      {tr(`${TEXTS}.SUBTITLE1.TEXT`)}{' '}
      <BlinkWell
        isSmall
        onTap={() => MainNavigator.push('InformationDetailPage', { slug: CMSSlugs.termsAndConditions })}
      >
        <Text style="bodyR13" color="oc1Text">
          {tr(`${TEXTS}.SUBTITLE2.TEXT`)}
        </Text>
      </BlinkWell>
    </Text>
  );
}
