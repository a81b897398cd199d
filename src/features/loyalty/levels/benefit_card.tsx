/*
 * Draws a benefit as a card, with a button to claim it where the player can do so. MyCardNew
 * compares the benefit's range of places with the player's own from useLevel, and ends the card
 * either with Activate or with the names of the levels and whether it is active. Activate leaves
 * the request and the memory of claimed ids to BenefitClaims, reads its button's state from there,
 * and turns each outcome into a message.
 */
import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { refreshBonuses } from '@/features/bonuses/shared/refresh_bonuses';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { LoyaltyGroups } from '../shared/loyalty_groups';
import { BenefitClaims } from './benefit_claims';
import { type BenefitModel, isActive, levelNames } from './benefits';
import styles from './levels.module.css';
import { useLevel } from './use_level';

interface RewardBoxProps {
  title: string;
  onTap: () => unknown;
  /** Beside the title. */
  mark?: ReactNode;
  children: ReactNode;
}

/** A reward. All of it can be tapped; its buttons lie above. */
export const RewardBox = ({ title, onTap, mark, children }: RewardBoxProps) => (
  <article className={styles.reward}>
    <BlinkWell isCover label={title} onTap={onTap} />
    <header className={styles.ends}>
      <Text as="h4" style="bodyS15" maxLines={3} dir="auto">
        {title}
      </Text>
      {mark}
    </header>
    {children}
  </article>
);

interface MyCardNewProps {
  benefit: BenefitModel;
  /** Among the player's own rewards, where they activate it. */
  isOwn?: boolean;
}

export function MyCardNew({ benefit, isOwn = false }: MyCardNewProps) {
  const tr = useTr();
  const { order } = useLevel();
  const groups = useProvider(LoyaltyGroups, ({ data }) => data);
  const { id, title, description, info, needsClaim } = benefit;
  // Null when the benefit belongs to no known level, which is also the case until the groups have
  // loaded. The text in the footer then stays empty.
  const names = levelNames(benefit, groups ?? []);
  const isOn = isActive(benefit, order);
  // All three have to hold. For a benefit on places 3 to 4 and a player at 5, isOn is false, so
  // even their own card shows the footer with NOT_ACTIVE instead of the button.
  const canActivate = isOwn && needsClaim && isOn;
  return (
    <RewardBox
      title={title}
      mark={<Icon name="info" size={18} />}
      onTap={() => MainNavigator.showAlert(title, { subTitle: info || description })}
    >
      {/* Whoever activates a reward has read what it is. */}
      <Text as="p" style="bodyR13_16" color="textSoft" maxLines={canActivate ? 6 : 2} dir="auto">
        {description}
      </Text>
      {canActivate ? (
        <Activate id={id} />
      ) : (
        <footer className={styles.ends}>
          <Text style="bodyR13_16" color="textSoft">
            {names && tr('LOYALTY_V2.LEVEL', names)}
          </Text>
          <Text style="bodyS13_16" className={isOn ? styles.active : styles.notActive}>
            {tr(isOn ? 'LOYALTY_V2.ACTIVE' : 'LOYALTY_V2.NOT_ACTIVE')}
          </Text>
        </footer>
      )}
    </RewardBox>
  );
}

function Activate({ id }: { id: number }) {
  const tr = useTr();
  const claims = useProvider(BenefitClaims);
  const isClaimed = claims.isClaimed(id);
  const claim = async () => {
    // Null comes back for a repeated tap, and then there is nothing to tell. A refusal because of
    // an earlier claim puts the id among the claimed ones before this promise settles, which is
    // how the check below tells it from other refusals.
    const outcome = await claims.claim(id);
    if (!outcome) return;
    // On another device, or before this session.
    if (outcome.is === 'refused' && claims.isClaimed(id))
      return MainNavigator.showToast(tr('LOYALTY_V2.HAD_ALREADY'), { type: 'informing' });
    // Has to follow the check above, which takes out the one refusal that isn't an error to the
    // player.
    if (outcome.is !== 'done') return void tellOutcome(outcome, { title: tr('BONUSES.CLAIM_ERROR_TITLE') });
    // Only a claim that went through gets this far. The refresh after it isn't awaited, so the
    // claim ends without waiting for the bonuses.
    MainNavigator.showToast(tr('BONUSES.PROMO_SUCCESS_SUBTITLE'), { type: 'success' });
    void refreshBonuses();
  };
  return (
    <NorvoButton
      isWide
      className={styles.activate}
      style={isClaimed ? 'quiet' : 'tinted'}
      text={tr(isClaimed ? 'LOYALTY_V2.ACTIVATED' : 'LOYALTY_V2.ACTIVATE')}
      isEnabled={!isClaimed}
      isLoading={claims.isBusy(id)}
      data-act={`claim benefit ${id}`}
      onTap={claim}
    />
  );
}
