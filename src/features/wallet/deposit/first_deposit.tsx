import { useEffect } from 'react';
import { untilSettled } from '@/account/until_settled';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSSlugs } from '@/core/cms/cms_page';
import { noteWallet } from '@/core/in_this_wallet';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { act } from '@/core/orbel/act';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { accountId } from '@/core/player';
import { ask } from '@/navigation/ask';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import { useIsInFront } from '@/navigation/route_state';
import { tellOutcome } from '@/navigation/tell_outcome';

const TEXTS = 'DEPOSIT.FIRST_DEP_DIALOG';

/** Has the player agree to the terms before their first deposit. The page closes if they don't. */
export function useFirstDeposit(): void {
  const isAsked = useProvider(UserProvider, ({ userModel }) => userModel.isShowFirstDeposit);
  const close = useClose();
  const isInFront = useIsInFront();
  useEffect(() => {
    // Where a form has been opened by its address, the wallet lies below it, and the form asks the question.
    if (!isAsked || !isInFront()) return;
    void locator
      .get(FirstDepositTerms)
      .agree()
      .then((isAgreed) => isAgreed || close());
  }, [isAsked, close, isInFront]);
}

/**
 * Remembers that the player has agreed. Their record says so only a round trip or two later, and by then they may be
 * on the next page, which would ask again.
 */
class FirstDepositTerms {
  private asked: { account: string; answer: Promise<boolean> } | undefined;

  async agree(): Promise<boolean> {
    const account = accountId.value;
    const asked = this.asked?.account === account ? this.asked : { account, answer: agreeToTerms() };
    this.asked = asked;
    const isAgreed = await asked.answer;
    if (!isAgreed && this.asked === asked) this.asked = undefined;
    return isAgreed;
  }
}

locator.register(FirstDepositTerms, () => new FirstDepositTerms(), 'player');

/** False: the player has said "no". A "yes" that doesn't get through to the back-end is asked for again. */
async function agreeToTerms(): Promise<boolean> {
  const user = locator.get(UserProvider);
  while (await showTerms()) {
    // The player has agreed in another tab meanwhile.
    if (isSettled(user)) return true;
    const request = { command: 'accept_terms_conditions', params: {}, rid: 'ACCEPT_TERMS_CONDITIONS' };
    const outcome = await act(OrbelSocket, request);
    // The player's new record says whether they have agreed, also where only the answer was lost.
    user.getUserData();
    if (outcome.is === 'done') return true;
    if (outcome.is !== 'unknown') await tellOutcome(outcome);
  }
  return false;
}

const isSettled = ({ userModel }: UserProvider) => !userModel.isShowFirstDeposit;

/** Whether the player has agreed, here or in another tab. */
async function showTerms(): Promise<boolean> {
  const isSameWallet = noteWallet();
  const isAgreed = await untilSettled(isSettled, (lapsed) =>
    ask(tr(`${TEXTS}.TITLE`), {
      lapsed,
      subTitleWidget: <Terms />,
      confirmButton: { title: tr(`${TEXTS}.CONFIRM_BUTTON`), style: 'constructive' },
      cancelButton: { title: tr(`${TEXTS}.CANCEL_BUTTON`), style: 'cancel' },
    }),
  );
  return isAgreed || (isSameWallet() && isSettled(locator.get(UserProvider)));
}

function Terms() {
  const tr = useTr();
  return (
    <Text as="p" style="bodyR13" color="textSoft">
      {`${tr(`${TEXTS}.DESCRIPTION`)} `}
      <BlinkWell
        isSmall
        onTap={() => MainNavigator.push('InformationDetailPage', { slug: CMSSlugs.termsAndConditions })}
      >
        <Text style="bodyS13" color="heroText">
          {tr('here')}
        </Text>
      </BlinkWell>
    </Text>
  );
}
