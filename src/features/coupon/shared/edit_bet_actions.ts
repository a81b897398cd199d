import { BetTypeEnum } from '@/bets/bet_types';
import { inThisWallet } from '@/core/in_this_wallet';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { MainNavigator } from '@/navigation/main_navigator';
import { MainTabsService } from '@/navigation/main_tabs';
import { CouponProvider } from './coupon_provider';
import type { OddTap } from './odd_tap';
import { showExpandedCoupon } from './open_slip';

/** A placed bet, as far as the slip can take it over. */
export interface BetToReuse {
  id: number;
  type: BetTypeEnum | undefined;
  /** How many selections each line of a system has. */
  systemSize: number | null;
  isEachWay: boolean;
  /** What the bet is worth now. */
  cashOut: number;
  /** The selections that aren't decided yet. */
  selections: readonly OddTap[];
}

const SPORT_TABS = ['sport', 'live', 'prematch'] as const;

export type BetHistoryActionEnum = 'repeat' | 'edit';

/** Opens a placed bet in the slip, to place it again or to change it, once the player has agreed. */
export async function onBetHistoryActionTap(
  action: BetHistoryActionEnum,
  readBet: () => BetToReuse,
): Promise<void> {
  const { selectedEvents, locked } = locator.get(CouponProvider);
  if (locked.size) return sayBusy();
  const open = () => openInSlip(action, readBet());
  const text = (name: string, of = action) => tr(`MY_BETS.BET_CARD.${of.toUpperCase()}_BET_ALERT.${name}`);
  await MainNavigator.showAlert(text('TITLE'), {
    // Only the text for editing says that the slip is emptied first.
    subTitle: text('TEXT', selectedEvents.length ? 'edit' : action),
    confirmButton: {
      title: text('CONFIRM_BUTTON'),
      style: 'constructive',
      // No other wallet has the bet that is to be changed.
      onTap: action === 'edit' ? inThisWallet(open) : open,
    },
    cancelButton: { title: text('CANCEL_BUTTON', 'repeat'), style: 'ok' },
  });
}

/** A bet on its way can't leave the slip: its selections would become part of the other bet. */
export const sayBusy = (): void => MainNavigator.showToast(tr('COUPON.PLACING.BUSY'));

async function openInSlip(action: BetHistoryActionEnum, bet: BetToReuse): Promise<void> {
  const coupon = locator.get(CouponProvider);
  if (coupon.locked.size) return sayBusy();
  MainNavigator.popUntil();
  // Turns quick bets off: the player goes on with the slip.
  coupon.setQuickBet(null);
  coupon.clearCouponSelections();
  coupon.addSelections(bet.selections);
  if (action === 'edit') {
    const eventIds = bet.selections.map(({ eventId }) => eventId);
    coupon.setEditBet({ oldBetId: bet.id, oldBetAmount: bet.cashOut, eventIds });
    // Not every edition has one tab for all sports.
    const tab = SPORT_TABS.find(MainTabsService.existsInBottomNav);
    if (tab) MainTabsService.changeTab(tab);
  } else {
    const type = bet.selections.length === 1 ? BetTypeEnum.single : bet.type;
    const tab = coupon.enabledCouponTabs.find(({ betTypes }) => type && betTypes.includes(type));
    if (tab) coupon.changeCouponTab(tab.tabType);
    await setSizeAndPlaces(bet, type);
  }
  await showExpandedCoupon();
}

/** Sets the size of a system and each way, as the placed bet had them. */
async function setSizeAndPlaces(
  { systemSize, isEachWay }: BetToReuse,
  type: BetTypeEnum | undefined,
): Promise<void> {
  if (!systemSize && !isEachWay) return;
  const { StakesProvider } = await import('../stakes/stakes_provider');
  const stakes = locator.get(StakesProvider);
  // With fewer selections left, there may be no lines of that size.
  const hasLines = systemSize && systemSize < locator.get(CouponProvider).displayedEventsCount;
  if (hasLines) stakes.updateSystemDimension(systemSize);
  const bet = stakes.bets.find(({ betType }) => betType.type === type?.type);
  if (bet && isEachWay) stakes.onSingleSwitcherChange(bet.slot, 'eachWaySwitcher', true);
}

export function cancelBetEditing(): void {
  const coupon = locator.get(CouponProvider);
  if (coupon.editBet) coupon.clearCouponSelections();
}

/** Asks a player who is about to leave the sportsbook while a bet is being edited. */
export const showEditBetAlert = (): Promise<void> =>
  MainNavigator.showAlert(tr('Editbet.PERMISSION_ERROR.TITLE'), {
    confirmButton: { title: tr('Editbet.PERMISSION_ERROR.SETTINGS'), style: 'constructive' },
    cancelButton: {
      title: tr('Editbet.PERMISSION_ERROR.DECLINE'),
      style: 'destructive',
      onTap: cancelBetEditing,
    },
  });
