import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { MainNavigator } from '@/navigation/main_navigator';
import type { ExpressBetModel } from '../express/express_bet';
import { ExpressProvider } from '../express/express_provider';

/** The way from a multiple that is only shown to its stake: on the slip where that has a place for it, else on its page. */
export function AddExpressButton({ model }: { model: ExpressBetModel }) {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  const express = useProviderItself(ExpressProvider);
  const isOnSlip = useProvider(ExpressProvider, (own) => own.isExpressBetAdded(model));
  const isAdded = isLoggedIn && isOnSlip;
  const tap = () => {
    if (!isLoggedIn) return MainNavigator.push('LoginPage');
    if (CMSConfig.hasExpressOfTheDayContentTab) return express.addExpressBet(model);
    return MainNavigator.push('PredefinedMultiplesPage', { targetBetId: model.betId });
  };
  return (
    <NorvoButton
      isWide
      style="tinted"
      text={tr(`COUPON.COUPON_CARD.${isAdded ? 'ADDED' : isLoggedIn ? 'PLACE_A_BET' : 'LOGIN'}`)}
      isEnabled={!isAdded}
      onTap={tap}
    />
  );
}
