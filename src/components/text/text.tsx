import type { ElementType, HTMLAttributes } from 'react';
import { isPageFromRight } from '@/core/language/tr';
import type { ColorRole } from '@/theme/custom_colors';
import { colorOf } from '@/theme/theme_gen';
import { lazyModule } from '../icons/lazy_module';
import styles from './text.module.css';
import './text_styles.css';
import type { TextStyle } from './text_styles';

const useRuns = lazyModule(async () => (await import('./runs')).inRuns);

/** A line with names in Latin letters is cut at their ends, not at their beginnings. */
const LineFromRight = ({ text }: { text: string }) => useRuns()?.(text) ?? text;

interface TextProps extends Omit<HTMLAttributes<HTMLElement>, 'style' | 'color'> {
  style: TextStyle;
  as?: ElementType;
  /** Without it the text takes the colour of what it stands in. */
  color?: ColorRole;
  /** Longer text ends in an ellipsis. */
  maxLines?: number;
}

export function Text({ style, as: Tag = 'span', color, maxLines, className, children, ...rest }: TextProps) {
  const clamp = maxLines && (maxLines === 1 ? styles.line : styles.lines);
  return (
    <Tag
      {...rest}
      className={[styles.text, style, clamp, className].filter(Boolean).join(' ')}
      style={{ color: color && colorOf(color), WebkitLineClamp: maxLines }}
    >
      {maxLines === 1 && typeof children === 'string' && isPageFromRight() ? (
        <LineFromRight text={children} />
      ) : (
        children
      )}
    </Tag>
  );
}
