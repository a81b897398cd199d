/*
 * Shows the player's achievements as a grid, under a header that counts the complete ones. Header
 * and Grid read the same Achievements provider, and Kept chooses between the skeleton, the empty
 * notice and the cells. Each cell takes its mark from stateOf and opens an alert with the goal in
 * words when tapped. Where the back-end doesn't know the command, the page gives way to
 * AchievementsPage.
 */
import { useEffect } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { ForPlayers } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { useIsInFront } from '@/navigation/route_state';
import { colorOf } from '@/theme/theme_gen';
import { LoyaltyProgressBar } from '../shared/level_progress';
import { type Achievement, Achievements, isComplete, marks, NO_SUCH_COMMAND, stateOf } from './achievements';
import styles from './achievements.module.css';

/**
 * The start of the translation keys; the `text` of a mark completes it, as on the page that
 * explains the marks.
 */
const INFO = 'ACHIEVEMENTS.ACHIEVEMENTS_INFO_SCREEN';

/** What the player has achieved, and what is left to do. */
export function AchievementsGridPage() {
  const tr = useTr();
  return (
    <Page appBar={<MainAppBar title={tr('ACHIEVEMENTS.TITLE')} showBalance />}>
      <ForPlayers>
        <Grid />
      </ForPlayers>
    </Page>
  );
}

function Grid() {
  const tr = useTr();
  const achievements = useProviderItself(Achievements);
  // Picks out a single boolean, so the effect below runs on a change of this verdict and not on
  // every new answer.
  const isUnknown = useProvider(Achievements, ({ errorCode }) => errorCode === NO_SUCH_COMMAND);
  const isInFront = useIsInFront();
  // The answer may come when another page lies on top, and replacing then would take away the
  // wrong one, so isInFront is asked at that moment. It is a replacement and not a push, as going
  // back to this grid would only send the player on again.
  useEffect(() => {
    if (isUnknown && isInFront()) void MainNavigator.replace('AchievementsPage');
  }, [isUnknown, isInFront]);
  return (
    <div className={styles.page}>
      <Header />
      <Kept
        answer={achievements}
        skeleton={<GridSkeleton />}
        empty={<EmptySection title={tr('ACHIEVEMENTS.NONE')} picture="no_results" />}
      >
        {(all) => (
          <ul className={styles.grid}>
            {all.map((achievement) => (
              <li key={achievement.id}>
                <Cell achievement={achievement} />
              </li>
            ))}
          </ul>
        )}
      </Kept>
    </div>
  );
}

function Header() {
  const tr = useTr();
  // Undefined until there is an answer, and the header then shows no count. An empty list does
  // count, as "0 / 0".
  const all = useProvider(Achievements, ({ data }) => data);
  return (
    <header className={styles.head}>
      <Text as="h1" style="headingS16">
        {tr('ACHIEVEMENTS.TITLE')}
      </Text>
      <BlinkWell
        isSmall
        label={tr(`${INFO}.ICON_TITLE`)}
        onTap={() => MainNavigator.push('AchievementsInfoPage')}
      >
        <Icon name="info" size={20} />
      </BlinkWell>
      {all && (
        <Text style="bodyS14">
          <Figures>{`${all.filter(isComplete).length} / ${all.length}`}</Figures>
        </Text>
      )}
    </header>
  );
}

function Cell({ achievement }: { achievement: Achievement }) {
  const tr = useTr();
  const { title, description, done, goal, hasBonus } = achievement;
  // The state's colour is used twice, for the icon and for the progress bar, so the two match.
  const { icon, color, text } = marks[stateOf(achievement)];
  // Capped at the goal: 7 done of 5 reads "5 / 5". The cell and its alert share this text.
  const progress = `${Math.min(done, goal)} / ${goal}`;
  return (
    <BlinkWell
      className={styles.cell}
      onTap={() => MainNavigator.showAlert(title, { subTitle: `${description}\n${progress}` })}
    >
      <span className={styles.marks}>
        <Text style="bodyR14" color={color}>
          <Icon name={icon} size={28} label={tr(`${INFO}.${text}`)} />
        </Text>
        {hasBonus && (
          <Text style="bodyR14" color={marks.bonus.color}>
            <Icon name={marks.bonus.icon} size={20} label={tr(`${INFO}.${marks.bonus.text}`)} />
          </Text>
        )}
      </span>
      <Text style="bodyS14" maxLines={2} dir="auto">
        {title}
      </Text>
      <Text style="bodyR12_16" color="textSoft">
        <Figures>{progress}</Figures>
      </Text>
      <LoyaltyProgressBar label={title} value={done} min={0} max={goal} color={colorOf(color)} />
    </BlinkWell>
  );
}

const GridSkeleton = () => (
  <SkeletonArea className={styles.grid}>
    {[0, 1, 2, 3].map((i) => (
      <SkeletonBlock key={i} height={136} radius={14} />
    ))}
  </SkeletonArea>
);
