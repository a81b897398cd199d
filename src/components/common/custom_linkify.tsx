import styles from './custom_linkify.module.css';
import { linkify } from './linkify';

/** Makes the addresses in a text tappable. Stands in a `<Text>`. */
export const CustomLinkify = ({ text }: { text: string }) =>
  linkify(text).map(({ text: piece, href }, i) =>
    href ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: a piece is its place
      <a key={i} href={href} className={styles.link} target="_blank" rel="noopener noreferrer">
        {piece}
      </a>
    ) : (
      piece
    ),
  );
