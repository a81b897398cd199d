import { casinoIsBlocked } from '@/account/blockers';
import { UserProvider } from '@/account/user_provider';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { Config } from '@/core/config/config';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { SlipFront } from '@/features/coupon/shared/slip_front';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { Account } from '@/features/profile/shared/account';
import { MainNavigator } from '@/navigation/main_navigator';
import { isCasinoFunModeEnabled } from '../settings';
import { CasinoCatalogue } from './catalogue';
import type { CasinoGameModel } from './game_model';

export interface CasinoFrameProps {
  /** The number that starts the game. */
  gameId: string;
  gameName: string;
  openType: 'real' | 'fun';
  /** Goes into the address as it is. */
  gameOptions?: string;
  /** A picture for the time until the game's page is there. */
  icon?: string;
}

export const canPlay = ({ funReal }: CasinoGameModel): boolean => Boolean(funReal?.realMode);

/** Without money, where both the game and the partner allow it. */
export function canTry({ funReal }: CasinoGameModel): boolean {
  const { isLoggedIn, userModel } = locator.get(UserProvider);
  return (
    Boolean(funReal?.funMode) && isCasinoFunModeEnabled({ isLoggedIn, isVerified: userModel.isVerified })
  );
}

const TEXTS = 'CASINO.CASINO_GAME_ITEM';

const offerVerification = () =>
  MainNavigator.showAlert(tr(`${TEXTS}.VERIFY_ERROR_TITLE`), {
    subTitle: tr(`${TEXTS}.VERIFY_ERROR_SUBTITLE`),
    confirmButton: {
      title: tr(`${TEXTS}.VERIFY_BUTTON`),
      style: 'constructive',
      onTap: () => Account.open('verify-account') || MainNavigator.push('ProfilePage'),
    },
    cancelButton: { title: tr(`${TEXTS}.CANCEL_BUTTON`), style: 'cancel' },
  });

interface OpenOptions {
  openType?: CasinoFrameProps['openType'];
  /** Where it was tapped. */
  origin?: string;
  /** Who isn't logged in tries it, where that can be done, in place of being asked to. */
  isFreeForGuests?: boolean;
}

/**
 * The one way into a game, wherever it is shown. Ends when the game is closed, or when the player may not or won't play.
 */
export async function openCasinoGame(
  game: CasinoGameModel,
  { openType: wanted, origin = '', isFreeForGuests = false }: OpenOptions = {},
): Promise<void> {
  const isGuest = !locator.get(UserProvider).isLoggedIn;
  const openType = wanted ?? (isFreeForGuests && isGuest && canTry(game) ? 'fun' : 'real');
  if (Config.SPORT_ENABLED && locator.get(SlipFront).isEditing) {
    const { showEditBetAlert } = await import('@/features/coupon/shared/edit_bet_actions');
    return showEditBetAlert();
  }
  if (openType === 'real' ? !canPlay(game) : !canTry(game)) {
    return MainNavigator.showToast(tr('CASINO.GAME_REFUSED.NOT_NOW'), { type: 'error' });
  }
  const open = () => {
    MainAnalytic[openType === 'fun' ? 'slotsPlayDemo' : 'slotsPlayReal'](origin, game.id, game.name);
    return MainNavigator.pushFullscreen('CasinoFramePage', {
      gameId: game.externalGameId,
      gameName: game.name,
      openType,
      ...(game.gameOptions && { gameOptions: game.gameOptions }),
      ...(game.icon && { icon: game.icon }),
    });
  };
  if (openType === 'fun') return void (await open());
  if (casinoIsBlocked(locator.get(UserProvider))) return offerVerification();
  await featureUnloginBlocked(open);
}

/**
 * The same for a game of which only a number is known: that which starts it, or else its own in the catalogue. One that
 * can't be had says so.
 */
export async function openCasinoGameById(
  { ids = '', id = '' }: { ids?: string; id?: string },
  options?: OpenOptions,
): Promise<void> {
  const first = await CasinoCatalogue.fetchGame(ids, id);
  const isUnknown = ids && id && !first.error && !first.data;
  const { data, error } = isUnknown ? await CasinoCatalogue.fetchGame('', id) : first;
  if (data) return openCasinoGame(data, options);
  MainNavigator.showToast(tr(error ? 'CASINO.GAME_REFUSED.NOT_FOUND_OUT' : 'CASINO.GAME_REFUSED.GONE'), {
    type: 'error',
  });
}
