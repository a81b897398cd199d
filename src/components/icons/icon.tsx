import styles from './icon.module.css';
import { lazyModule } from './lazy_module';
import type { moreIcons } from './more_icons';
import { shellIcons } from './shell_icons';

type ShellIconName = keyof typeof shellIcons;
type MoreIconName = keyof typeof moreIcons;
export type IconName = ShellIconName | MoreIconName;

export interface IconLook {
  size?: number;
  /** What the icon says to those who can't see it. Without it the icon is decoration. */
  label?: string;
  className?: string;
}

interface SvgProps extends IconLook {
  path?: string;
  directional?: boolean;
}

export function Svg({ path, size = 24, label, className = '', directional }: SvgProps) {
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

/** Asks for the other icons while the code of a page is on its way: most pages show some of them. */
export const prepareIcons = useMoreIcons.load;

function MoreIcon({ name, ...look }: IconLook & { name: MoreIconName }) {
  return <Svg path={useMoreIcons()?.moreIcons[name]} {...look} />;
}
