import type { JsonMap } from '@/core/json';
import { type Color, contentOn, isLight, labelOn, legible, over, parseColor, WHITE } from './color';

/** The few colours that a partner sets. Everything else on screen is made of them. */
export interface AppColorsPalette {
  background: Color;
  /** Selected items, today's date, secondary buttons. */
  hero: Color;
  accent: Color;
  /** Primary buttons and links. */
  oc1: Color;
  oc2: Color;
  header: Color;
  menu: Color;
  tabNavigation: Color;
  onBackground: Color;
  onHero: Color;
  onOc1: Color;
}

const NAVY = 0xff000c24;
const GOLD = 0xffffd700;

export const defaultColorsPalette: AppColorsPalette = {
  background: NAVY,
  hero: 0xffa71f67,
  accent: 0xffaa7f00,
  oc1: 0xff109121,
  oc2: GOLD,
  header: NAVY,
  menu: NAVY,
  tabNavigation: NAVY,
  onBackground: WHITE,
  onHero: WHITE,
  onOc1: WHITE,
};

export function paletteFromJson(json: JsonMap): AppColorsPalette {
  const read = (names: string[], fallback: Color) =>
    parseColor(
      names.flatMap((name) => [json[name], json[`--${name}`]]).find((value) => value != null),
      fallback,
    );

  const background = read(['b'], defaultColorsPalette.background);
  const onBackground = contentOn(background);
  // Buttons in the colour of the page would look like text.
  const ground = (color: Color) =>
    legible(over(color, background), background, onBackground, isLight(background) ? 1.25 : 1.8);
  const hero = ground(read(['hero'], defaultColorsPalette.hero));
  const oc1 = ground(read(['oc1', 'oc-1'], defaultColorsPalette.oc1));
  return {
    background,
    hero,
    accent: read(['accent'], defaultColorsPalette.accent),
    oc1,
    oc2: read(['oc2', 'oc-2'], defaultColorsPalette.oc2),
    // Where a document leaves out `header` or `tab-navigation`, it counts on gold, whatever the built-in palette has.
    header: read(['header'], GOLD),
    menu: read(['menu'], NAVY),
    tabNavigation: read(['tab-navigation'], GOLD),
    onBackground,
    onHero: labelOn(hero),
    onOc1: labelOn(oc1),
  };
}
