import type { ReactNode } from 'react';
import { Picture, type PictureName } from '../icons/pictures/picture';
import { Text } from '../text/text';
import styles from './empty_section.module.css';

interface EmptySectionProps {
  /** Translated, as is the description. */
  title: string;
  description?: string;
  picture?: PictureName;
  /** Buttons for what the player can do now. */
  children?: ReactNode;
  /** "alert" is read out at once. */
  role?: 'alert';
}

/** Says that a page or section has nothing to show. */
export const EmptySection = ({ title, description, picture, children, role }: EmptySectionProps) => (
  <div className={styles.section} role={role}>
    {picture && <Picture name={picture} />}
    <Text as="h2" style="headingB18">
      {title}
    </Text>
    {description && (
      <Text as="p" style="bodyM14" color="textSoft">
        {description}
      </Text>
    )}
    {children}
  </div>
);
