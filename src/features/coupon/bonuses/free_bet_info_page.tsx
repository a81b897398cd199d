/*
 * Builds a fixed page of translated text under an app bar that shows the balance. Two paragraphs
 * that each open with the bold free bet term come first, then a box lists the entries of STEPS, an
 * icon beside each. The page holds no state of its own.
 */
import { Icon, type IconName } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import styles from './free_bet_info_page.module.css';

/**
 * The order here is the order of the list on the page. `key` ends the translation key and is the
 * React key of the row, so it has to be unique.
 */
const STEPS: readonly { icon: IconName; key: string }[] = [
  { icon: 'ticket', key: 'FIRST_ICON' },
  { icon: 'info', key: 'SECOND_ICON' },
  { icon: 'check', key: 'THIRD_ICON' },
  { icon: 'calendar', key: 'FOURTH_ICON' },
];

/** What a free bet is, and how it is used. */
export function FreeBetInfoPage() {
  const tr = useTr();
  // Takes the last part of a key only: `TITLE` asks for `BONUSES.FREE_BET_INFO_PAGE.TITLE`.
  const text = (name: string) => tr(`BONUSES.FREE_BET_INFO_PAGE.${name}`);
  return (
    <Page appBar={<MainAppBar showBalance title={text('TITLE')} />}>
      <div className={styles.page}>
        {['DESCRIPTION_1', 'DESCRIPTION_2'].map((name) => (
          <Text key={name} as="p" style="bodyR14">
            <b>{text('FREE_BET')}</b> {text(name)}
          </Text>
        ))}
        <section className={styles.box}>
          <Text as="h2" style="headingS16">
            {text('ICON_TITLE')}
          </Text>
          <ol className={styles.steps}>
            {STEPS.map(({ icon, key }) => (
              <li key={key}>
                <Icon name={icon} size={24} />
                <Text style="bodyR14" color="textSoft">
                  {text(key)}
                </Text>
              </li>
            ))}
          </ol>
        </section>
      </div>
    </Page>
  );
}
