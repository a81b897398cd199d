/*
 * Explains the marks on achievements: an introduction, a line for each entry of `marks` in the
 * order of their declaration, and a closing text. The grid draws from the same object, so a
 * changed icon or colour shows on both pages, and a new entry appears here without further work
 * once its text is translated.
 */
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { marks } from './achievements';
import styles from './achievements.module.css';

/**
 * The ends FIRST_ICON to FORTH_ICON come from `marks` and have to match the translation keys
 * letter for letter.
 */
const TEXTS = 'ACHIEVEMENTS.ACHIEVEMENTS_INFO_SCREEN';

/** What the marks on achievements mean. */
export function AchievementsInfoPage() {
  const tr = useTr();
  return (
    <Page appBar={<MainAppBar title={tr('ACHIEVEMENTS.TITLE')} showBalance />}>
      <article className={styles.page}>
        <p>
          <Text as="strong" style="headingS16_24">
            {tr(`${TEXTS}.TITLE`)}
          </Text>
          <Text style="bodyR14_24" color="textSoft">
            {tr(`${TEXTS}.FIRST_SENTENCE`)}
          </Text>
        </p>
        <section className={styles.states}>
          <Text as="h2" style="headingS16">
            {tr(`${TEXTS}.ICON_TITLE`)}
          </Text>
          {Object.values(marks).map(({ icon, color, text }) => (
            <Text key={text} as="p" style="bodyR14" color={color}>
              <Icon name={icon} size={24} />
              <Text style="bodyR14" color="textSoft">
                {tr(`${TEXTS}.${text}`)}
              </Text>
            </Text>
          ))}
        </section>
        <Text as="p" style="bodyR14_24" color="textSoft">
          {tr(`${TEXTS}.TEXT`)}
        </Text>
      </article>
    </Page>
  );
}
