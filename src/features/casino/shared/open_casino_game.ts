import { useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { Config } from '@/core/config/config';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { SlipFront } from '@/features/coupon/shared/slip_front';
import { MainNavigator } from '@/navigation/main_navigator';
import { noteWhereabouts } from '@/navigation/still_here';
import { canPlayForFree, playForFree, playForMoney } from '../frame/verification';
import { hasCasinoFunMode } from '../settings';
import { CasinoCatalogue, type GameNumber } from './catalogue';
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

/** Whether the game can be played without money: where both the game and the partner allow it. */
export const canTry = ({ funReal }: CasinoGameModel): boolean =>
  Boolean(funReal?.funMode) && canPlayForFree(locator.get(UserProvider));

/** The key of why a game can be neither played nor tried by this player. */
export function refusalOf({ funReal }: CasinoGameModel): string {
  const user = locator.get(UserProvider);
  const isForOthers = Boolean(funReal?.funMode) && hasCasinoFunMode() && !canPlayForFree(user);
  if (!isForOthers) return 'CASINO.GAME_REFUSED.NOT_NOW';
  return user.isLoggedIn ? 'CASINO.CASINO_GAME_ITEM.VERIFY_ERROR_TITLE' : 'CASINO.GAME_REFUSED.LOG_IN';
}

/** Opens the game's own page. By a number the page has an address, which can be sent to a friend. */
export const openGameDetails = ({ externalGameId }: CasinoGameModel): Promise<void> =>
  MainNavigator.push('GameDetailsPage', { gameId: Number(externalGameId) || externalGameId });

interface OpenOptions {
  openType?: CasinoFrameProps['openType'];
  /** Where it was tapped. */
  origin?: string;
  /**
   * A player who isn't logged in tries the game without money, where that can be done, and isn't asked to log in. So does
   * everybody with a game that isn't played for money.
   */
  isFreeForGuests?: boolean;
  /** Runs last before a game with real money opens. Where it ends with false, the game doesn't open. */
  beforePlay?: (() => Promise<boolean>) | undefined;
}

/**
 * The one way into a game, wherever it is shown. Ends when the game is closed, or when the player may not or won't play.
 */
export async function openCasinoGame(
  game: CasinoGameModel,
  { openType: wanted, origin = '', isFreeForGuests = false, beforePlay }: OpenOptions = {},
): Promise<void> {
  const isGuest = !locator.get(UserProvider).isLoggedIn;
  // What can only be tried may still need a login, which is offered then.
  const isFree = isFreeForGuests && (!canPlay(game) || (isGuest && canTry(game)));
  const openType = wanted ?? (isFree ? 'fun' : 'real');
  if (Config.isSportEnabled && locator.get(SlipFront).isEditing) {
    const { showEditBetAlert } = await import('@/features/coupon/shared/edit_bet_actions');
    return showEditBetAlert();
  }
  if (openType === 'real' ? !canPlay(game) : !(game.funReal?.funMode && hasCasinoFunMode())) {
    // A link can ask for free play, or for real money, where the game has only the other: its page offers that.
    if (canPlay(game) || canTry(game)) {
      return openGameDetails(game);
    }
    return MainNavigator.showToast(tr(refusalOf(game)), { type: 'error' });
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
  const prepare = async () => {
    const isStillHere = noteWhereabouts();
    return !beforePlay || ((await beforePlay()) && isStillHere());
  };
  await (openType === 'fun' ? playForFree(open) : playForMoney(async () => (await prepare()) && open()));
}

/** Of games that are being fetched, the one that was tapped last opens. */
let latest = 0;

/** Numbers of one and the same game, to be tried in turn. */
type GameNumbers = readonly [GameNumber, ...GameNumber[]];

/**
 * Opens a game of which only numbers are known, by the first that the catalogue knows, or says that it can't be had.
 * `onFetched` ends the sign of waiting at what was tapped.
 */
export async function openCasinoGameById(
  numbers: GameNumbers,
  { onFetched, ...options }: OpenOptions & { onFetched?: () => void } = {},
): Promise<void> {
  const number = ++latest;
  const isStillHere = noteWhereabouts();
  const result = await fetchFirst(numbers);
  onFetched?.();
  if (number !== latest || !isStillHere()) return;
  if (result.data) return openCasinoGame(result.data, options);
  const reason = result.error ? 'NOT_FOUND_OUT' : 'NOT_OFFERED';
  MainNavigator.showToast(tr(`CASINO.GAME_REFUSED.${reason}`), { type: 'error' });
}

async function fetchFirst([first, ...others]: GameNumbers) {
  let result = await CasinoCatalogue.fetchGame(first);
  for (const number of others) {
    if (result.error || result.data) break;
    result = await CasinoCatalogue.fetchGame(number);
  }
  return result;
}

/** For a card that names a game: a tap fetches and opens it, and the card shows that meanwhile. */
export function useGameOf(...numbers: GameNumbers): {
  isLoading: boolean;
  onTap: () => Promise<void>;
} {
  const [isLoading, setLoading] = useState(false);
  const onTap = () => {
    setLoading(true);
    return openCasinoGameById(numbers, { onFetched: () => setLoading(false) });
  };
  return { isLoading, onTap };
}
