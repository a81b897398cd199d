/*
 * Shows one set of free spins on its own page, with the game they are for. RewardPage is given the
 * ids and both lists of spins, new and activated, and hands the model to the title, the foot and
 * Details. ClaimSpins stands in the foot only until the spins are claimed, and a successful claim
 * closes the page. The game in the body can also start a claim, as SpinsGame claims unclaimed
 * spins before play.
 */
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { useClose } from '@/navigation/route_context';
import type { BonusIds, FreeSpinModel } from '../domain/bonus_model';
import { BonusRow, CopiedRow } from '../shared/bonus_row';
import { endOf } from './bonus_card';
import { BonusStatus } from './bonus_status';
import styles from './bonuses.module.css';
import { ClaimSpins, SpinsGame } from './free_spin_card';
import { RewardPage, RewardSection } from './reward_page';

/** Free spins, and the game on which they are played. */
export function FreeSpinPage(ids: BonusIds) {
  const close = useClose();
  // Both lists are searched because the page opens from either tab. The foot checks the state of
  // the spins themselves and not the list they came from.
  return (
    <RewardPage
      lists={({ newFreeSpins, activatedFreeSpins }) => [newFreeSpins, activatedFreeSpins]}
      ids={ids}
      title={({ name }) => name}
      foot={(spins) =>
        spins.acceptanceType === 'notClaimed' && <ClaimSpins spins={spins} onDone={() => close()} />
      }
    >
      {(spins, isOver) => <Details spins={spins} isOver={isOver} />}
    </RewardPage>
  );
}

/**
 * Once the spins are over the game isn't mounted at all, so it is neither loaded nor playable from
 * here. The status, the amount and the dates remain.
 */
function Details({ spins, isOver }: { spins: FreeSpinModel; isOver: boolean }) {
  const tr = useTr();
  const text = (key: string) => tr(`BONUSES.BONUS_PAGE.${key}`);
  // The amount is a count of rounds and not money: 20 reads "x20", with no decimals. An id of 0
  // leaves out the row with the number.
  const { id, description, amount, acceptanceType, clientBonusExpirationDate, expirationDays } = spins;
  return (
    <>
      {!isOver && (
        <div className={styles.spins}>
          <SpinsGame spins={spins} origin="free_spin_page" />
        </div>
      )}
      {description && (
        <Text as="p" style="bodyR14_20" color="textSoft" className={styles.lines} dir="auto">
          {description}
        </Text>
      )}
      <RewardSection>
        <BonusRow title={text('STATUS')}>
          <BonusStatus acceptanceType={acceptanceType} type="freeSpin" isOver={isOver} />
        </BonusRow>
        <BonusRow isMain title={text('AMOUNT')}>{`x${amount.toFixed(0)}`}</BonusRow>
        {id !== 0 && <CopiedRow title={text('BONUS_ID')} id={id} />}
      </RewardSection>
      <RewardSection title={text('BONUS_DATES')}>
        <BonusRow title={text('CLIENT_BONUS_EXPIRATION_DATE')}>{endOf(clientBonusExpirationDate)}</BonusRow>
        <BonusRow title={text('EXPIRATION_DAYS')}>{expirationDays}</BonusRow>
      </RewardSection>
    </>
  );
}
