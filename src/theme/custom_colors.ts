import type { AppColorsPalette } from './app_colors_palette';
import { BLACK, type Color, isLight, isLightColor, labelOn, legible, over, withAlpha } from './color';

type Recipe = (palette: AppColorsPalette) => Color;

const role =
  (name: keyof AppColorsPalette, alpha?: number): Recipe =>
  (palette) =>
    alpha === undefined ? palette[name] : withAlpha(palette[name], alpha);

/** The page with a veil of its content colour over it. */
const raised =
  (alpha: number): Recipe =>
  ({ background, onBackground }) =>
    over(withAlpha(onBackground, alpha), background);

/** A price button on a card: the hardest ground that text stands on. */
export const button = raised(0.15);

const readable =
  (ratio: number) =>
  (color: Color | Recipe): Recipe =>
  (palette) => {
    const wanted = typeof color === 'number' ? color : over(color(palette), palette.background);
    return legible(wanted, button(palette), palette.onBackground, ratio);
  };
/** A veil with a strength of its own on light pages, where the one for dark pages looks switched off. */
const veil =
  (dark: number, light: number): Recipe =>
  ({ background, onBackground }) =>
    withAlpha(onBackground, isLight(background) ? light : dark);
const text = readable(4.5);
const mark = readable(3);

/**
 * The colour of the brand for lines and small grounds that show what is chosen, how far something is, where the focus
 * is. It is the brand's own, unless that is too close to the page, as a pale yellow is to white.
 */
const heroMark: Recipe = ({ hero, background, onBackground }) => legible(hero, background, onBackground, 3);
const heroTint: Recipe = (palette) => withAlpha(heroMark(palette), 0.16);

/** Colours that no edition changes. A theme changes them only as far as they would be hard to see on it. */
const fixed = {
  /**
   * `scrim` lies over the page behind a sheet, `shadow` around what floats. Both are dark on light pages, too:
   * white would only fade the page.
   */
  scrim: () => withAlpha(BLACK, 0.55),
  shadow: () => withAlpha(BLACK, 0.35),

  /**
   * The ground of places where the player decides, like the lower part of the slip. A stronger one would
   * look switched off on light pages.
   */
  desk: (palette) => raised(isLight(palette.background) ? 0.04 : 0.07)(palette),
  /** The ground of a price in a list of prices, and of one that can't be had. */
  price: veil(0.04, 0),
  priceOff: veil(0, 0.04),

  // Marks of prices, favourites and pins. Text takes its colours from the next group.
  rise: mark(0xff24996e),
  fall: mark(0xffff3449),
  gold: mark(0xfff2c551),

  live: text(0xffff3449),
  /** The ground under white letters. */
  liveBadge: () => 0xffd3152b,
  success: text(0xff0fa968),
  warning: text(0xffeacb0c),
  danger: text(0xfff44336),
  /** Marks what the player hasn't looked at yet. */
  fresh: text(0xff3970ff),

  // Text in colours of the palette, which by themselves may be too faint for it.
  textSoft: text(role('onBackground', 0.6)),
  textFaint: text(role('onBackground', 0.5)),
  heroText: text(role('hero')),
  heroMark,
  heroTint,
  accentText: text(role('accent')),
  oc1Text: text(role('oc1')),
} satisfies Record<string, Recipe>;

/** Colours that an edition may set, each with the one that stands in where it doesn't. */
const custom = {
  dividerEdge: role('onBackground', 0.03),
  dividerCenter: role('onBackground', 0.3),

  section: role('onBackground', 0.05),
  sectionTitle: role('onBackground'),
  seeAll: text(role('onBackground', 0.6)),
  popup: (palette) => (isLight(palette.background) ? palette.background : raised(0.06)(palette)),

  tabIndicator: heroMark,
  tabLabel: text(role('onBackground', 0.6)),
  tabLabelSelected: role('onBackground'),
  tabBadge: heroMark,
  onTabBadge: role('onHero'),

  segmentTrack: role('onBackground', 0.1),
  segment: heroTint,
  segmentLabelSelected: role('onBackground'),

  floatBar: role('onBackground', 0.12),
  floatBarLabel: role('onBackground', 0.8),
  floatBarLabelSelected: role('onBackground'),

  bottomBar: raised(0.06),
  bottomBarIcon: role('onBackground', 0.7),
  bottomBarSelected: role('onBackground'),
  /** Blurred blobs of colour behind the app bar and the bottom bar. */
  glowStart: role('oc1', 0.15),
  glowEnd: role('oc1', 0.15),

  clock: role('onBackground', 0.7),
  searchIcon: role('onBackground', 0.5),
  profileIcon: role('onBackground', 0.8),
  filterIcon: role('onBackground', 0.8),

  deposit: role('oc1'),
  slipButton: role('hero'),
  onSlipButton: role('onHero'),
  slipButtonIdle: role('onBackground', 0.12),
  onSlipButtonIdle: role('onBackground'),
} satisfies Record<string, Recipe>;

export type CustomColors = Record<keyof typeof custom, Color>;
type DerivedColors = CustomColors & Record<keyof typeof fixed | 'onDeposit', Color>;
export type ColorRole = keyof AppColorsPalette | keyof DerivedColors;

/** Editions that set colours of their own, by site id. */
export const editionColors: Record<string, Partial<CustomColors>> = {
  4: { tabBadge: 0xffff3449, onTabBadge: 0xffffffff },
};

const cook = <K extends string>(recipes: Record<K, Recipe>, palette: AppColorsPalette) =>
  Object.fromEntries(
    Object.entries<Recipe>(recipes).map(([name, recipe]) => [name, recipe(palette)]),
  ) as Record<K, Color>;

export function applyCustomColors(
  palette: AppColorsPalette,
  edition: Partial<CustomColors> = {},
): Record<ColorRole, Color> {
  const colors = { ...cook(custom, palette), ...edition };
  return {
    ...palette,
    ...cook(fixed, palette),
    ...colors,
    onDeposit: isLightColor(colors.deposit, palette.background) ? BLACK : labelOn(colors.deposit),
  };
}
