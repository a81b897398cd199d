/*
 * Shows the rewards a player has reached as one strip of cards, wheels in front, with a select
 * that narrows them. The section reads two sources, benefits and wheels, and holds the benefit
 * cards back until both are settled. The chosen filter, the player's place on the ladder and the
 * loaded groups decide which benefits stay. While something is pending, or the benefits have
 * failed, `Missing` takes the place of the benefit cards. A tap on a wheel card opens its page and
 * afterwards asks for wheels and bonuses again.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { StripEdges } from '@/components/common/strip_edges';
import { useLoaded } from '@/components/common/use_loaded';
import { Icon } from '@/components/icons/icon';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { refreshBonuses } from '@/features/bonuses/shared/refresh_bonuses';
import { MainNavigator } from '@/navigation/main_navigator';
import { LoyaltyGroups } from '../shared/loyalty_groups';
import { MyCardNew, RewardBox } from './benefit_card';
import {
  BENEFIT_FILTERS,
  type BenefitFilter,
  LoyaltyBenefits,
  levelNames,
  reachedBenefits,
} from './benefits';
import styles from './levels.module.css';
import { useLevel } from './use_level';
import { WheelArt } from './wheel_art';
import { type WheelRewardModel, WheelRewards } from './wheel_rewards';

/**
 * `Object.keys` is typed as plain strings, hence the cast. The options appear in the order in
 * which `BENEFIT_FILTERS` lists its keys.
 */
const FILTERS = Object.keys(BENEFIT_FILTERS) as readonly BenefitFilter[];

/** What the player has climbed to: wheels to turn first, then all other rewards. */
export function LoyaltyMyCardsSection() {
  const tr = useTr();
  const benefits = useLoaded(useProviderItself(LoyaltyBenefits));
  const wheels = useLoaded(useProviderItself(WheelRewards));
  // Wheels that failed count as settled, so their failure doesn't hold back the other rewards. A
  // failure of the benefits does: without them there is nothing to list, and `Missing` offers a
  // retry.
  const areWheelsLost = useProvider(WheelRewards, ({ status }) => status === 'error');
  const groups = useProvider(LoyaltyGroups, ({ data }) => data) ?? [];
  // Until the groups are there, or when they don't have the player's level, `order` is 0, so
  // `reachedBenefits` works from the bottom of the ladder at first and again once the level is
  // found.
  const { order } = useLevel();
  const [chosen, setFilter] = useReloaded<BenefitFilter>('rewards.filter', 'all');

  // A wheel that comes late would push aside what the player is about to activate.
  const isReady = benefits !== null && (wheels !== null || areWheelsLost);
  const hasWheels = wheels !== null && wheels.length > 0;
  // With no wheels, or none loaded yet, a choice of 'wheelRewards' has no option in the select, so
  // 'all' stands in for it. `chosen` itself is left as it is: when wheels arrive, the player's
  // choice applies again.
  const filter = chosen === 'wheelRewards' && !hasWheels ? 'all' : chosen;
  // A benefit for which `levelNames` gives nothing is dropped. The groups go into that, so the
  // list is worked out anew when they load.
  const own = reachedBenefits(benefits ?? [], order, filter).filter((one) => levelNames(one, groups));
  // Wheels belong to two filters, 'all' and 'wheelRewards'. They can be drawn before the benefits
  // are there, since `turned` doesn't wait for `isReady`.
  const turned = filter === 'all' || filter === 'wheelRewards' ? (wheels ?? []) : [];
  // The ids in the order of the cards. They serve twice: an empty list brings the message that
  // there are no cards, and the joined ids are part of the strip's key. Wheel 4 with benefits 11
  // and 12 gives "true 4,11,12"; when wheel 4 goes, the key becomes "true 11,12" and React builds
  // the strip afresh.
  const shown = [...turned.map(({ wheelId }) => wheelId), ...own.map(({ id }) => id)];
  return (
    <section className={styles.mine}>
      <div className={styles.ends}>
        <Text as="h3" style="bodyS16">
          {tr('LOYALTY_V2.MY_REWARDS')}
        </Text>
        <span className={styles.pick}>
          <Text style="bodyM14_16">{tr(BENEFIT_FILTERS[filter])}</Text>
          <Icon name="chevronDown" size={18} />
          <select
            aria-label={tr('COMPONENTS.FILTERS_BUTTON.TEXT')}
            value={filter}
            onChange={({ target }) => setFilter(target.value as BenefitFilter)}
          >
            {FILTERS.filter((one) => one !== 'wheelRewards' || hasWheels).map((one) => (
              <option key={one} value={one}>
                {tr(BENEFIT_FILTERS[one])}
              </option>
            ))}
          </select>
        </span>
      </div>
      {isReady && shown.length === 0 ? (
        <Text as="p" style="bodyR14" color="textSoft">
          {tr('LOYALTY_V2.LOYALTY.NO_CARDS_AVAILABLE')}
        </Text>
      ) : (
        // With other cards the strip begins anew: it would stay with the cards that they push aside.
        <div key={`${isReady} ${shown}`} className={styles.reel}>
          {turned.map((wheel) => (
            <WheelRewardCard key={wheel.wheelId} wheel={wheel} />
          ))}
          {isReady ? (
            own.map((benefit) => <MyCardNew key={benefit.id} isOwn benefit={benefit} />)
          ) : (
            <Missing />
          )}
          <StripEdges />
        </div>
      )}
    </section>
  );
}

/** In place of the rewards that are yet to come, or can't. */
function Missing() {
  // Drawn for as long as `isReady` is false, so also when the benefits have come and the wheels
  // are still on their way. The skeleton shows then, as the error and its button depend on the
  // status of the benefits alone.
  const tr = useTr();
  const provider = useProviderItself(LoyaltyBenefits);
  const isFailed = useProvider(LoyaltyBenefits, ({ status }) => status === 'error');
  return (
    <article className={isFailed ? styles.reward : undefined}>
      {isFailed ? (
        <>
          <Text as="p" style="bodyR13_16" color="textSoft" role="alert">
            {tr('DEFUALT_ERRORS.TITLE')}
          </Text>
          <NorvoButton
            isWide
            className={styles.activate}
            style="quiet"
            text={tr('COMMON.RETRY')}
            onTap={() => provider.load()}
          />
        </>
      ) : (
        <SkeletonBlock height={150} radius={16} />
      )}
    </article>
  );
}

function WheelRewardCard({ wheel: { name, spinCount, sourceId } }: { wheel: WheelRewardModel }) {
  const tr = useTr();
  const wheels = useProviderItself(WheelRewards);
  // The two reloads wait for the promise of `push` to settle, because a spin before that would
  // make their answers stale. If `push` rejects, neither is asked for.
  const turn = async () => {
    await MainNavigator.push('PrizeWheelPage', { title: name, sourceId });
    // A prize like a free bet changes neither points nor balance, which would have wheels and bonuses asked for anew.
    await Promise.all([wheels.load(), refreshBonuses()]);
  };
  return (
    <RewardBox title={name} onTap={turn}>
      <WheelArt className={styles.wheel} />
      <footer className={styles.ends} data-wheel>
        <Text style="bodyR13_16" color="textSoft">
          {tr('LOYALTY_V2.SPIN_COUNT')}
        </Text>
        <Text style="bodyB16_24">{spinCount}</Text>
      </footer>
    </RewardBox>
  );
}
