import { getSportOptionFromAlias, type IconGlyph } from '@/line/tables/sports';
import styles from './icon.module.css';
import { lazyModule } from './lazy_module';
import type { moreIcons } from './more_icons';
import { shellIcons } from './shell_icons';

type ShellIconName = keyof typeof shellIcons;
type MoreIconName = keyof typeof moreIcons;
export type IconName = ShellIconName | MoreIconName;

interface IconLook {
  size?: number;
  /** What the icon says to those who can't see it. Without one it is decoration. */
  label?: string;
  className?: string;
}

interface SvgProps extends IconLook {
  path?: string;
  directional?: boolean;
}

function Svg({ path, size = 24, label, className = '', directional }: SvgProps) {
  return (
    <svg
      viewBox="0 0 24 24"
      width={size}
      height={size}
      className={`${styles.icon} ${directional ? styles.directional : ''} ${className}`}
      role={label ? 'img' : undefined}
      aria-label={label}
      aria-hidden={!label}
    >
      <path d={path} />
    </svg>
  );
}

const isShellIcon = (name: IconName): name is ShellIconName => name in shellIcons;

/** An icon of the client's own. "back" and "next" turn round in right-to-left languages. */
export function Icon({ name, ...look }: IconLook & { name: IconName }) {
  if (!isShellIcon(name)) return <MoreIcon name={name} {...look} />;
  return <Svg path={shellIcons[name]} directional={name === 'back' || name === 'next'} {...look} />;
}

const useMoreIcons = lazyModule(() => import('./more_icons'));

function MoreIcon({ name, ...look }: IconLook & { name: MoreIconName }) {
  return <Svg path={useMoreIcons()?.moreIcons[name]} {...look} />;
}

const useGlyphs = lazyModule(() => import('./glyphs'));
const useSportIcons = lazyModule(() => import('./sport_icons'));

/** An icon that data names by font and code point. */
export const GlyphIcon = (glyph: IconLook & IconGlyph) =>
  glyph.font === 'SportIcons' ? <SportGlyph {...glyph} /> : <OtherGlyph {...glyph} />;

const SportGlyph = ({ font: _, codePoint, ...look }: IconLook & IconGlyph) => (
  <Svg path={useSportIcons()?.sportIcons.get(codePoint)} {...look} />
);

const OtherGlyph = ({ font, codePoint, ...look }: IconLook & IconGlyph) => (
  <Svg path={useGlyphs()?.glyphPath(font, codePoint)} {...look} />
);

export const SportIcon = ({ alias, ...look }: IconLook & { alias: string }) => (
  <GlyphIcon {...getSportOptionFromAlias(alias).icon} {...look} />
);
