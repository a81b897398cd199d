import type { ReactNode } from 'react';
import { ForeignPicture } from '../data_saver/data_saver';
import { Picture, type PictureName } from '../icons/pictures/picture';
import { Text } from '../text/text';
import styles from './state_box.module.css';

interface StateBoxProps {
  title: string;
  subTitle: string;
  picture: PictureName;
  /** The address of the partner's own picture, which is shown in place of `picture`. */
  ownPicture?: string;
  /** Buttons for what the player can do now. */
  children?: ReactNode;
}

/** Fills the screen with a word on why nothing works. */
export const StateBox = ({ title, subTitle, picture, ownPicture, children }: StateBoxProps) => (
  <div className={styles.box} role="alert">
    <ForeignPicture src={ownPicture} standIn={<Picture name={picture} />} className={styles.own} />
    <Text as="h1" style="bodyB18">
      {title}
    </Text>
    <Text as="p" style="bodyM14" color="textSoft">
      {subTitle}
    </Text>
    {children}
  </div>
);
