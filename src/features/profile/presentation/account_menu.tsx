import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon, type IconName } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { Account } from '../shared/account';
import { useNews } from '../shared/use_news';
import styles from './profile_page.module.css';

/** The account as the partner has arranged it. */
export const AccountMenu = () => (
  <div className={styles.menu}>
    {Account.sections().map(({ id, ...section }) =>
      id === 'profile' ? <ProfileRows key={id} /> : <SectionRow key={id} id={id} {...section} />,
    )}
  </div>
);

/** The pages of the profile stand in the menu themselves. */
function ProfileRows() {
  const pages = Account.pages('profile');
  const news = useNews(pages);
  return pages.map(({ id, icon = 'profile', title }, i) => (
    <Row key={id} icon={icon} title={title} count={news[i]} onTap={() => Account.open(id)} />
  ));
}

interface RowProps {
  icon: IconName;
  /** A key. */
  title: string;
  onTap: () => unknown;
  /** Of what is new; 0 shows none. */
  count?: number;
}

function SectionRow({ id, open, ...row }: { id: string; open: () => unknown } & Omit<RowProps, 'onTap'>) {
  const news = useNews(Account.pages(id));
  return <Row {...row} onTap={() => open()} count={news.reduce((sum, count) => sum + count, 0)} />;
}

function Row({ icon, title, count = 0, onTap }: RowProps) {
  return (
    <BlinkWell className={styles.row} onTap={onTap}>
      <Icon name={icon} />
      <Text style="bodyM14_24">{useTr()(title)}</Text>
      {count > 0 && (
        <Text style="bodyS12_16" className={styles.count}>
          {count}
        </Text>
      )}
      <Icon name="next" size={20} />
    </BlinkWell>
  );
}
