/*
 * Draws the field for a bet's stake and the field for the odds that the player asks for on a
 * selection. Neither keeps what is typed: each change goes to the stakes provider under the bet's
 * slot, and comes back as the draft of the bet that is passed in. Both fields have a button for
 * the largest value, which for a stake has to be asked for and for odds is worked out at once.
 * Verdicts on the input are shown as the error text of the field.
 */
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Spinner } from '@/components/common/spinner';
import { BetInputFieldWidget } from '@/components/fields/bet_input_field_widget';
import { Icon } from '@/components/icons/icon';
import { useOddText } from '@/components/odds/odd_text';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { OddsFormatProvider } from '@/core/preferences/odds_format_provider';
import { OddsFormat } from '@/values/odds_format';
import { numberOf } from '../domain/bet_draft';
import { type BetEventDetailsModel, selectionKey } from '../domain/bet_event_details';
import type { BetItemModel } from '../domain/bet_item';
import { spacedTitle } from '../domain/spaced_title';
import { stakeHint } from '../domain/stake_hint';
import { checkOffer, LOW_BALANCE } from '../domain/stake_rules';
import { verdictText } from '../domain/verdict';
import styles from './stake_field.module.css';
import { StakesProvider } from './stakes_provider';

/**
 * Keeps its label while the spinner stands in for the text, so it can still be found by name. It
 * isn't disabled while loading.
 */
const MaxButton = ({ isLoading = false, onTap }: { isLoading?: boolean; onTap: () => unknown }) => {
  const tr = useTr();
  return (
    <BlinkWell
      className={styles.max}
      label={tr('COUPON.MAX_BET')}
      onTap={onTap}
      aria-busy={isLoading || undefined}
    >
      {isLoading ? <Spinner size={16} /> : <Text style="bodyS14">{tr('COUPON.MAX_BET')}</Text>}
    </BlinkWell>
  );
};

interface StakeFieldProps {
  bet: BetItemModel;
  /** What the bet is called, if there are others with stakes of their own. */
  name?: string | undefined;
  /** There are other singles to put the stake on. */
  canCopy?: boolean;
}

/** The stake of a bet, with the largest one a tap away. */
export function StakeField({ bet, name, canCopy = false }: StakeFieldProps) {
  const tr = useTr();
  const stakes = useProviderItself(StakesProvider);
  // Loading is kept by slot, so asking for the largest stake of one bet shows no spinner on the
  // others.
  const isMaxLoading = useProvider(StakesProvider, (own) => own.isMaxLoading(bet.slot));
  // A guest gets no button for the largest stake, which depends on the balance of a player.
  const isLoggedIn = useProvider(StakesProvider, ({ parameters }) => parameters.isLoggedIn);
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  const { slot, draft, odds, leastStake: least, stakeVerdict, editBet } = bet;
  // In a bet that is being edited the field takes an additional amount, so the hint about the
  // least stake gives way to another one.
  const hint = editBet ? tr('ADDITIONAL_AMOUNT_FIELD.HINT') : stakeHint(tr, least);
  return (
    <BetInputFieldWidget
      value={draft.stake}
      onChanged={(text) => stakes.updateBetInputValue(slot, text)}
      label={[tr('COUPON.BET_CARD.BET'), name].filter(Boolean).join(': ')}
      hint={hint}
      count={odds.stakesCount}
      room={() => stakes.roomFor(bet)}
      // That the balance is too low stands where the deposit button is, unless other bets can still be placed.
      errorText={
        stakeVerdict && (canCopy || stakeVerdict !== LOW_BALANCE)
          ? verdictText(tr, stakeVerdict, isIncognito)
          : ''
      }
    >
      {isLoggedIn && <MaxButton isLoading={isMaxLoading} onTap={() => stakes.onMaxButtonTap(bet)} />}
      {canCopy && (
        <BlinkWell
          className={styles.copy}
          label={tr('COUPON.COPY_STAKE')}
          onTap={() => stakes.onDuplicateBetAmountTap(slot)}
        >
          <Icon name="duplicate" size={18} />
        </BlinkWell>
      )}
    </BetInputFieldWidget>
  );
}

/** What the decimal odds of the field are in the format that the player reads. */
function OfferMeaning({ price, offer }: { price: number; offer: number }) {
  const tr = useTr();
  // Both texts are asked for before the early return below, because hooks have to run in the same
  // order at each drawing. An offer of 1 or less, such as the 1 typed first on the way to 1.85, is
  // passed as null and not put into the player's format.
  const [now, asked] = [useOddText(price), useOddText(offer > 1 ? offer : null)];
  const { decimal } = OddsFormat;
  const isNeeded = useProvider(OddsFormatProvider, (own) => own.oddsFormatCode !== decimal.code);
  // Someone who reads decimal odds has them in the field already, and a price of 0 means that the
  // selection has none to explain.
  if (!isNeeded || !price) return null;
  return (
    <Text as="p" style="bodyM12_16" color="textSoft" className={styles.meaning}>
      <span>{tr('COUNTER_OFFER.IN_DECIMALS', { odds: String(price), own: now })}</span>{' '}
      {asked && <span>{tr('COUNTER_OFFER.ASKED', { own: asked })}</span>}
    </Text>
  );
}

/** The odds that the player asks for on one selection. */
export function OfferField({ bet, selection }: { bet: BetItemModel; selection: BetEventDetailsModel }) {
  const tr = useTr();
  const stakes = useProviderItself(StakesProvider);
  // Offers are kept by selection within the draft of a bet, so a bet with several selections can
  // hold one for each. The same key has to be used for reading and for writing.
  const key = selectionKey(selection);
  const offer = bet.draft.offers.get(key) ?? '';
  const price = selection.newPrice ?? 0;
  // An empty field asks for nothing, so it isn't checked and shows no error.
  const verdict = offer ? checkOffer(offer, price) : null;
  const name = tr('COUNTER_OFFER.TEXT_FIELD.HINT');
  return (
    <div>
      {/* Names the field, since the stake below looks the same once both are filled in. */}
      <Text as="p" style="bodyM12_16" color="textSoft" className={styles.meaning} aria-hidden>
        {name}
      </Text>
      <BetInputFieldWidget
        kind="odds"
        value={offer}
        onChanged={(text) => stakes.updateCounterOffer(bet.slot, key, text)}
        label={`${name}: ${spacedTitle(selection.title ?? '')}`}
        errorText={verdict ? verdictText(tr, verdict) : ''}
      >
        <MaxButton onTap={() => stakes.onMaxOfferTap(bet.slot, selection)} />
      </BetInputFieldWidget>
      <OfferMeaning price={price} offer={numberOf(offer)} />
    </div>
  );
}
