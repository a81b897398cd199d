/*
 * Shows one bet as a card that folds its legs away, with a row below for cashing it out. The card
 * itself holds only whether it is unfolded. What changes from outside reaches the parts through
 * notifiers: the cash-out row listens to the feed of offers and to the state of cash-outs, the
 * draw line to the sport draw. Tapping the offer or the rule's button hands the bet and its
 * history to a sheet or a screen.
 */
import { memo, useState } from 'react';
import { CashOutFeed } from '@/bets/cash_out/cash_out_feed';
import { CashOutProvider } from '@/bets/cash_out/cash_out_provider';
import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { isOpen } from '@/bets/record/bet_outcomes';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { BlinkWell } from '@/components/buttons/blink_well';
import { FadingDivider } from '@/components/common/divider_widget';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useNotifier, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { locator } from '@/core/locator';
import { moneyText } from '@/core/session/session_currency';
import { MainNavigator } from '@/navigation/main_navigator';
import { BetHistoryProvider } from '../domain/bet_history_provider';
import { betName } from '../domain/bet_name';
import { sportDraw } from '../domain/sport_draw';
import { drawTooltip } from '../domain/sport_draw_rule';
import { BetActions } from './bet_actions';
import styles from './bet_card.module.css';
import { BetFiguresView } from './bet_figures_view';
import { BetHeader } from './bet_header';
import { BetLegs } from './bet_legs';

/**
 * While the state is unknown, that text wins over both an offer and the lack of one, and the
 * button is disabled. The rule's button stands apart from this: it stays usable when there is no
 * offer, so a waiting rule can still be looked at.
 */
function CashOutRow({ bet }: { bet: BetHistoryModel }) {
  const tr = useTr();
  // Handed on with the bet to the sheet and to the rule's screen, which take it as a prop.
  const history = useProviderItself(BetHistoryProvider);
  const offer = useNotifier(locator.get(CashOutFeed), (feed) => feed.offerOf(bet));
  const isUnknown = useNotifier(locator.get(CashOutProvider), ({ stateOf }) => stateOf(bet.id) === 'unknown');
  const isGone = useNotifier(locator.get(CashOutProvider), (cashOuts) => cashOuts.isGone(bet.id));
  // A rule waits also while there is no offer, and sells the bet as soon as there is one.
  const hasRule = (bet.autoCashOutAmount ?? 0) > 0;
  // Betting on a live match is paused again and again: the cards below would move each time.
  const [hadOffer, setHadOffer] = useState(offer !== null);
  // Setting state during render makes React render again at once, before the row is painted. The
  // check of `hadOffer` ends this after one turn; without it the render would loop. It never goes
  // back to false while the row is mounted.
  if (offer !== null && !hadOffer) setHadOffer(true);
  // A bet that is gone or no longer open has no row, even with a rule. An open one needs an offer,
  // a rule or an earlier offer: if an offer of 14.8 turns into null, `hadOffer` keeps the row,
  // which then says that there is no offer. A bet that had none of the three takes up no room.
  if (isGone || !isOpen(bet.outcome) || (offer === null && !hasRule && !hadOffer)) return null;
  return (
    <div className={styles.cashOut}>
      {offer === null && !isUnknown ? (
        <Text as="p" style="bodyR13_16" color="textSoft" className={styles.offer}>
          {tr('CASH_OUT.NO_OFFER')}
        </Text>
      ) : (
        <BlinkWell
          isSmall
          className={styles.offer}
          isEnabled={!isUnknown}
          onTap={() =>
            MainNavigator.showSheet(
              'CashOutSheet',
              { bet, history },
              { isDismissible: false, label: tr('COUPON.CASH_OUT.CASH_OUT') },
            )
          }
        >
          <Text style="bodyS14">
            {isUnknown
              ? tr('CASH_OUT.FINDING_OUT')
              : tr('COUPON.BET_CARD.CASH_OUT', { cash_out: moneyText(offer), currency: '' })}
          </Text>
        </BlinkWell>
      )}
      {hasRule && (
        <BlinkWell
          className={styles.rule}
          label={tr('AUTO_CASHOUT.AUTO_CASHOUT')}
          onTap={() => MainNavigator.push('AutoCashoutScreen', { bet, history })}
        >
          <Icon name="timeOut" size={20} />
        </BlinkWell>
      )}
    </div>
  );
}

function DrawLine({ bet }: { bet: BetHistoryModel }) {
  const tr = useTr();
  // While there is no draw, `value &&` stops before `drawTooltip` is called, and the line is left
  // out.
  const tooltip = useNotifier(sportDraw, ({ value }) => value && drawTooltip(value, bet));
  if (!tooltip) return null;
  return (
    <div className={styles.draw}>
      <Icon name="gift" size={16} />
      <Text style="bodyM12_16">{tr(tooltip)}</Text>
    </div>
  );
}

interface BetCardProps {
  /**
   * `memo` compares this by reference, so a bet changed in place doesn't render the card anew; a
   * new object does. The parts that listen to a notifier render by themselves either way.
   */
  bet: BetHistoryModel;
  /** Begins unfolded. */
  withLegs?: boolean;
}

/** One placed bet. Its offer, its scores and its outcome change in place. */
export const BetCard = memo(function BetCard({ bet, withLegs = false }: BetCardProps) {
  const tr = useTr();
  // `withLegs` counts only at the first render. Changing it later doesn't fold or unfold a mounted
  // card.
  const [isUnfolded, setUnfolded] = useState(withLegs);
  // The cover and the arrow in `BetActions` toggle the same state. `BetLegs` is a child only while
  // unfolded, so a folded card in a long list doesn't build its legs.
  return (
    <article className={styles.card} data-bet={bet.id}>
      {/* The arrow does the same for players who can't see the card. */}
      <BlinkWell isCover tabIndex={-1} aria-hidden onTap={() => setUnfolded(!isUnfolded)} />
      <BetHeader bet={bet} />
      <FadingDivider />
      <Text as="p" style="bodyS13_16" maxLines={5} className={styles.name}>
        {betName(bet, tr)}
      </Text>
      <BetFiguresView bet={bet} />
      <DrawLine bet={bet} />
      <BetActions bet={bet} isOpen={isUnfolded} onToggle={() => setUnfolded(!isUnfolded)} />
      <CustomAnimatedClipRect isOpen={isUnfolded} className={styles.legs}>
        {isUnfolded && <BetLegs bet={bet} />}
      </CustomAnimatedClipRect>
      <CashOutRow bet={bet} />
    </article>
  );
});
