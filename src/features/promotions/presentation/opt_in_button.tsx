/*
 * Shows whether the player is in a promotion and switches that on a tap. `PromotionsProvider`
 * holds the codes that were joined, so the button keeps no state of its own and changes its text
 * and style when the provider does. A tap goes through the login and the check on bonuses before
 * anything is sent.
 */
import { UserProvider } from '@/account/user_provider';
import { NorvoButton, type NorvoButtonStyle } from '@/components/buttons/norvo_button';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { areBonusesRefused } from '@/features/bonuses/shared/are_bonuses_refused';
import { MainNavigator } from '@/navigation/main_navigator';
import { toastOutcome } from '@/navigation/tell_outcome';
import { PromotionsProvider } from './promotions_provider';

interface OptInButtonProps {
  code: string;
  /** The style of the button to join; the one to leave is quiet. */
  style: NorvoButtonStyle;
  isWide?: boolean;
}

/** Takes the player into a promotion and out again. Guests log in first. */
export function OptInButton({ code, style, isWide }: OptInButtonProps) {
  const tr = useTr();
  const isIn = useProvider(PromotionsProvider, ({ optInCodes }) => optInCodes.includes(code));
  // Belongs to the provider and not to this code, so all such buttons on a page wait together.
  const isLoading = useProvider(PromotionsProvider, (own) => own.isLoading);
  const change = async () => {
    const user = locator.get(UserProvider);
    if (!user.isLoggedIn) await MainNavigator.push('LoginPage');
    // Asked again, since a guest can close the login page without logging in. Refused bonuses stop
    // only those who join: leaving stays possible.
    if (!user.isLoggedIn || (!isIn && (await areBonusesRefused()))) return;
    toastOutcome(await locator.get(PromotionsProvider).setOptIn(code, !isIn));
  };
  return (
    <NorvoButton
      withWait
      isLoading={isLoading}
      isWide={isWide}
      style={isIn ? 'quiet' : style}
      text={tr(isIn ? 'PROMOTIONS.OPT_OUT_BTN' : 'PROMOTIONS.OPT_IN_BTN')}
      data-act={`${isIn ? 'leave' : 'join'} ${code}`}
      onTap={change}
    />
  );
}
