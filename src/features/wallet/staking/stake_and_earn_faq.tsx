/*
 * Lists questions about staking with their answers, built from one letter per subject, so that a
 * new subject needs a letter here and two texts in the translations.
 */
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import styles from './stake.module.css';

/** The letters by which the texts name each question and its answer. */
const SUBJECTS = ['F', 'S', 'T', 'E', 'W', 'P', 'L'];

export function StakeAndEarnFaq() {
  const tr = useTr();
  // The letter "S" gives the keys `STAKE_AND_EARN.FAQ.SQ` and `STAKE_AND_EARN.FAQ.SA`. It is also
  // the React key, so no letter may occur twice.
  return (
    <Page appBar={<MainAppBar title={tr('STAKE_AND_EARN.FAQ.TITLE')} />}>
      <div className={styles.tab}>
        {SUBJECTS.map((subject) => (
          <section key={subject}>
            <Text as="h2" style="bodyS16_20">
              {tr(`STAKE_AND_EARN.FAQ.${subject}Q`)}
            </Text>
            <Text as="p" style="bodyR14_20" color="textSoft" className={styles.answer}>
              {tr(`STAKE_AND_EARN.FAQ.${subject}A`)}
            </Text>
          </section>
        ))}
      </div>
    </Page>
  );
}
