import { type ComponentProps, Fragment } from 'react';
import { foldText } from './fold_text';
import styles from './highlighted_text.module.css';
import { Text } from './text';

interface HighlightedTextProps extends ComponentProps<typeof Text> {
  children: string;
  /** What was searched for. */
  searchText: string;
}

/** A `<Text>` that marks each place where it holds what was searched for, with or without its accents. */
export function HighlightedText({ children, searchText, ...rest }: HighlightedTextProps) {
  if (!searchText) return <Text {...rest}>{children}</Text>;
  let end = 0;
  const parts = foldText(children)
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
  // The parts come and go only all at once: a browser that translates the page has put others in their places.
  return (
    <Text key={`${searchText} ${children}`} {...rest}>
      {parts}
    </Text>
  );
}
