import type { CSSProperties } from 'react';
import { useProvider } from '@/components/use_provider';
import { type Color, legible, toCss } from '@/theme/color';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';

const READABLE = 4.5;

/** A group's colour for the style sheet: `--group`, and as text that can be read on the page, `--group-text`. */
export function useGroupColors(): (color: Color) => CSSProperties {
  const { background, onBackground } = useProvider(ThemeChangerProvider, (theme) => theme.currentPalette);
  return (color) =>
    ({
      '--group': toCss(color),
      '--group-text': toCss(legible(color, background, onBackground, READABLE)),
    }) as CSSProperties;
}
