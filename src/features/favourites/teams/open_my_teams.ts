import { tr } from '@/core/language/tr';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { MainNavigator } from '@/navigation/main_navigator';

/** The sheet where players choose their teams. */
export const openMyTeams = (): Promise<void> =>
  featureUnloginBlocked(() => MainNavigator.showSheet('MyTeamsSheet', {}, { label: tr('MY_TEAMS.TITLE') }));
