/*
 * Lets the player pick one bonus for one bet, and closes with it as the page's result; the stakes
 * aren't changed here. Bets and the bonuses that fit come from the shared `StakesProvider`, while
 * the pick stays in the page's own state until it is confirmed. Each render looks up the bet and
 * the picked bonus again, so both follow changes in the provider.
 */
import { useState } from 'react';
import type { BetSlot } from '@/bets/bet_generation_functions';
import { type BonusItemModel, bonusWarning, getConvertedName } from '@/bets/bonus_items';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { StakesProvider } from '../stakes/stakes_provider';
import styles from './bet_bonus_selector_page.module.css';
import { useFreshBonuses } from './use_fresh_bonuses';

export interface BetBonusSelectorProps {
  /**
   * Names the bet among those of the provider, and tells it from the others when looking for
   * bonuses in use.
   */
  slot: BetSlot;
  switcherType: BonusItemModel['switcherType'];
}

/** The free bets or profit boosts that one bet can use. The page closes with the one that was picked. */
export function BetBonusSelectorPage({ slot, switcherType }: BetBonusSelectorProps) {
  const tr = useTr();
  const close = useClose();
  // The selected bets bring a new render when they change; the provider itself is needed below to
  // call `bonusesFor`.
  const bets = useProvider(StakesProvider, (own) => own.bets);
  const stakes = useProviderItself(StakesProvider);
  // Undefined once the bet is gone. The list of bonuses is then empty, and the page offers a way
  // back instead of the confirm button.
  const own = bets.find((bet) => bet.slot === slot);
  // The bet may be using a bonus of the other kind, which isn't listed here.
  const used = own?.bonus?.switcherType === switcherType ? own.bonus : null;
  // The bonus in use is taken as the pick on the first render only. Keeping the id and not the
  // object lets `picked` come from the current list, and a bonus that has left the list disables
  // the confirm button.
  const [pickedId, setPickedId] = useState(used?.id);
  useFreshBonuses();
  const bonuses = own ? stakes.bonusesFor(own, switcherType) : [];
  // It may have been used on another device meanwhile.
  const picked = bonuses.find(({ id }) => id === pickedId);

  // Looks at the other bets only, so the bonus that this bet already uses can be picked again. Ids
  // count within one kind: a free bet 7 on another bet doesn't block a profit boost 7.
  const isTaken = ({ id }: BonusItemModel) =>
    bets.some(
      ({ slot: other, bonus }) => other !== slot && bonus?.switcherType === switcherType && bonus.id === id,
    );
  // A taken bonus stays in the list, but a tap on it brings a message and leaves the earlier pick
  // as it was.
  const pick = (bonus: BonusItemModel) =>
    isTaken(bonus)
      ? MainNavigator.showToast(tr('COUPON.BONUS_ALREADY_SELECTED_ERROR'))
      : setPickedId(bonus.id);
  // Completes the translation key for both the app bar and the label of the list; each kind other
  // than `freeBetSwitcher` gets the profit boost text.
  const title = switcherType === 'freeBetSwitcher' ? 'FREEBET' : 'PROFIT_BOOST';
  return (
    <Page
      appBar={<MainAppBar title={tr(`COUPON.CHOOSE_STAKE_${title}`)} />}
      foot={
        bonuses.length > 0 && (
          <NorvoButton
            isWide
            style="secondary"
            text={tr('COUPON.CONFIRM_BUTTON')}
            isEnabled={picked !== undefined}
            onTap={() => close(picked)}
          />
        )
      }
    >
      {bonuses.length === 0 && (
        <EmptySection picture="ticket" title={tr('BONUSES.EMPTY_PAGE.TITLE')} role="alert">
          <NorvoButton text={tr('NAVIGATION.BACK')} onTap={() => close()} />
        </EmptySection>
      )}
      <div className={styles.list} role="radiogroup" aria-label={tr(`COUPON.CHOOSE_STAKE_${title}`)}>
        {bonuses.map((bonus) => (
          <BlinkWell
            key={bonus.id}
            className={styles.bonus}
            role="radio"
            aria-checked={bonus.id === picked?.id}
            onTap={() => pick(bonus)}
          >
            <span className={styles.name}>
              <Text style="bodyS14">{getConvertedName(bonus)}</Text>
              {bonusWarning(bonus) && (
                <Text style="bodyR12_16" color="textSoft">
                  {bonusWarning(bonus)}
                </Text>
              )}
            </span>
            {bonus.id === picked?.id && <Icon name="check" size={20} />}
          </BlinkWell>
        ))}
      </div>
    </Page>
  );
}
