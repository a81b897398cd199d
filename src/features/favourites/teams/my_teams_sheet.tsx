/*
 * Lets players search for teams, star or unstar them, and remove teams from their draft before
 * saving it. MyTeamsSheet supplies a FavoriteTeamSearchProvider, and the components below share
 * its query, results and draft. Typing goes to the provider's search; Content then shows an error,
 * placeholders, the draft or the hits, depending on two statuses. The save button follows the
 * provider's hasChanges, and the sheet closes after a save only when no changes are left.
 */
import { useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { Icon } from '@/components/icons/icon';
import { TeamLogo } from '@/components/match/team_logo';
import { TypedSearchField } from '@/components/search/typed_search_field';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { getSportOptionFromId } from '@/line/tables/sports';
import { useClose } from '@/navigation/route_context';
import { useUnsaved } from '@/navigation/use_unsaved';
import type { SportFavoriteTeamItem } from '../shared/user_personalization';
import type { FoundTeam } from './favorite_team_repository';
import { FavoriteTeamSearchProvider } from './favorite_team_search_provider';
import styles from './teams.module.css';

/** Players choose the teams that they follow. */
export const MyTeamsSheet = () => (
  <Provide type={FavoriteTeamSearchProvider}>
    <MyTeams />
  </Provide>
);

function MyTeams() {
  const tr = useTr();
  const close = useClose();
  const provider = useProviderItself(FavoriteTeamSearchProvider);
  const query = useProvider(FavoriteTeamSearchProvider, (own) => own.query);
  const hasChanges = useProvider(FavoriteTeamSearchProvider, (own) => own.hasChanges);
  // Given as a function, so that whoever asks about unsaved changes gets the provider's state at
  // that moment, not the value from the last render.
  useUnsaved(() => provider.hasChanges);
  const hint = tr('MY_TEAMS.SEARCH_HINT');
  // Reads hasChanges from the provider after the wait. The constant of the same name above belongs
  // to the render that created this function, so after a successful save it would still be true
  // and the sheet would stay open.
  const save = async () => {
    const { is } = await provider.save();
    // Changes that weren't stored stay here, to be tried again, and so do those made meanwhile.
    if (is === 'done' && !provider.hasChanges) close();
  };
  return (
    <div className={styles.sheet}>
      <Text as="h1" style="headingS24" className={styles.title}>
        {tr('MY_TEAMS.TITLE')}
      </Text>
      <div className={styles.field}>
        <TypedSearchField text={query} hint={hint} onChanged={provider.search} />
      </div>
      <div className={styles.scroll}>
        <Content />
      </div>
      <footer className={styles.foot}>
        <Text style="bodyR12_16" color="textSoft">
          {tr('MY_TEAMS.MAX_TEAMS_INFO')}
        </Text>
        <NorvoButton isWide withWait text={tr('MY_TEAMS.SAVE_CHANGES')} isEnabled={hasChanges} onTap={save} />
      </footer>
    </div>
  );
}

/**
 * One placeholder row is drawn per entry, and the entry is also its row's React key, so the
 * numbers must differ from one another.
 */
const ROWS = [136, 148, 112, 160, 124, 140];

function Content() {
  const tr = useTr();
  const provider = useProviderItself(FavoriteTeamSearchProvider);
  const status = useProvider(FavoriteTeamSearchProvider, (own) => own.status);
  const teamsStatus = useProvider(FavoriteTeamSearchProvider, (own) => own.teamsStatus);
  const results = useProvider(FavoriteTeamSearchProvider, (own) => own.results);
  // Errors come before loading: with status 'loading' and teamsStatus 'error' the player gets the
  // retry button at once, not placeholders that hide the failure.
  if (status === 'error' || teamsStatus === 'error')
    return <ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} onRetry={provider.retry} />;
  if (status === 'loading' || teamsStatus === 'loading') {
    return (
      <SkeletonArea className={styles.ghosts}>
        {ROWS.map((width) => (
          <SkeletonBlock key={width} height={44} radius={5} />
        ))}
      </SkeletonArea>
    );
  }
  // By here neither status is 'error' or 'loading', so an empty draft isn't mistaken for "no teams
  // yet" while teamsStatus is still 'loading'.
  if (status === 'idle') return <DraftTeamsList />;
  if (results.length === 0) return <EmptySection title={tr('MY_TEAMS.NO_SUCH_TEAM')} />;
  return (
    <ul className={styles.hits}>
      {results.map((team) => (
        <FavoriteTeamSearchCell key={team.teamId} team={team} />
      ))}
    </ul>
  );
}

interface TeamProps {
  team: SportFavoriteTeamItem;
  regionName?: string;
}

/**
 * Returns a fragment, so the logo, the names and the sport icon become direct children of the
 * caller's li or div. A team without a sportId is drawn with sport 0.
 */
const Team = ({ team: { teamId, teamName, sportId }, regionName }: TeamProps) => (
  <>
    <TeamLogo teamId={teamId} sportId={sportId ?? 0} size={24} />
    <div>
      <Text style="bodyR16" maxLines={2} dir="auto">
        {teamName}
      </Text>
      {regionName && (
        <Text style="bodyR12_16" color="textSoft" maxLines={1}>
          {regionName}
        </Text>
      )}
    </div>
    <GlyphIcon {...getSportOptionFromId(sportId ?? 0).icon} size={18} className={styles.sport} />
  </>
);

function FavoriteTeamSearchCell({ team }: { team: FoundTeam }) {
  const provider = useProviderItself(FavoriteTeamSearchProvider);
  const isOn = useProvider(FavoriteTeamSearchProvider, ({ isFavorite }) => isFavorite(team));
  // The limit blocks only new stars: with canAdd false, a team that is on keeps an enabled button,
  // so the player can still take it off.
  const canAdd = useProvider(FavoriteTeamSearchProvider, ({ canAddMore }) => canAddMore);
  return (
    <li>
      <Team team={team} regionName={team.regionName} />
      <BlinkWell
        className={styles.action}
        label={team.teamName}
        aria-pressed={isOn}
        isEnabled={isOn || canAdd}
        onTap={() => provider.toggleFavorite(team)}
      >
        <Icon name={isOn ? 'star' : 'starOutline'} size={22} />
      </BlinkWell>
    </li>
  );
}

function DraftTeamsList() {
  const tr = useTr();
  const teams = useProvider(FavoriteTeamSearchProvider, ({ draftTeams }) => draftTeams);
  if (teams.size === 0) return <EmptySection title={tr('MY_TEAMS.ADD_FAVORITES')} picture="favorite" />;
  return (
    <ul className={styles.drafts}>
      {[...teams.values()].map((team) => (
        <MyTeamsSelectedCard key={team.teamId} team={team} />
      ))}
    </ul>
  );
}

/** Asks once more before a team goes: the card's end draws back and uncovers the answers. */
function MyTeamsSelectedCard({ team }: { team: SportFavoriteTeamItem }) {
  const tr = useTr();
  const provider = useProviderItself(FavoriteTeamSearchProvider);
  // Each card holds its own question, so several can stand open at once, and cancelling touches
  // just this flag. Confirming goes to the provider; once the team has left draftTeams, its card
  // and this flag go too.
  const [isAsked, setAsked] = useState(false);
  return (
    <li data-asked={isAsked}>
      {isAsked && (
        <div className={styles.asks}>
          <BlinkWell onTap={() => provider.removeFromDraft(team.teamId)}>
            <Text style="bodyS14_16" color="heroText">
              {tr('FAVORITE_TEAM.DELETE.CONFIRM')}
            </Text>
          </BlinkWell>
          <BlinkWell onTap={() => setAsked(false)}>
            <Text style="bodyM14_16">{tr('FAVORITE_TEAM.DELETE.CANCEL')}</Text>
          </BlinkWell>
        </div>
      )}
      <div className={styles.draft}>
        <Team team={team} />
        {!isAsked && (
          <BlinkWell
            className={styles.action}
            label={`${tr('FAVORITE_TEAM.DELETE.CONFIRM')}: ${team.teamName}`}
            onTap={() => setAsked(true)}
          >
            <Icon name="delete" size={22} />
          </BlinkWell>
        )}
      </div>
    </li>
  );
}
