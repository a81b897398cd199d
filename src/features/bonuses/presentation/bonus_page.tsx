/*
 * Shows one bonus in full on its own page. BonusPage gets only ids and leaves it to RewardPage to
 * supply the model from the provider's lists, then fills in the body and the foot through
 * callbacks. Details draws the body, reusing the worth, cash value and end time of the list card,
 * so both places show them alike. The foot offers the actions only while the bonus is open, and
 * closes the page when one is done.
 */
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { useClose } from '@/navigation/route_context';
import { type BonusIds, type BonusModel, isOpen, wageringOf } from '../domain/bonus_model';
import { BonusesProvider } from '../domain/bonuses_provider';
import { BonusRow, CopiedRow } from '../shared/bonus_row';
import { RewardCard } from '../shared/reward_card';
import { BonusActions } from './bonus_actions';
import { CashValueRow, endOf, WorthRow } from './bonus_card';
import { BonusDemands } from './bonus_demands';
import { BonusStatus } from './bonus_status';
import styles from './bonuses.module.css';
import { CasinoBonusesBar } from './casino_bonuses_bar';
import { RewardPage, RewardSection } from './reward_page';

/** What a bonus gives and asks for, and what can be done with it. */
export function BonusPage(ids: BonusIds) {
  // Called through an arrow function below, so nothing that BonusActions might pass to `onDone`
  // reaches it as an argument.
  const close = useClose();
  // `lists` tells where to look and `ids` what to look for. The children get `isOver` beside the
  // bonus, so a bonus that has ended can still be drawn.
  return (
    <RewardPage
      lists={({ bonusLists }) => bonusLists}
      ids={ids}
      foot={(bonus) => isOpen(bonus) && <BonusActions bonus={bonus} onDone={() => close()} />}
    >
      {(bonus, isOver) => <Details bonus={bonus} isOver={isOver} />}
    </RewardPage>
  );
}

/**
 * `isOver` changes only the status here; the worth, the demands and the dates stay readable after
 * the end. Unlike the card, this puts the demands in full, so a condition that isn't set keeps its
 * title with an empty value.
 */
function Details({ bonus, isOver }: { bonus: BonusModel; isOver: boolean }) {
  const tr = useTr();
  const details = useProvider(BonusesProvider, ({ bonusesDetails }) => bonusesDetails);
  const text = (key: string) => tr(`BONUSES.BONUS_PAGE.${key}`);
  // An id of 0 gets no row, just as on the card.
  const { id, clientBonusExpirationDate } = bonus;
  // Without figures for this bonus the progress card is left out altogether, and not shown at
  // zero.
  const wagering = wageringOf(bonus, details);
  return (
    <>
      <Text as="h1" style="headingS24" dir="auto">
        {bonus.name}
      </Text>
      {wagering && (
        <RewardCard>
          <CasinoBonusesBar isLarge details={wagering} />
        </RewardCard>
      )}
      {bonus.description && (
        <Text as="p" style="bodyR14_20" color="textSoft" className={styles.lines} dir="auto">
          {bonus.description}
        </Text>
      )}
      <RewardSection>
        <BonusRow title={text('STATUS')}>
          <BonusStatus acceptanceType={bonus.acceptanceType} type="casino" isOver={isOver} />
        </BonusRow>
        <WorthRow bonus={bonus} />
        {id !== 0 && <CopiedRow title={text('BONUS_ID')} id={id} />}
      </RewardSection>
      <RewardSection title={text('DETAILS')}>
        <BonusDemands bonus={bonus} />
        <CashValueRow bonus={bonus} />
      </RewardSection>
      <RewardSection title={text('BONUS_DATES')}>
        <BonusRow title={text('CLIENT_BONUS_EXPIRATION_DATE')}>{endOf(clientBonusExpirationDate)}</BonusRow>
      </RewardSection>
    </>
  );
}
