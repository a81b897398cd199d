import styles from './runs.module.css';

const LATIN = 'A-Za-z\u00c0-\u058f';
const NO_OTHER = '[^()[\\]\u0590-\u08ff\u2066-\u2068\ufb1d-\ufefc]';
/** Both brackets, or one of them would stand at the other end of the name. */
const IN_BRACKETS = `[([]${NO_OTHER}*[)\\]]`;
/** What others have set apart, like a sum in "NVT": torn in two, its parts would change places. One can hold others. */
const SET_APART = '[\u2066\u2068](?:[^\u2066-\u2069]|\u2066[^\u2069]*\u2069)*\u2069';
/** That, or words in letters that run from left to right: "Norwick (W)". */
const FROM_LEFT = new RegExp(
  `(${SET_APART}|[${LATIN}](?:(?:${NO_OTHER}|${IN_BRACKETS})*(?:[${LATIN}\\d]|${IN_BRACKETS}))?)`,
);

/** Each box gives way long before the one in front of it. With larger numbers Safari lets none of them shrink. */
const weightOf = (place: number) => 1e5 ** Math.min(place, 6);

/**
 * A line on a page from right to left. Browsers cut it at its left edge, where a Latin name begins: "…uskstow". So what
 * runs from the left stands in boxes of its own, and the last ones give way first: "Rusks…".
 */
export function inRuns(text: string) {
  const parts = text.split(FROM_LEFT);
  if (parts.length === 1) return text;
  return (
    <span className={styles.runs}>
      {parts.map(
        (part, i) =>
          part && (
            // biome-ignore lint/suspicious/noArrayIndexKey: the parts have no other names
            <span key={i} dir={i % 2 ? 'auto' : undefined} style={{ flexShrink: weightOf(i) }}>
              {part}
            </span>
          ),
      )}
    </span>
  );
}
