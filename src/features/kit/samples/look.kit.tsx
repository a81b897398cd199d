/*
 * Lays out the parts that make up the look: colours, text styles, icons, sports, pictures and
 * flags. Each export is a component without props, which the kit page draws as one state of the
 * control "look". The names come from the app's own tables and the current theme, except for the
 * pictures and the flag "world", which are written out here.
 */
import { Fragment, type ReactNode } from 'react';
import { Flag } from '@/components/flags/flag';
import { regionsWithFlag } from '@/components/flags/flag_urls';
import { GlyphIcon } from '@/components/icons/glyph_icon';
import { Icon, type IconName } from '@/components/icons/icon';
import { moreIcons } from '@/components/icons/more_icons';
import { Picture, type PictureName } from '@/components/icons/pictures/picture';
import { shellIcons } from '@/components/icons/shell_icons';
import { Text } from '@/components/text/text';
import { textStyles } from '@/components/text/text_styles';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { sportsOptionsList } from '@/line/tables/sports';
import type { ColorRole } from '@/theme/custom_colors';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { colorOf } from '@/theme/theme_gen';
import styles from './look.kit.module.css';

/**
 * T keeps the exact type of the names, so show gets an IconName or a ColorRole and not just any
 * string.
 */
interface GridProps<T extends string> {
  names: readonly T[];
  show: (name: T) => ReactNode;
}

/**
 * A name serves as the React key, too, so none may come twice.
 */
const Grid = <T extends string>({ names, show }: GridProps<T>) => (
  <div className={styles.grid}>
    {names.map((name) => (
      <figure key={name}>
        {show(name)}
        <figcaption>{breakable(name)}</figcaption>
      </figure>
    ))}
  </div>
);

/** Lets a long name go on in the next line where a word of it ends. */
const breakable = (name: string) =>
  name.split(/(?<=[a-z\d])(?=[A-Z])/).map((word) => (
    <Fragment key={word}>
      <wbr />
      {word}
    </Fragment>
  ));

export function Colours() {
  const roles = Object.keys(useProvider(ThemeChangerProvider).themeData.colors) as ColorRole[];
  return (
    <Grid
      names={roles}
      show={(role) => <div className={styles.color} style={{ background: colorOf(role) }} />}
    />
  );
}

export const TextStyles = () =>
  textStyles.map((style) => (
    <div key={style} className={styles.text}>
      <Text style="bodyR11" color="textSoft">
        {style}
      </Text>
      <Text style={style} maxLines={1}>
        Ashenley Vale 1.85
      </Text>
    </div>
  ));

/**
 * Spread into one object, a name that stands in both tables is listed once, as the keys of the
 * grid need it.
 */
const icons = Object.keys({ ...shellIcons, ...moreIcons }) as IconName[];

export const Icons = () => <Grid names={icons} show={(name) => <Icon name={name} />} />;

/**
 * Does not use Grid, because the caption is a translated name and not the key. A sport without a
 * name shows its id.
 */
export function Sports() {
  const tr = useTr();
  return (
    <div className={styles.grid}>
      {sportsOptionsList.map(({ id, name, icon }) => (
        <figure key={id}>
          <GlyphIcon {...icon} />
          <figcaption>{name ? tr(name) : id}</figcaption>
        </figure>
      ))}
    </div>
  );
}

/**
 * The type catches a wrong name but not one left out: a new picture has to be added by hand.
 */
const pictures: PictureName[] = ['no_results', 'ticket', 'clock_rewind', 'maintenance', 'no_internet'];

export const Pictures = () => <Grid names={pictures} show={(name) => <Picture name={name} />} />;

export const Flags = () => (
  <Grid names={[...regionsWithFlag, 'world']} show={(region) => <Flag region={region} />} />
);
