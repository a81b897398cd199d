import { Store } from '@/core/storage/store';
import type { AppColorsPalette } from './app_colors_palette';
import { type Color, isLight, toCss } from './color';
import { applyCustomColors, type ColorRole, type CustomColors } from './custom_colors';
import './theme.css';

export interface ThemeData {
  isLight: boolean;
  colors: Record<ColorRole, Color>;
}

export const themeGen = (palette: AppColorsPalette, edition?: Partial<CustomColors>): ThemeData => ({
  isLight: isLight(palette.background),
  colors: applyCustomColors(palette, edition),
});

/** "onBackground" is `--on-background` in a style sheet. */
const cssName = (role: string) => `--${role.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`;

export const colorOf = (role: ColorRole): string => `var(${cssName(role)})`;

/** What the page shows of a theme before the client's code is there. */
const FIRST_COLORS = ['background', 'onBackground', 'hero'] as const;

/** Stores the first colours: the next start begins with them. */
export const keepFirstColors = ({ colors }: ThemeData): void =>
  Store.set(
    'firstColors',
    Object.fromEntries(FIRST_COLORS.map((role) => [cssName(role), toCss(colors[role])])),
  );

/** Styles read the colours from the document, so a new theme shows without drawing any view anew. */
function paint({ isLight, colors }: ThemeData): void {
  const { style } = document.documentElement;
  for (const [role, color] of Object.entries(colors)) style.setProperty(cssName(role), toCss(color));
  document.documentElement.dataset.scheme = isLight ? 'light' : 'dark';

  let meta = document.querySelector<HTMLMetaElement>('meta[name=theme-color]');
  if (!meta) {
    meta = document.head.appendChild(document.createElement('meta'));
    meta.name = 'theme-color';
  }
  meta.content = toCss(colors.background);
}

let isShown = false;

/** From one theme to the next the page fades over, where the browser can do that and the player wants it. */
export function showTheme(theme: ThemeData): void {
  const isFirst = !isShown;
  isShown = true;
  if (isFirst || !document.startViewTransition || matchMedia('(prefers-reduced-motion: reduce)').matches)
    return paint(theme);
  const { ready, finished } = document.startViewTransition(() => paint(theme));
  // Both promises fail while nobody looks at the page, and when another change comes before the end.
  for (const end of [ready, finished]) end.catch(() => {});
}
