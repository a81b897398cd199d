/*
 * Draws the row of buttons for a placed bet: repeat, share, edit, and unfold its events. Which of
 * them appear depends on the bet itself and on state shared with the rest of the client: the slip,
 * the cash-out offers, the bets already cashed out and the bet being shared. Repeat and edit both
 * go through `reuse`, which hands over a function, so that the offer is looked up when that is
 * called and not when the row is drawn.
 */
import { BetTypeEnum } from '@/bets/bet_types';
import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Spinner } from '@/components/common/spinner';
import { Icon, type IconName } from '@/components/icons/icon';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { BetSettings } from '@/core/config/bet_settings';
import { locator } from '@/core/locator';
import { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { type BetHistoryActionEnum, onBetHistoryActionTap } from '@/features/coupon/shared/edit_bet_actions';
import { canBeEdited, canBeRepeated, toReuse } from '../domain/reuse_bet';
import { shareBet, sharedBet } from '../share/share_bet';
import styles from './bet_card.module.css';

interface ActionProps {
  icon: IconName;
  label: string;
  onTap: () => unknown;
  isEnabled?: boolean;
  isBusy?: boolean;
}

/**
 * While busy, a spinner takes the place of the icon, and the label stays so that the button keeps
 * its name. `undefined` leaves `aria-busy` out altogether, where `false` would be written into the
 * page.
 */
const Action = ({ icon, label, onTap, isEnabled, isBusy = false }: ActionProps) => (
  <BlinkWell
    className={styles.action}
    label={label}
    isEnabled={isEnabled}
    aria-busy={isBusy || undefined}
    onTap={onTap}
  >
    {isBusy ? <Spinner size={20} /> : <Icon name={icon} size={20} />}
  </BlinkWell>
);

/** Opens a placed bet in the slip, with what it is worth once the player has agreed. */
const reuse = (action: BetHistoryActionEnum, bet: BetHistoryModel) =>
  onBetHistoryActionTap(action, () => toReuse(bet, locator.get(CashOutFeed).offerOf(bet)));

/**
 * The parent keeps whether the events are unfolded; the row only shows `isOpen` and reports the
 * tap.
 */
interface BetActionsProps {
  bet: BetHistoryModel;
  isOpen: boolean;
  onToggle: () => void;
}

/** What can be done with a placed bet. */
export function BetActions({ bet, isOpen, onToggle }: BetActionsProps) {
  const tr = useTr();
  // The slip can already hold a bet that is being edited. Editing is then offered on no card,
  // until that one is finished or given up.
  const isEditing = useProvider(CouponProvider, (slip) => slip.isEditing);
  // Only whether there is an offer counts here. Its amount may change while the card is shown, so
  // `reuse` asks for it afresh.
  const hasOffer = useNotifier(locator.get(CashOutFeed), (feed) => feed.offerOf(bet) !== null);
  // Asked for separately, because the history may still list a bet as open after it was cashed
  // out.
  const isGone = useNotifier(locator.get(CashOutProvider), (cashOuts) => cashOuts.isGone(bet.id));
  // The id of the bet that is being shared, or `null`. It is common to all cards: while bet 7 is
  // shared, its button shows the spinner and the one on bet 8 is disabled.
  const shared = useNotifier(sharedBet, ({ value }) => value);
  // Editing needs each of its four conditions, whereas repeating depends on the bet alone. Bets of
  // the bet builder type have no share button, even where sharing is switched on.
  return (
    <div className={styles.actions}>
      {canBeRepeated(bet) && (
        <Action
          icon="repeat"
          label={tr('MY_BETS.BET_CARD.REPEAT_BET_ALERT.CONFIRM_BUTTON')}
          onTap={() => reuse('repeat', bet)}
        />
      )}
      {BetSettings.betShareEnabled && bet.typeId !== BetTypeEnum.betBuilder.type && (
        <Action
          icon="share"
          label={tr('BOOKING.DIALOG.SHARE')}
          isEnabled={shared === null || shared === bet.id}
          isBusy={shared === bet.id}
          onTap={() => shareBet(bet)}
        />
      )}
      {hasOffer && !isGone && !isEditing && canBeEdited(bet) && (
        <Action
          icon="edit"
          label={tr('MY_BETS.BET_CARD.EDIT_BET_ALERT.CONFIRM_BUTTON')}
          onTap={() => reuse('edit', bet)}
        />
      )}
      <span className={styles.spacer} />
      <BlinkWell
        className={styles.action}
        label={tr('COUPON.BET_CARD.EVENTS')}
        aria-expanded={isOpen}
        onTap={onToggle}
      >
        <Icon name="chevronDown" className={styles.unfold} />
      </BlinkWell>
    </div>
  );
}
