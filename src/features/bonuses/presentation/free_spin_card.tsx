import { useCallback, useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CasinoGameItem } from '@/features/casino/shared/casino_game_item';
import { MainNavigator } from '@/navigation/main_navigator';
import type { FreeSpinModel } from '../domain/bonus_model';
import { BonusesProvider } from '../domain/bonuses_provider';
import { FreeSpinGames } from '../domain/free_spin_games';
import { BonusRow } from '../shared/bonus_row';
import { RewardCard } from '../shared/reward_card';
import { CardHead, endOf } from './bonus_card';
import { BonusStatus } from './bonus_status';
import styles from './bonuses.module.css';
import { claimFreeSpin } from './change_bonus';

interface SpinsGameProps {
  spins: FreeSpinModel;
  /** The place from which the game is opened, for the partner's figures. */
  origin: string;
}

/** The game on which the spins are played. */
export function SpinsGame({ spins, origin }: SpinsGameProps) {
  const games = useProviderItself(FreeSpinGames);
  const game = useProvider(FreeSpinGames, (own) => own.find(spins.externalId));
  const isOffered = useProvider(FreeSpinGames, (own) => own.isOffered(spins.externalId));
  const tr = useTr();
  // Each refresh of the list brings a new model: a game that couldn't be had is asked for again.
  useEffect(() => void games.load(spins.externalId), [games, spins]);
  // The free spins are claimed before the game opens: otherwise the player's own money would pay the rounds.
  const claim = useCallback(() => claimFreeSpin(spins, 'toPlay'), [spins]);
  if (game === null) {
    return (
      !isOffered && (
        <Text as="p" style="bodyR13_16" className={styles.noGame}>
          {tr('CASINO.GAME_REFUSED.NOT_OFFERED')}
        </Text>
      )
    );
  }
  return (
    <div className={styles.game}>
      {game ? (
        <CasinoGameItem
          game={game}
          origin={origin}
          cornerRadius={0}
          beforePlay={spins.acceptanceType === 'notClaimed' ? claim : undefined}
        />
      ) : (
        <SkeletonArea className={styles.game}>
          <SkeletonBlock height="100%" radius={0} />
        </SkeletonArea>
      )}
    </div>
  );
}

interface ClaimSpinsProps {
  spins: FreeSpinModel;
  /** Given on the page of the free spins, which closes once they are claimed. */
  onDone?: () => void;
}

export function ClaimSpins({ spins, onDone }: ClaimSpinsProps) {
  const tr = useTr();
  const isBusy = useProvider(BonusesProvider, (bonuses) => bonuses.isBusy(spins));
  return (
    <NorvoButton
      isWide
      className={onDone ? '' : styles.action}
      style={onDone ? 'secondary' : 'tinted'}
      text={tr('BONUSES.BONUS_PAGE.CLAIM_ALERT.BUTTON')}
      isLoading={isBusy}
      data-act={`claim spins ${spins.id}`}
      onTap={async () => (await claimFreeSpin(spins)) && onDone?.()}
    />
  );
}

/** Free spins in a list. A tap on the game plays it, one below opens their page. */
export function FreeSpinCard({ spins }: { spins: FreeSpinModel }) {
  const tr = useTr();
  const { id, partnerBonusId, name, amount, acceptanceType, clientBonusExpirationDate } = spins;
  const text = (key: string) => tr(`BONUSES.BONUS_PAGE.${key}`);
  return (
    <div className={styles.spins}>
      <SpinsGame spins={spins} origin="free_spin_card" />
      <RewardCard className={`${styles.card} ${styles.body}`}>
        <BlinkWell
          isCover
          label={name}
          onTap={() => MainNavigator.push('FreeSpinPage', { id, partnerBonusId })}
        />
        <CardHead name={name} />
        <BonusRow title={text('STATUS')}>
          <BonusStatus acceptanceType={acceptanceType} type="freeSpin" />
        </BonusRow>
        <BonusRow isMain title={text('AMOUNT')}>{`x${amount.toFixed(0)}`}</BonusRow>
        {id !== 0 && <BonusRow title={text('BONUS_ID')}>{id}</BonusRow>}
        <BonusRow title={text('CLIENT_BONUS_EXPIRATION_DATE')}>{endOf(clientBonusExpirationDate)}</BonusRow>
        {acceptanceType === 'notClaimed' && (
          <div className={styles.actions}>
            <ClaimSpins spins={spins} />
          </div>
        )}
      </RewardCard>
    </div>
  );
}
