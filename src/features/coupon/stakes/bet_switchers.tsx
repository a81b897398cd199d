/*
 * Shows the switches of one bet and sends each change to `StakesProvider`, addressed by the bet's
 * `slot`. Ways to pay are kept apart from other options and folded away when there is more than
 * one. Turning on a free bet or a profit booster takes a detour through a page where the bonus is
 * picked; other changes go straight to the provider. The component itself keeps only whether the
 * fold is open: which switches are on, which bonus is used and what was taken away are all read
 * from `bet`.
 */
import { useEffect, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { bonusWarning, getConvertedName } from '@/bets/bonus_items';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { OwnMoney } from '@/components/text/own_money';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { eachWayTermsOf, eachWayText } from '@/line/each_way';
import { MainNavigator } from '@/navigation/main_navigator';
import type { BetItemModel } from '../domain/bet_item';
import type { Selections } from '../domain/selection_list';
import { PAYS, SwitcherTypeEnum } from '../domain/switcher_types';
import styles from './bet_switchers.module.css';
import { StakesProvider } from './stakes_provider';

interface BetSwitcherParameterWidgetProps {
  type: SwitcherTypeEnum;
  value: boolean;
  /**
   * An empty string is as good as none: no line is drawn for it.
   */
  detail?: string;
  /**
   * Gets the value wanted, and its result is ignored. The switch shows `value`, so it follows the
   * bet and not the tap.
   */
  onChanged: (value: boolean) => unknown;
}

/**
 * Switches that stand for a balance, each with the field of `userModel` whose amount is shown
 * beside it. `as const` keeps the field names as literal types, which lets them index the model.
 */
const PURSES = {
  targetBalanceSwitcher: 'mainBalance',
  bonusBalanceSwitcher: 'sportBonus',
  bonusMoneySwitcher: 'bonusMoney',
} as const;

/**
 * As a type guard it lets `PURSES[type]` compile without a cast.
 */
const isPurse = (type: SwitcherTypeEnum): type is keyof typeof PURSES => type in PURSES;

/** One thing that can be turned on for a bet, with what it means. */
export function BetSwitcherParameterWidget({
  type,
  value,
  detail,
  onChanged,
}: BetSwitcherParameterWidgetProps) {
  const tr = useTr();
  const purse = isPurse(type) ? PURSES[type] : null;
  // Called for other switches too, as a hook can't be skipped; they get null, which hides the
  // amount. A balance of 0 isn't null and is shown.
  const money = useProvider(UserProvider, ({ userModel }) => (purse ? userModel[purse] : null));
  const { title, info } = SwitcherTypeEnum[type];
  const name = tr(title);
  // A type without `info` of its own leads to the page about free bets, so a new switch about
  // something else needs an `info` entry.
  const explain = () =>
    info
      ? MainNavigator.showAlert(tr(info.title), { subTitle: tr(info.subTitle) })
      : MainNavigator.push('FreeBetInfoPage');
  return (
    <div className={styles.switcher}>
      <div className={styles.name}>
        <Text style="bodyM14_16" data-highlighted={type === 'freeBetSwitcher'}>
          {name}
        </Text>
        {detail && (
          <Text style="bodyM12_16" color="textSoft">
            {detail}
          </Text>
        )}
        {money !== null && (
          <Text style="bodyM12_16" color={value ? 'heroText' : 'textSoft'}>
            <OwnMoney amount={money} />
          </Text>
        )}
      </div>
      <BlinkWell isSmall className={styles.info} label={tr('COMMON.ABOUT', { name })} onTap={explain}>
        <Icon name="info" size={20} />
      </BlinkWell>
      <CustomSwitchWidget title={name} isTitleHidden value={value} onChanged={onChanged} />
    </div>
  );
}

/** The each-way terms of each race, where they differ. */
const termsOf = (selections: Selections): string =>
  [...new Set(selections.map((own) => eachWayText(eachWayTermsOf(own.marketExtraInfoModel))))]
    .filter(Boolean)
    .join(' · ');

/** All that the player can turn on for a bet, and the bonus that it uses. Several ways to pay are folded away. */
export function BetSwitchers({ bet }: { bet: BetItemModel }) {
  const tr = useTr();
  const stakes = useProviderItself(StakesProvider);
  const [isOpen, setOpen] = useState(false);
  const { slot, selections, switchers, on, bonus, takenAway, worseTerms } = bet;
  // Waits for the choice on the selector page. If that page closes without one, nothing is sent
  // and the bet stays as it was. It is also used by the bonus button below, to swap one bonus for
  // another.
  const pick = async (type: 'freeBetSwitcher' | 'profitBoosterSwitcher') => {
    const picked = await MainNavigator.push('BetBonusSelectorPage', { slot, switcherType: type });
    if (picked) stakes.onSingleSwitcherChange(slot, type, true, picked);
  };
  // Only turning a bonus on needs the picker. Turning it off goes directly to the provider, with
  // no bonus passed along.
  const flip = (type: SwitcherTypeEnum, value: boolean) => {
    const isBonus = type === 'freeBetSwitcher' || type === 'profitBoosterSwitcher';
    if (isBonus && value) return pick(type);
    return stakes.onSingleSwitcherChange(slot, type, value);
  };
  const warning = bonus && bonusWarning(bonus);
  const isEachWay = on.has('eachWaySwitcher');
  // Tells the provider about the bet while each-way is on, after rendering and again for each new
  // `bet` object. `noteTerms` therefore must not produce a new bet on every call, or the effect
  // would run without end.
  useEffect(() => {
    if (isEachWay) stakes.noteTerms(bet);
  }, [isEachWay, stakes, bet]);
  // One sentence per worsened race. Races that changed alike give the same text, and the `Set`
  // below keeps one of them, as the text is also the React key.
  const worse = worseTerms.map(({ before, now }) =>
    tr('COUPON.TAKEN_AWAY.TERMS', { before: eachWayText(before), now: eachWayText(now) }),
  );
  const gone = [
    ...takenAway.map((type) =>
      tr(type === 'eachWaySwitcher' ? 'COUPON.TAKEN_AWAY.EACH_WAY' : 'COUPON.TAKEN_AWAY.OFFER'),
    ),
    ...new Set(worse),
  ].map((text) => (
    <Text key={text} as="p" role="status" style="bodyM12_16" color="warning" className={styles.warning}>
      {text}
    </Text>
  ));
  // With nothing left to turn on, the notices about what was taken away still have to be seen.
  // This return must stay below the hooks, so that they run in the same order each time.
  if (!switchers.length) return gone;
  // An empty list gives `false`, so no empty box is left behind. Only the each-way row gets a
  // detail, its terms; with several races the differing ones are joined.
  const rows = (types: readonly SwitcherTypeEnum[]) =>
    types.length > 0 && (
      <div className={styles.rows}>
        {types.map((type) => (
          <BetSwitcherParameterWidget
            key={type}
            type={type}
            value={on.has(type)}
            detail={type === 'eachWaySwitcher' ? termsOf(selections) : ''}
            onChanged={(value) => flip(type, value)}
          />
        ))}
      </div>
    );
  const pays = switchers.filter((type) => PAYS.has(type));
  // The first way to pay that is on. Its title is shown on the closed fold, unless a bonus is
  // picked, whose own name comes first.
  const used = pays.find((type) => on.has(type));
  // Built once for both layouts: three ways to pay go inside the fold, a single one stands open,
  // as folding one row would only add a tap. The bonus button opens the picker for the switch that
  // the bonus belongs to.
  const payRows = (
    <>
      {rows(pays)}
      {bonus && (
        <BlinkWell className={styles.bonus} onTap={() => pick(bonus.switcherType)}>
          <Text style="bodyS14">{getConvertedName(bonus)}</Text>
          <Icon name="chevronDown" size={16} label={tr('COMMON.EDIT')} />
        </BlinkWell>
      )}
    </>
  );
  // The notices come first and the bonus warning last, both outside the fold, so they can be read
  // while it is closed.
  return (
    <div>
      {gone}
      {rows(switchers.filter((type) => !PAYS.has(type)))}
      {pays.length > 1 ? (
        <>
          <BlinkWell isSmall className={styles.fold} aria-expanded={isOpen} onTap={() => setOpen(!isOpen)}>
            <Text style="bodyR13_16" color="textSoft">
              {tr('COUPON.USE_BONUS')}
            </Text>
            <Text style="bodyM12_16" color="heroText" maxLines={3} className={styles.used}>
              {bonus ? getConvertedName(bonus) : used && tr(SwitcherTypeEnum[used].title)}
            </Text>
            <Icon name="chevronDown" size={20} />
          </BlinkWell>
          <CustomAnimatedClipRect isOpen={isOpen}>{payRows}</CustomAnimatedClipRect>
        </>
      ) : (
        payRows
      )}
      {warning && (
        <Text as="p" style="bodyM12_16" color="warning" className={styles.warning}>
          {warning}
        </Text>
      )}
    </div>
  );
}
