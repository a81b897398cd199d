/*
 * Draws the starred teams as a row of logos, a button to add some if there are none, or a
 * placeholder while they load. The heading, the add button and the plus all call openMyTeams,
 * while a logo opens the games page with its team's id.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { TeamLogo } from '@/components/match/team_logo';
import { SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { openMyTeams } from '../teams/open_my_teams';
import styles from '../teams/teams.module.css';
import { FavoritesProvider } from './favorites_provider';

/** The player's teams, or the way to have some. */
export function PrematchMyTeamsSection() {
  const tr = useTr();
  // The teamId is the key of its entry in the row, so it has to be unique within this list.
  const teams = useProvider(FavoritesProvider, (own) => own.teams);
  const isLoading = useProvider(FavoritesProvider, ({ status }) => status === 'loading');
  // The placeholder needs both loading and an empty list, so teams that are already known stay
  // visible during a reload. A failed load without teams ends at the add button, like having none.
  // A team without a sportId hands 0 to its logo.
  return (
    <section className={styles.section}>
      <BlinkWell isSmall className={styles.heading} onTap={openMyTeams}>
        <Text as="h2" style="bodyS14" color="sectionTitle" maxLines={1}>
          {tr('MY_TEAMS.TITLE')}
        </Text>
      </BlinkWell>
      {isLoading && teams.length === 0 ? (
        <SkeletonBlock height={40} radius={20} />
      ) : teams.length === 0 ? (
        <BlinkWell className={styles.add} onTap={openMyTeams}>
          <Icon name="star" size={18} />
          <Text style="bodyM14_16">{tr('MY_TEAMS.ADD_FAVORITES')}</Text>
        </BlinkWell>
      ) : (
        <div className={styles.logos}>
          <ul>
            {teams.map(({ teamId, teamName, sportId }) => (
              <li key={teamId}>
                <BlinkWell
                  label={teamName}
                  onTap={() => MainNavigator.push('FavoriteTeamsGamesPage', { teamId })}
                >
                  <TeamLogo teamId={teamId} sportId={sportId ?? 0} size={38} className={styles.logo} />
                </BlinkWell>
              </li>
            ))}
          </ul>
          <BlinkWell isSmall className={styles.plus} label={tr('MY_TEAMS.EDIT_TEAMS')} onTap={openMyTeams}>
            <Icon name="plus" size={18} />
          </BlinkWell>
        </div>
      )}
    </section>
  );
}
