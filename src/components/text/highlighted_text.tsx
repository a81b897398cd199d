import styles from './highlighted_text.module.css';

interface HighlightedTextProps {
  children: string;
  /** What was searched for. */
  searchText: string;
}

/** Marks each place where a text holds what was searched for. */
export function HighlightedText({ children, searchText }: HighlightedTextProps) {
  if (!searchText) return children;
  const pattern = new RegExp(`(${searchText.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')})`, 'gi');
  return children.split(pattern).map((part, index) =>
    // With a group in the pattern, every second part is a match.
    index % 2 === 0 ? (
      part
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have nothing else
      <mark key={index} className={styles.match}>
        {part}
      </mark>
    ),
  );
}
