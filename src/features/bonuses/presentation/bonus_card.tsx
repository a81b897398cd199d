/*
 * Draws a bonus as a card in a list, and holds the pieces that the bonus and free spin pages share
 * with it: the head, the end time, the worth and the cash value. BonusCard takes the model from
 * its caller and reads only the wagering details from BonusesProvider. The shared rows decide for
 * themselves whether they have anything to show, so callers place them without conditions. A tap
 * passes the two ids on to BonusPage, not the model.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Figures } from '@/components/text/figures';
import { Money } from '@/components/text/money';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { moneyText } from '@/core/session/session_currency';
import { TimeSystem } from '@/core/time/time_system';
import { MainNavigator } from '@/navigation/main_navigator';
import { type BonusModel, cashValue, wageringOf } from '../domain/bonus_model';
import { BonusesProvider } from '../domain/bonuses_provider';
import { BonusRow, CopiedRow } from '../shared/bonus_row';
import { RewardCard } from '../shared/reward_card';
import { BonusActions } from './bonus_actions';
import { BonusStatus } from './bonus_status';
import styles from './bonuses.module.css';
import { CasinoBonusesBar } from './casino_bonuses_bar';

/**
 * The name comes from data and not from the translations, so `dir="auto"` lets its own letters
 * decide the writing direction. The free spin card uses this head as well.
 */
export const CardHead = ({ name }: { name: string }) => (
  <header className={styles.head}>
    <Text as="h2" style="bodyS16_20" dir="auto">
      {name}
    </Text>
    <Icon name="next" size={20} />
  </header>
);

/** When a bonus ends, with the hour: the day may have just begun then. Null for one that never ends. */
export const endOf = (at: number | null) => (at ? <Figures>{TimeSystem.toTime(at)}</Figures> : null);

/**
 * What a bonus gives: a part of a win, or a sum, which is known for sure only once the deposit has come. Some back-ends
 * name none before.
 */
export function WorthRow({ bonus }: { bonus: BonusModel }) {
  const tr = useTr();
  const { bonusType, acceptanceType, amount, amountPercent, boostMaxStake } = bonus;
  // Both conditions count: a profit boost without a percentage falls through to the money branch
  // and shows its amount instead. With amountPercent 20 the row reads "20%" and the amount isn't
  // shown.
  const isBoost = bonusType === 'profitBoost' && amountPercent !== null;
  // Until a wagering bonus is active its sum is only an upper bound, so the MAX word goes before
  // it. An amount of 0 or less leaves the row with its title but no sum, and then no MAX either.
  const isOpen = bonusType === 'wagering' && acceptanceType !== 'active';
  return (
    <>
      <BonusRow isMain title={tr('BONUSES.BONUS_PAGE.AMOUNT')}>
        {isBoost ? (
          <Figures>{`${amountPercent}%`}</Figures>
        ) : (
          amount > 0 && (
            <>
              {isOpen && <span className={styles.upTo}>{tr('BONUSES.BONUS_PAGE.MAX')} </span>}
              <Money amount={amount} />
            </>
          )
        )}
      </BonusRow>
      {isBoost && boostMaxStake !== null && boostMaxStake > 0 && (
        <Text as="p" style="bodyR13_16" color="textSoft" className={styles.limit}>
          {tr('COUPON.COUPON_INFO.PROFIT_BOOST_LIMIT', { value: moneyText(boostMaxStake) })}
        </Text>
      )}
    </>
  );
}

/** What a free bet is worth in money, where it can be had. */
export function CashValueRow({ bonus }: { bonus: BonusModel }) {
  const tr = useTr();
  // At 0 or below the whole row goes, title included, so callers can place it for bonuses of other
  // types too.
  const cash = cashValue(bonus);
  if (cash <= 0) return null;
  return (
    <BonusRow
      title={tr('BONUSES.BONUS_CARD.FREE_BET_PERCENTAGE.TITLE', { percentage: bonus.freeBetPercentage })}
    >
      <Money amount={cash} />
    </BonusRow>
  );
}

/** A bonus in a list. A tap opens its page. */
export function BonusCard({ bonus }: { bonus: BonusModel }) {
  const tr = useTr();
  // Selected apart from the bonus, since the wagering figures are kept in the provider and not in
  // the model.
  const details = useProvider(BonusesProvider, ({ bonusesDetails }) => bonusesDetails);
  // Both ids go to the page, as `id` alone can be 0. An id of 0 is no number to show or copy, so
  // its row is left out below.
  const { id, partnerBonusId, name, acceptanceType, clientBonusExpirationDate } = bonus;
  // Pairs this bonus with its own figures among all the details. Where there are none, the card
  // has no progress bar.
  const wagering = wageringOf(bonus, details);
  const text = (key: string) => tr(`BONUSES.BONUS_PAGE.${key}`);
  return (
    <RewardCard className={styles.card}>
      <BlinkWell isCover label={name} onTap={() => MainNavigator.push('BonusPage', { id, partnerBonusId })} />
      <CardHead name={name} />
      <BonusRow title={text('STATUS')}>
        <BonusStatus acceptanceType={acceptanceType} type="casino" />
      </BonusRow>
      {wagering && <CasinoBonusesBar details={wagering} />}
      <WorthRow bonus={bonus} />
      {id !== 0 && <CopiedRow title={text('BONUS_ID')} id={id} />}
      <CashValueRow bonus={bonus} />
      <BonusRow title={text('CLIENT_BONUS_EXPIRATION_DATE')}>{endOf(clientBonusExpirationDate)}</BonusRow>
      <BonusActions bonus={bonus} />
    </RewardCard>
  );
}
