/*
 * Turns a font and code point, or the alias of a sport, into an `Svg`. Common sport glyphs are
 * drawn at once from `sportIcons`; the others wait for one of two modules, and until it is there
 * `Svg` gets no path and holds the place empty at its size.
 */
import { getSportOptionFromAlias, type IconGlyph } from '@/line/tables/sports';
import { type IconLook, Svg } from './icon';
import { lazyModule } from './lazy_module';
import { sportIcons } from './sport_icons';

type GlyphProps = IconLook & IconGlyph;

/** An icon that data names by font and code point. */
export function GlyphIcon({ font, codePoint, ...look }: GlyphProps) {
  const path = font === 'SportIcons' ? sportIcons.get(codePoint) : undefined;
  if (path) return <Svg path={path} {...look} />;
  // Two components, because each calls its own hook: only the module that the mounted one needs is
  // fetched.
  const Other = font === 'SportIcons' ? RareSportIcon : FontIcon;
  return <Other font={font} codePoint={codePoint} {...look} />;
}

const useMoreSportIcons = lazyModule(() => import('./more_sport_icons'));

const RareSportIcon = ({ font: _, codePoint, ...look }: GlyphProps) => (
  <Svg path={useMoreSportIcons()?.moreSportIcons.get(codePoint)} {...look} />
);

const useGlyphs = lazyModule(() => import('./glyphs'));

const FontIcon = ({ font, codePoint, ...look }: GlyphProps) => (
  <Svg path={useGlyphs()?.glyphPath(font, codePoint)} {...look} />
);

export const SportIcon = ({ alias, ...look }: IconLook & { alias: string }) => (
  <GlyphIcon {...getSportOptionFromAlias(alias).icon} {...look} />
);
