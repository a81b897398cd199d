import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import type { AddressOpeners, LinkOpeners } from '@/navigation/links/links';
import { MainNavigator } from '@/navigation/main_navigator';

const openBuilderBets = () => featureUnloginBlocked(() => MainNavigator.push('BetBuilderBetsPage'));

export const links: LinkOpeners = { 'bet-builder-history': openBuilderBets };

export const addresses: AddressOpeners = { 'bet-builder-history': openBuilderBets };
