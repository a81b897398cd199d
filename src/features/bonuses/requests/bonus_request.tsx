/*
 * Shows the form on which a player asks the partner for a bonus, and sends the request. The chosen
 * product is kept in `BonusRequestsProvider` and not in the form, so it is still there when the
 * player comes back. Sending passes `needsTokens` first and then `createClientBonusRequest`, whose
 * outcome decides between an error message and a toast. The history of requests shares
 * `needsTokens`, and asks it before it opens its calendar.
 */
import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { TOKEN } from '@/account/wallets';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { tr as translate } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { offerTokens } from '@/features/wallet/shared/go_over';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { bonusesTypes } from '../history/bonuses_filter';
import styles from '../presentation/bonuses.module.css';
import { BonusRequestsProvider, BonusSource } from './bonus_requests_provider';

const TEXTS = 'BONUSES.TABS.SPORTSBOOK';
/**
 * Turns the names of the history's filter into the numbers that a request carries: `Casino`
 * becomes 2.
 */
const SOURCES = { Sport: BonusSource.sport, Casino: BonusSource.casino };

/**
 * Only players in the wallet for tokens can ask for a bonus. Offers to go over to it, and says whether that was
 * needed.
 */
export function needsTokens(): boolean {
  if (locator.get(UserProvider).userModel.currency === TOKEN) return false;
  // Not awaited: the caller learns at once that it has to stop. It doesn't go on by itself after a
  // switch, so the player taps again.
  void offerTokens(translate(`${TEXTS}.BONUS_REQUEST.ALERT_SUB_TITLE`));
  return true;
}

export function BonusRequest() {
  const tr = useTr();
  const requests = useProviderItself(BonusRequestsProvider);
  const chosen = useProvider(BonusRequestsProvider, ({ selectedRequestType }) => selectedRequestType);
  const products = bonusesTypes().map(({ value, title }) => ({ value: SOURCES[value], title: tr(title) }));
  const [only, other] = products;
  // A single product needs no choice: if only casino is offered, `source` is 2 while
  // `selectedRequestType` is still null. With two products it stays null, and the button disabled,
  // until the player picks one.
  const source = only && !other ? only.value : chosen;
  const isSwitching = useProvider(UserProvider, ({ isSwitchingSession }) => isSwitchingSession);
  // Reads the earlier requests: if an answer gets lost, a new one among them tells that the request has arrived.
  useEffect(() => void requests.bonusRequests.load(), [requests]);
  const send = async () => {
    // The product is checked first, so that nobody is asked to change wallets for a request that
    // couldn't be sent anyway.
    if (source === null || needsTokens()) return;
    const outcome = await requests.createClientBonusRequest(source);
    if (outcome.is !== 'done')
      return tellOutcome(outcome, { title: tr('BONUSES.ERROR.BONUS_REQUEST.TITLE') });
    MainNavigator.showToast(tr('BONUSES.REQUEST_SENT'), {
      title: tr('CUSTOM_TOAST.SUCCESS.TITLE'),
      type: 'success',
    });
  };
  return (
    <div className={styles.form}>
      <Text as="h2" style="headingS16_24">
        {tr('BONUSES.TITLE.SPORTSBOOK.BONUS_REQUEST')}
      </Text>
      <CustomDropDown
        label={tr(`${TEXTS}.BONUS_REQUEST`)}
        items={products}
        value={source}
        onChanged={(next) => requests.select(next)}
      />
      <div>
        {['NVT', ...(other ? ['REQUEST'] : []), 'REVIEW'].map((name) => (
          <Text key={name} as="p" style="bodyR14_20" color="textSoft">
            {tr(`${TEXTS}.BONUS_REQUEST_DESCRIPTION_${name}`)}
          </Text>
        ))}
      </div>
      <NorvoButton
        isWide
        withWait
        style="secondary"
        text={tr(`${TEXTS}.BONUS_REQUEST.REQUEST_BUTTON`)}
        isEnabled={source !== null}
        isLoading={isSwitching}
        onTap={send}
      />
    </div>
  );
}
