/*
 * Draws the account's sections as a menu with counts of news. Each section looks up its own pages
 * and their news. With fewer than two pages it is a plain row that opens the section; with more,
 * the row unfolds a list of them.
 */
import { useId, useState } from 'react';
import { CustomAnimatedClipRect } from '@/components/animations/custom_animated_clip_rect';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { AccountSection } from '../shared/account_pages';
import { useAccountPages, useAccountSections } from '../shared/use_account_pages';
import { useNews } from '../shared/use_news';
import styles from './account_menu.module.css';
import { Count, MenuRow } from './menu_row';

/** The account as the partner has arranged it. Sections with several pages unfold. */
export const AccountMenu = () => (
  <nav className={styles.menu} aria-label={useTr()('USER.TITLE')}>
    {useAccountSections().map((section) => (
      <Section key={section.id} {...section} />
    ))}
  </nav>
);

/**
 * Whether a section is unfolded is its own state, so several can be open at once. A page in the
 * list uses its own open if it has one, and otherwise the section's open with the page's id.
 */
function Section({ id, icon, title, open }: AccountSection & { id: string }) {
  const tr = useTr();
  const listId = useId();
  const [isOpen, setOpen] = useState(false);
  const pages = useAccountPages(id);
  const news = useNews(pages);
  // The counts stand in the order of the pages: [2, 0, 1] gives 3 on the section's row, and the
  // list shows each page its own by index.
  const count = news.reduce((sum, own) => sum + own, 0);
  // Placed after the hooks, as the number of pages may change between renders.
  if (pages.length < 2) return <MenuRow icon={icon} title={title} count={count} onTap={() => open()} />;
  return (
    <div className={styles.group} data-open={isOpen}>
      <MenuRow
        icon={icon}
        title={title}
        count={count}
        end={isOpen ? 'chevronUp' : 'chevronDown'}
        aria-expanded={isOpen}
        aria-controls={listId}
        onTap={() => setOpen(!isOpen)}
      />
      <CustomAnimatedClipRect isOpen={isOpen}>
        <ul id={listId} className={styles.pages}>
          {pages.map((page, i) => (
            <li key={page.id}>
              <BlinkWell className={styles.page} onTap={page.open ?? (() => open(page.id))}>
                <Text style="bodyR14">{tr(page.title)}</Text>
                <Count of={news[i]} />
              </BlinkWell>
            </li>
          ))}
        </ul>
      </CustomAnimatedClipRect>
    </div>
  );
}
