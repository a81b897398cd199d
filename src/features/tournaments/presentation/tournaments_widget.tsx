/*
 * Lets the player narrow down the tournaments of one product and lists what remains. The provider
 * of the given type holds the filters and the results: a tap on the switch or on a chip sends it a
 * complete new set of filters, and the widget then draws what the provider reports. While the
 * filters are changing, a skeleton takes the place of the list. Cards and badges follow
 * GlobalClock, so a stage can change without a new answer.
 */
import { useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { StripEdges } from '@/components/common/strip_edges';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { CustomSwitchWidget } from '@/components/switchers/custom_switch_widget';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { firstPriceStands } from '@/core/first_price';
import type { Type } from '@/core/locator';
import { GlobalClock } from '@/core/time/global_clock';
import { STAGE_KEYS, stageNow } from '../domain/stage';
import type { TournamentModel } from '../domain/tournament_model';
import { CHIPS, type Chip, tapChip } from '../domain/tournaments_filter';
import type { BaseTournamentsProvider } from '../domain/tournaments_provider';
import ticket from './tournament.module.css';
import { TournamentCompactWidget } from './tournament_compact_widget';
import styles from './tournaments_page.module.css';

/**
 * Registration is no stage but a flag of its own in the filters, so it has no entry in STAGE_KEYS.
 */
const titleOf = (chip: Chip): string =>
  chip === 'registration' ? 'TOURNAMENTS.TOURNAMENT_FILTERS.REGISTRATION_STARTED' : STAGE_KEYS[chip];

/** The tournaments of one product, and the choice among them. It stands in a page that scrolls. */
export function TournamentsWidget({ type }: { type: Type<BaseTournamentsProvider> }) {
  const tr = useTr();
  const provider = useProvider(type);
  const { filters, isChanging, tournaments, answer } = provider;
  // Registration is read from its flag, each other chip from the list of chosen stages, so several
  // chips can be pressed at once.
  const isChosen = (chip: Chip) =>
    chip === 'registration' ? filters.registrationStarted : filters.stages.includes(chip);
  // `applyFilters` receives the whole set, not the difference: the switch spreads the present
  // filters first, as the chosen chips would be lost otherwise. During a change Kept isn't
  // rendered at all, so the old list can't pass for the new result. Once an answer is there, an
  // empty list leads to the hint about filters.
  return (
    <>
      <div className={styles.free}>
        <CustomSwitchWidget
          isNarrow
          title={tr('TOURNAMENTS.TOURNAMENT_FILTERS.SHOW_ONLY_FREE')}
          value={filters.onlyFree}
          onChanged={(onlyFree) => provider.applyFilters({ ...filters, onlyFree })}
        />
      </div>
      <div className={styles.chips}>
        {CHIPS.map((chip) => (
          <BlinkWell
            isSmall
            key={chip}
            aria-pressed={isChosen(chip)}
            onTap={() => provider.applyFilters(tapChip(filters, chip))}
          >
            <Text style="bodyM14_16">{tr(titleOf(chip))}</Text>
          </BlinkWell>
        ))}
        <StripEdges />
      </div>
      {isChanging ? (
        <TournamentsSkeleton />
      ) : (
        <Kept answer={answer} skeleton={<TournamentsSkeleton />}>
          {() => (tournaments.length ? <List tournaments={tournaments} /> : <TournamentsNoResults />)}
        </Kept>
      )}
    </>
  );
}

/**
 * Defined outside the component so that LongList gets the same function at each render.
 */
const idOf = ({ id }: TournamentModel) => id;

function List({ tournaments }: { tournaments: readonly TournamentModel[] }) {
  // The countdowns need the host's time, which else comes after a price.
  useEffect(firstPriceStands, []);
  // The height is stated, not measured: a card has to fit into 192 pixels. The skeleton's blocks
  // have the same height, so the page doesn't shift when the list replaces them.
  return (
    <LongList items={tournaments} keyOf={idOf} height={192} gap={16} className={styles.list}>
      {(tournament) => <TournamentCard tournament={tournament} />}
    </LongList>
  );
}

/**
 * Three lines at most keep a long name within the fixed height of the card. With `dir="auto"` the
 * name's own script sets its direction, whatever the language of the page.
 */
const TournamentCard = ({ tournament }: { tournament: TournamentModel }) => (
  <article className={styles.card}>
    <div className={styles.head}>
      <Text as="h2" style="bodyS12" maxLines={3} className={ticket.name} dir="auto">
        {tournament.name}
      </Text>
      <TournamentStatusBadgeWidget tournament={tournament} />
    </div>
    <TournamentCompactWidget tournament={tournament} />
  </article>
);

function TournamentStatusBadgeWidget({ tournament }: { tournament: TournamentModel }) {
  const tr = useTr();
  const stage = useProvider(GlobalClock, () => stageNow(tournament));
  // Compared with null, not tested for truth, so that a stage with the number 0 would still get
  // its badge.
  if (stage === null) return null;
  return (
    <span className={styles.stage} data-stage={stage}>
      {tr(STAGE_KEYS[stage])}
    </span>
  );
}

function TournamentsNoResults() {
  const tr = useTr();
  return (
    <EmptySection
      title={tr('TOURNAMENTS.EMPTY_FILTERS.TITLE')}
      description={tr('TOURNAMENTS.EMPTY_FILTERS.SUB_TITLE')}
      picture="no_results"
    />
  );
}

/**
 * Three blocks stand in for the first cards, whatever number will come.
 */
const TournamentsSkeleton = () => (
  <SkeletonArea className={styles.skeleton}>
    {[1, 2, 3].map((i) => (
      <SkeletonBlock key={i} height={192} radius={12} />
    ))}
  </SkeletonArea>
);
