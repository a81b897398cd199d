import { type ComponentProps, type ReactNode, useEffect, useState } from 'react';
import type { Disposer } from '@/core/notifier';
import { Store } from '@/core/storage/store';
import { Text } from '../text/text';
import styles from './data_saver.module.css';

/** Whether the player wants no pictures from elsewhere. Read once: nothing in the client changes it. */
let isSaving: boolean | undefined;
export const isDataSaverOn = (): boolean => {
  isSaving ??= Store.get('DATA_SAVER', false) === true;
  return isSaving;
};

/** A picture from elsewhere, or what stands in for it while data is saved. */
export const DataSaverWidget = ({
  children,
  placeholder,
}: {
  children: ReactNode;
  placeholder: ReactNode;
}) => (isDataSaverOn() ? placeholder : children);

/** Before the first try to get a lost picture. Each further pause is twice as long. */
const PAUSE_MS = 2_000;

/** Asks for a picture until it is there, or until the returned function is called. */
function askAgain(src: string, onArrival: () => void): Disposer {
  let isOver = false;
  let timer: ReturnType<typeof setTimeout>;
  const ask = (pause: number) => {
    timer = setTimeout(() => {
      const picture = new Image();
      picture.onload = onArrival;
      picture.onerror = () => isOver || ask(2 * pause);
      picture.src = src;
    }, pause);
  };
  ask(PAUSE_MS);
  return () => {
    isOver = true;
    clearTimeout(timer);
  };
}

/** A picture from elsewhere. `standIn` is shown while data is saved, and for a lost picture until it comes after all. */
export function ForeignPicture({ standIn, src, ...image }: ComponentProps<'img'> & { standIn: ReactNode }) {
  const [lost, setLost] = useState<string>();
  const isLost = src !== undefined && src === lost;
  useEffect(() => (isLost ? askAgain(src, () => setLost(undefined)) : undefined), [isLost, src]);
  if (isDataSaverOn() || !src || isLost) return standIn;
  return <img alt="" draggable={false} {...image} src={src} onError={() => setLost(src)} />;
}

const drawings = {
  banner: 'M3 6h18v12H3zM3 15l5-5 4 4 3-3 6 5M15.500 9.500h.01',
  slots: 'M4 5h16v14H4zM9.300 5v14M14.700 5v14M4 12h16',
  tournament: 'M8 4h8v6a4 4 0 0 1-8 0zM8 6H5a3 3 0 0 0 3 4M16 6h3a3 3 0 0 1-3 4M12 14v4M8 20h8',
};

interface DataSaverImagePlaceholderProps {
  drawing: keyof typeof drawings;
  title?: string;
  /** The drawing is no larger than this. */
  size?: number;
}

/** Fills its box. */
export const DataSaverImagePlaceholder = ({ drawing, title, size = 100 }: DataSaverImagePlaceholderProps) => (
  <span className={styles.box}>
    <svg viewBox="0 0 24 24" className={styles.drawing} style={{ maxBlockSize: size }} aria-hidden="true">
      <path d={drawings[drawing]} />
    </svg>
    {title && (
      <Text style="bodyM12_16" maxLines={2} className={styles.title}>
        {title}
      </Text>
    )}
  </span>
);
