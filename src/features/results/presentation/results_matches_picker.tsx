/*
 * Offers a searchable list of sports, or of the competitions of the drafted sport, and closes with
 * the part of the filter that the tap decides. Both lists are cut from one answer, in which each
 * sport carries its competitions. The search text is held by the page and narrows whichever list
 * is shown. The filter page waits for the outcome and merges it into its draft, so nothing here
 * changes the filter in force.
 */
import { useState } from 'react';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { TypedSearchField } from '@/components/search/typed_search_field';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { sportName } from '@/features/sportsbook/shared/sport_tabs/sport_name';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { findItems, SelectList } from '@/navigation/choosers/select_list';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import type { SportFilterModel } from '../data/read_results';
import type { ResultsFilter } from '../domain/results_filter';
import { ResultsMatchesProvider } from '../domain/results_matches_provider';
import styles from './results_matches_picker.module.css';

export interface PickerProps {
  isLive: boolean;
  what: 'sport' | 'competition';
  /**
   * The draft, not the applied filter: it marks the chosen row and says whose competitions to
   * list.
   */
  filter: ResultsFilter;
}

/** The sports, or a sport's competitions, that had games in the chosen days. A tap chooses, and closes the page. */
export function ResultsMatchesPicker({ isLive, what, filter }: PickerProps) {
  const tr = useTr();
  // No load is started here. The page shows what kind.sports holds, which the filter page asked
  // for with the drafted days.
  const kind = useProvider(ResultsMatchesProvider, (own) => (isLive ? own.live : own.finished));
  const [text, setText] = useState('');
  const title = what === 'sport' ? 'RESULTS_MATCHES.FILTERS.SPORT' : 'RESULTS_MATCHES.FILTERS.COMPETITIONS';
  return (
    <Page
      appBar={
        <>
          <MainAppBar title={tr(title)} />
          <div className={styles.search}>
            <TypedSearchField text={text} hint={tr('SEARCH.HINT_TEXT')} onChanged={setText} />
          </div>
        </>
      }
    >
      <Kept answer={kind.sports} skeleton={<PickerSkeleton />}>
        {(sports) =>
          what === 'sport' ? (
            <Sports sports={sports} filter={filter} text={text} />
          ) : (
            <Competitions sports={sports} filter={filter} text={text} />
          )
        }
      </Kept>
    </Page>
  );
}

interface ChoicesProps {
  sports: readonly SportFilterModel[];
  filter: ResultsFilter;
  text: string;
}

function Sports({ sports, filter, text }: ChoicesProps) {
  const close = useClose();
  // The search gets the titles made by sportName, so it works on the names the player sees.
  const items = findItems(
    sports.map(({ id, name }) => ({ value: id, title: sportName({ sportId: id, sportName: name }) })),
    text,
  );
  if (!items.length) return <Nothing texts="RESULTS_MATCHES.SPORTS_FILTERS_EMPTY" />;
  // A competition belongs to one sport, so choosing a sport drops it, even when the same sport is
  // tapped again.
  return (
    <SelectList
      items={items}
      chosen={[filter.sportId]}
      onTap={(sportId) => close({ sportId, competition: null })}
    />
  );
}

function Competitions({ sports, filter, text }: ChoicesProps) {
  const tr = useTr();
  const close = useClose();
  // The drafted sport may have no games in the newly chosen days and be absent here. The list is
  // then empty, and the message below is shown.
  const competitions = sports.find(({ id }) => id === filter.sportId)?.competitions ?? [];
  // With the region in the title, "Cup - England" and "Cup - Wales" can be told apart, and a
  // search can go by region too.
  const found = findItems(
    competitions.map(({ id, name, regionName }) => ({ value: id, title: `${name} - ${regionName}` })),
    text,
  );
  // Has to be checked before the row for all competitions is added, or the list would never be
  // empty. A search without a match therefore hides that row as well.
  if (!found.length) return <Nothing texts="RESULTS_MATCHES.COMPETITIONS_FILTERS_EMPTY" />;
  // The row for all competitions has the value null, which matches no id, so the page closes with
  // competition: null. For a real one just id and name are passed on, without the region.
  const choose = (chosen: number | null) => {
    const competition = competitions.find(({ id }) => id === chosen);
    close({ competition: competition ? { id: competition.id, name: competition.name } : null });
  };
  // The row for all stands first whatever is searched, and is the marked one while the draft has
  // no competition.
  return (
    <SelectList
      items={[{ value: null, title: tr('RESULTS_MATCHES.COMPETITIONS.ALL') }, ...found]}
      chosen={[filter.competition?.id ?? null]}
      onTap={choose}
    />
  );
}

/**
 * Takes the prefix of a pair of texts: both a TITLE and a SUBTITLE have to exist under it.
 */
function Nothing({ texts }: { texts: string }) {
  const tr = useTr();
  return (
    <EmptySection picture="no_results" title={tr(`${texts}.TITLE`)} description={tr(`${texts}.SUBTITLE`)} />
  );
}

const PickerSkeleton = () => (
  <SkeletonArea>
    {[96, 72, 128, 84, 110, 90, 140, 78].map((width) => (
      <div key={width} className={styles.ghost}>
        <SkeletonBlock width={width} height={16} />
      </div>
    ))}
  </SkeletonArea>
);
