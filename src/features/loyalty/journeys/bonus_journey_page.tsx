/*
 * Shows the player's bonus journeys, each in a tab of its own with a subject, a text and its steps
 * in order. Journeys hands the kept answer to Kept, which shows the skeleton, the empty notice or
 * the tabs. The tab bar and the swiped view share one index, so a choice in either moves both.
 */
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { TabBarView } from '@/components/tab_bar/tab_bar_view';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Text } from '@/components/text/text';
import { useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { ForPlayers } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { BonusJourneyStep } from './bonus_journey_step';
import { type BonusJourneyModel, BonusJourneys } from './bonus_journeys';
import styles from './journeys.module.css';

/**
 * Stands in for one journey: a short line for its subject and three tall blocks for its steps.
 */
const JourneySkeleton = () => (
  <SkeletonArea className={styles.waiting}>
    <SkeletonBlock width={140} height={20} />
    {[180, 220, 180].map((height, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: grey blocks never move
      <SkeletonBlock key={i} height={height} radius={14} />
    ))}
  </SkeletonArea>
);

/** Bonuses that the player earns step by step: a tab for each way there. */
export function BonusJourneyPage() {
  const tr = useTr();
  return (
    <Page
      isFilled
      appBar={<MainAppBar title={tr('BONUS_JOURNEY.TITLE_UA')} showBalance appBarBalanceType="casino" />}
    >
      <ForPlayers>
        <Journeys />
      </ForPlayers>
    </Page>
  );
}

const Journeys = () => {
  const tr = useTr();
  return (
    <Kept
      answer={useProviderItself(BonusJourneys)}
      skeleton={<JourneySkeleton />}
      empty={
        <EmptySection
          picture="ticket"
          title={tr('BONUS_JOURNEY.EMPTY_PAGE.TITLE_UA')}
          description={tr('BONUS_JOURNEY.EMPTY_PAGE.SUB_TITLE_UA')}
        />
      }
    >
      {(journeys) => <BonusJourneysTabBar journeys={journeys} />}
    </Kept>
  );
};

/**
 * Expects at least one journey, since the index is worked out from the last one; an empty answer
 * has its own notice in Journeys.
 */
function BonusJourneysTabBar({ journeys }: { journeys: readonly BonusJourneyModel[] }) {
  const tr = useTr();
  const [chosen, setIndex] = useReloaded('journeys.tab');
  // The remembered tab may be past the end when there are fewer journeys than before: with 3
  // chosen and two journeys left, this gives 1, the last. The choice itself isn't overwritten.
  const index = Math.min(chosen, journeys.length - 1);
  // Journeys are numbered from 1 by their place, not named by their subject. Bar and view get the
  // same titles, which have to stay in the order of the journeys below.
  const titles = journeys.map((_, i) => `${tr('BONUS_JOURNEY.TAB_BAR.BUTTON_UA')} ${i + 1}`);
  return (
    <>
      <TextTabBarButton isScrollable={journeys.length > 3} tabs={titles} index={index} onTap={setIndex} />
      <TabBarView tabs={titles} index={index} onChanged={setIndex}>
        {journeys.map((journey, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a journey is its place
          <BonusJourney key={i} journey={journey} />
        ))}
      </TabBarView>
    </>
  );
}

/**
 * Subject and body set their own direction with `dir="auto"`, as their language may differ from
 * that of the app.
 */
const BonusJourney = ({ journey: { subject, body, journeySteps } }: { journey: BonusJourneyModel }) => (
  <article className={styles.journey}>
    <Text as="h2" style="headingS16_20" dir="auto">
      {subject}
    </Text>
    <Text as="p" style="bodyR13_16" color="textSoft" dir="auto">
      {body}
    </Text>
    <ol className={styles.steps}>
      {journeySteps.map((step, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place
        <BonusJourneyStep key={i} step={step} />
      ))}
    </ol>
  </article>
);
