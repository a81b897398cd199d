import styles from './custom_linkify.module.css';
import { linkify } from './linkify';

interface CustomLinkifyProps {
  text: string;
  /** Follows an address: mostly `openAddress`. */
  onLink: (address: string) => unknown;
}

/** Makes the addresses in a text tappable. Stands in a `<Text>`. */
export const CustomLinkify = ({ text, onLink }: CustomLinkifyProps) =>
  linkify(text).map(({ text: piece, href }, i) =>
    href ? (
      <a
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece is its place
        key={i}
        href={href}
        className={styles.link}
        onClick={(event) => {
          event.preventDefault();
          onLink(href);
        }}
      >
        {piece}
      </a>
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: a piece is its place
      <span key={i}>{piece}</span>
    ),
  );
