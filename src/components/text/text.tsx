import type { ElementType, HTMLAttributes } from 'react';
import type { ColorRole } from '@/theme/custom_colors';
import { colorOf } from '@/theme/theme_gen';
import styles from './text.module.css';
import type { TextStyle } from './text_styles';

interface TextProps extends Omit<HTMLAttributes<HTMLElement>, 'style' | 'color'> {
  style: TextStyle;
  as?: ElementType;
  /** Without it the text takes the colour of what it stands in. */
  color?: ColorRole;
  /** Longer text ends in an ellipsis. */
  maxLines?: number;
}

export function Text({ style, as: Tag = 'span', color, maxLines, className, ...rest }: TextProps) {
  const clamp = maxLines && (maxLines === 1 ? styles.line : styles.lines);
  return (
    <Tag
      {...rest}
      className={[styles.text, styles[style], clamp, className].filter(Boolean).join(' ')}
      style={{ color: color && colorOf(color), WebkitLineClamp: maxLines }}
    />
  );
}
