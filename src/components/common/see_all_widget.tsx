import { BlinkWell } from '../buttons/blink_well';
import { Icon } from '../icons/icon';
import { Text } from '../text/text';
import { useTr } from '../use_tr';
import styles from './see_all_widget.module.css';

interface SeeAllWidgetProps {
  title: string;
  /** Something else shows the title. */
  isTitleHidden?: boolean;
  seeAllText?: string;
  /** Without it there is no link. */
  onTap?: () => unknown;
}

/** The header of a section, with a link to its full list. */
export function SeeAllWidget({ title, isTitleHidden = false, seeAllText, onTap }: SeeAllWidgetProps) {
  const tr = useTr();
  const text = seeAllText ?? tr('SEE_ALL_WIDGET.MORE');
  return (
    <div className={styles.header}>
      {!isTitleHidden && (
        <Text as="h2" style="bodyS14" color="sectionTitle">
          {title}
        </Text>
      )}
      {onTap && (
        <BlinkWell isSmall className={styles.link} onTap={onTap} label={`${text}: ${title}`}>
          <Text style="bodyS14">{text}</Text>
          <Icon name="next" size={16} />
        </BlinkWell>
      )}
    </div>
  );
}
