import { useEffect } from 'react';
import { untilSettled } from '@/account/until_settled';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSSlugs } from '@/core/cms/cms_page';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { act } from '@/core/orbel/act';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { accountId } from '@/core/player';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose, useIsInFront } from '@/navigation/route_context';
import { tellOutcome } from '@/navigation/tell_outcome';

const TEXTS = 'DEPOSIT.FIRST_DEP_DIALOG';

/** Has the player agree to the terms before their first deposit. Who doesn't, leaves the page. */
export function useFirstDeposit(): void {
  const isAsked = useProvider(UserProvider, ({ userModel }) => userModel.isShowFirstDeposit);
  const close = useClose();
  const isInFront = useIsInFront();
  useEffect(() => {
    // Below a form that has been opened by its address, the wallet leaves the question to that.
    if (!isAsked || !isInFront()) return;
    void locator
      .get(FirstDepositTerms)
      .agree()
      .then((isAgreed) => isAgreed || close());
  }, [isAsked, close, isInFront]);
}

/** The record tells of a yes only a round trip or two later: by then the player may have gone on to the next page. */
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

/** A yes that doesn't get through isn't a no: it is asked for again. */
async function agreeToTerms(): Promise<boolean> {
  const user = locator.get(UserProvider);
  while (await showTerms()) {
    // Agreed to in another tab.
    if (isSettled(user)) return true;
    const request = { command: 'accept_terms_conditions', params: {}, rid: 'ACCEPT_TERMS_CONDITIONS' };
    const outcome = await act(OrbelSocket, request);
    // The record says by itself that nobody has to be asked again, also where only the answer was lost.
    user.getUserData();
    if (outcome.is === 'done') return true;
    if (outcome.is !== 'unknown') await tellOutcome(outcome);
  }
  return false;
}

const isSettled = ({ userModel }: UserProvider) => !userModel.isShowFirstDeposit;

/** Whether the player has agreed, here or in another tab. */
async function showTerms(): Promise<boolean> {
  const account = accountId.value;
  let isAgreed = false;
  await untilSettled(isSettled, (lapsed) =>
    MainNavigator.showAlert(tr(`${TEXTS}.TITLE`), {
      lapsed,
      subTitleWidget: <Terms />,
      confirmButton: {
        title: tr(`${TEXTS}.CONFIRM_BUTTON`),
        style: 'constructive',
        onTap: () => {
          isAgreed = true;
        },
      },
      cancelButton: { title: tr(`${TEXTS}.CANCEL_BUTTON`), style: 'cancel' },
    }),
  );
  return isAgreed || (accountId.value === account && isSettled(locator.get(UserProvider)));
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
