/*
 * Offers the themes as a group of radio buttons, each a drawing of a page painted with that
 * theme's background and text colour. A tap hands the theme's key to the provider, whose change
 * marks the new choice here. The page stays open, so the player can try several themes in a row.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { toCss } from '@/theme/color';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { themeTitle } from '@/theme/theme_title';
import styles from './theme_settings.module.css';

/** The partner's themes, each as a small page in its own colours. */
export function ThemeSettings() {
  const tr = useTr();
  const provider = useProvider(ThemeChangerProvider);
  const title = tr('SETTINGS.THEME.TITLE');
  // The colours are set inline from each theme's own palette, because the style sheet is the same
  // for all tiles. A tap on the selected theme stops at the comparison and changes nothing.
  return (
    <Page appBar={<MainAppBar title={title} />}>
      <div className={styles.themes} role="radiogroup" aria-label={title}>
        {[...provider.themes].map(([key, { palette }]) => (
          <BlinkWell
            key={key}
            role="radio"
            label={tr(themeTitle(key))}
            aria-checked={key === provider.selectedThemeKey}
            className={styles.theme}
            style={{ background: toCss(palette.background), color: toCss(palette.onBackground) }}
            onTap={() => key === provider.selectedThemeKey || provider.changeTheme(key)}
          >
            <SmallPage />
          </BlinkWell>
        ))}
      </div>
    </Page>
  );
}

/**
 * Everything is filled with `currentcolor` at several opacities, so the tile's text colour alone
 * tints the drawing. The three boxes of a row start at 14, 46 and 78 and are 28 wide, so the last
 * ends at 106, level with the bar at the top right. It is hidden from screen readers, as the tile
 * has a label.
 */
const SmallPage = () => (
  <svg viewBox="0 0 120 104" overflow="visible" fill="currentcolor" aria-hidden="true">
    <path
      d="M16 0h88a16 16 0 0 1 16 16v88h-2V16A14 14 0 0 0 104 2H16A14 14 0 0 0 2 16v88H0V16A16 16 0 0 1 16 0z"
      opacity=".5"
    />
    <rect x="14" y="16" width="42" height="8" rx="4" />
    <rect x="92" y="16" width="14" height="8" rx="4" opacity=".5" />
    {[36, 72].map((y) => (
      <g key={y}>
        <rect x="14" y={y} width="56" height="5" rx="2.5" opacity=".7" />
        {[14, 46, 78].map((x) => (
          <rect key={x} x={x} y={y + 11} width="28" height="14" rx="4" opacity=".25" />
        ))}
      </g>
    ))}
  </svg>
);
