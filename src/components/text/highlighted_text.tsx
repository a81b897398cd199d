import { Fragment } from 'react';
import { foldText } from './fold_text';
import styles from './highlighted_text.module.css';

interface HighlightedTextProps {
  children: string;
  /** What was searched for. */
  searchText: string;
}

/** Marks each place where a text holds what was searched for, with or without its accents. */
export function HighlightedText({ children, searchText }: HighlightedTextProps) {
  if (!searchText) return children;
  let end = 0;
  return foldText(children)
    .split(foldText(searchText))
    .map(({ length }, index) => {
      const start = index && end + searchText.length;
      const match = children.slice(end, start);
      end = start + length;
      return (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have nothing else
        <Fragment key={index}>
          {match && <mark className={styles.match}>{match}</mark>}
          {children.slice(start, end)}
        </Fragment>
      );
    });
}
