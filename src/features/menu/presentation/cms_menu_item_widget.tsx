import { useState } from 'react';
import { createBadgesList } from '@/components/badges/cms_badge_type';
import { CmsBadgesWidget } from '@/components/badges/cms_badges_widget';
import { BlinkWell } from '@/components/buttons/blink_well';
import { FadingDivider } from '@/components/common/divider_widget';
import { keysOf } from '@/components/common/keys_of';
import { Icon } from '@/components/icons/icon';
import { IconFromJsonWidget } from '@/components/icons/icon_from_json';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { type CMSMenuModel, hasOwnLink } from '@/core/cms/menus';
import { openAddress } from '@/navigation/links/open_address';
import { MenuSettings } from '../settings';
import styles from './menu_page.module.css';

/** A group without a link of its own leads where its first entry does. */
const follow = (entry: CMSMenuModel, parent?: CMSMenuModel) => {
  const [first = entry] = entry.children;
  const { type, value } = hasOwnLink(entry) ? entry : first;
  return openAddress(
    {
      deepLinks: entry.deepLinks?.href.type ? entry.deepLinks : first.deepLinks,
      href: type === 'link' ? value : '',
    },
    { parent: parent?.value },
  );
};

/** The keys by which entries keep their places in the page. */
export const keysOfEntries = (entries: readonly CMSMenuModel[]): readonly string[] =>
  keysOf(entries, ({ title, value }) => `${title} ${value}`);

/** One entry of the menu. A tap on a group's title opens where the group leads, the arrow unfolds the group. */
export function CmsMenuItemWidget({ entry }: { entry: CMSMenuModel }) {
  const tr = useTr();
  const [isOpen, setOpen] = useState(false);
  const isGroup = entry.children.length > 0;
  const badges = createBadgesList(entry.badge);
  const title = isGroup || entry.type === 'group' ? tr(entry.title) : entry.title;
  const keys = keysOfEntries(entry.children);
  // The title only unfolds the group if its first entry is a plain address: that says nothing of the others.
  const isFold = isGroup && !hasOwnLink(entry) && !entry.children[0]?.deepLinks?.href.type;
  const unfold = () => setOpen(!isOpen);
  return (
    <li className={styles.item} data-open={isOpen}>
      <FadingDivider />
      <div className={styles.row}>
        <BlinkWell
          className={styles.open}
          aria-expanded={isFold ? isOpen : undefined}
          onTap={isFold ? unfold : () => follow(entry)}
        >
          {MenuSettings.showMenuIcons && (
            <span className={styles.icon}>
              <IconFromJsonWidget icon={entry.icon} size={24} />
            </span>
          )}
          <Text style={isGroup ? 'bodyS14' : 'bodyM14'} maxLines={2} dir="auto">
            {title}
          </Text>
          {badges.length > 0 && <CmsBadgesWidget place="menu" badges={badges} />}
        </BlinkWell>
        {isGroup && (
          <BlinkWell className={styles.arrow} aria-expanded={isOpen} label={title} onTap={unfold}>
            <Icon name="chevronDown" size={20} />
          </BlinkWell>
        )}
      </div>
      {isOpen && (
        <ul className={styles.children}>
          {entry.children.map((child, i) => (
            <li key={keys[i]}>
              <BlinkWell onTap={() => follow(child, entry)}>
                <Text style="bodyR14" maxLines={3} dir="auto">
                  {child.title}
                </Text>
              </BlinkWell>
            </li>
          ))}
        </ul>
      )}
    </li>
  );
}
