import { hasTags, wordsOf } from '@/core/words';
import type { ColorRole } from '@/theme/custom_colors';
import { Text } from '../text/text';
import type { TextStyle } from '../text/text_styles';
import { CustomLinkify } from './custom_linkify';
import { ForeignHtml } from './foreign_html';
import styles from './foreign_html.module.css';

interface ForeignTextProps {
  text: string;
  /** Of a plain text. HTML has styles of its own. */
  style: TextStyle;
  color?: ColorRole;
  /** A plain text is a `<p>`, HTML a `<div>`. */
  className?: string;
  /** Leaves out the colours of HTML. */
  isPlain?: boolean;
  /** Follows a link: mostly `openAddress`. */
  onLink: (address: string) => unknown;
}

/** A description or a message that others have written, in HTML or as plain text. */
export const ForeignText = ({ text, className = '', isPlain = false, onLink, ...look }: ForeignTextProps) =>
  hasTags(text) ? (
    <ForeignHtml isPlain={isPlain} html={text} className={className} onLink={onLink} />
  ) : (
    <Text as="p" {...look} className={`${styles.typed} ${className}`} dir="auto">
      <CustomLinkify text={wordsOf(text)} onLink={onLink} />
    </Text>
  );
