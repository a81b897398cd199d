/*
 * Shows the partner's popular competitions as chips, each with a star and a link. The section
 * holds the folded state and provides a PopularCompetitionsProvider; the inner list reads data and
 * status from it and draws an error, grey places, an empty note or the chips. Folding reaches the
 * list only as a smaller `limit`, so it changes what is drawn and not what was loaded.
 */
import { useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { EmptySection } from '@/components/common/empty_section';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { FavoriteSportCompetitionBtn } from '@/features/favourites/shared/favorite_sport_competition_btn';
import { CompetitionLink } from '../../shared/competition_link';
import { SportError } from '../../shared/games_list/sport_error';
import styles from './popular_competitions.module.css';
import { newPopularCompetitions, PopularCompetitionsProvider } from './popular_competitions_provider';

/**
 * Folded, the list shows 5 chips; unfolded it is still cut, at 100.
 */
const FEW = 5;
const ALL = 100;
/** As many grey places as partners mostly have competitions. */
const USUAL = Array.from({ length: 12 }, (_, index) => index);

/** The competitions that the partner puts first, under a header that folds them to a few. */
export function PopularCompetitionsSection({ showHeader = true }: { showHeader?: boolean }) {
  const tr = useTr();
  // Starts unfolded. Without the header there is no button to change this, so the list then stays
  // at the larger limit.
  const [isExpanded, setExpanded] = useState(true);
  return (
    <section>
      {showHeader && (
        <div className={styles.header}>
          <Text as="h2" style="bodyS14" color="sectionTitle" maxLines={1}>
            {tr('SPORT.PRE_MATCH.HIGHLIGHTS.POPULAR_COMPETITIONS.TITLE')}
          </Text>
          <BlinkWell
            isSmall
            className={styles.fold}
            label={tr(isExpanded ? 'TOP.VIEW_LESS_BUTTON' : 'TOP.VIEW_ALL_BUTTON')}
            aria-expanded={isExpanded}
            onTap={() => setExpanded(!isExpanded)}
          >
            <Icon name="chevronDown" size={20} />
          </BlinkWell>
        </div>
      )}
      <Provide type={PopularCompetitionsProvider} create={newPopularCompetitions}>
        <PopularCompetitions limit={isExpanded ? ALL : FEW} />
      </Provide>
    </section>
  );
}

/**
 * Has to be drawn inside the `Provide` above, from which its hooks take the provider.
 */
function PopularCompetitions({ limit }: { limit: number }) {
  const tr = useTr();
  const provider = useProviderItself(PopularCompetitionsProvider);
  const competitions = useProvider(PopularCompetitionsProvider, ({ data }) => data);
  const status = useProvider(PopularCompetitionsProvider, (own) => own.status);
  // Tested before the data: an error takes the place of the list even if competitions are at hand.
  // Retrying calls the same `load` that the provider's constructor starts with.
  if (status === 'error') return <SportError onRetry={() => provider.load()} isBlock />;
  // No data means that no answer has been read yet. An empty list is an answer too and goes on to
  // the note below, so the two tests must not be merged.
  if (!competitions) {
    return (
      <SkeletonArea className={styles.chips}>
        {USUAL.map((index) => (
          <SkeletonBlock key={index} height={32} radius={5} />
        ))}
      </SkeletonArea>
    );
  }
  if (competitions.length === 0) {
    return (
      <EmptySection
        title={tr('SPORT.EMPTY_LIST_GAME.TITLE')}
        description={tr('SPORT.PRE_MATCH.HIGHLIGHTS.EMPTY_POPULAR_COMPETITIONS.TITLE')}
      />
    );
  }
  // Only the chips are cut by `limit`. `among` gets the whole list, so a link is given the same
  // competitions to compare with whether the section is folded or not.
  return (
    <ul className={styles.chips}>
      {competitions.slice(0, limit).map((competition) => (
        <li key={competition.id} className={styles.chip}>
          <FavoriteSportCompetitionBtn
            competitionId={competition.id}
            name={competition.name}
            size={16}
            className={styles.star}
          />
          <CompetitionLink
            competition={competition}
            among={competitions}
            className={styles.league}
            style="bodyR13_16"
          />
        </li>
      ))}
    </ul>
  );
}
