import { Flag } from '@/components/flags/flag';
import { SportIcon } from '@/components/icons/glyph_icon';
import { Icon, type IconName } from '@/components/icons/icon';
import { moreIcons } from '@/components/icons/more_icons';
import { Picture, type PictureName } from '@/components/icons/pictures/picture';
import { shellIcons } from '@/components/icons/shell_icons';
import { Text } from '@/components/text/text';
import { textStyles } from '@/components/text/text_styles';
import { useProvider } from '@/components/use_provider';
import { sportsOptionsList } from '@/line/tables/sports';
import type { ColorRole } from '@/theme/custom_colors';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { colorOf } from '@/theme/theme_gen';
import styles from './look.kit.module.css';

export function Colours() {
  const roles = Object.keys(useProvider(ThemeChangerProvider).themeData.colors) as ColorRole[];
  return (
    <div className={styles.grid}>
      {roles.map((role) => (
        <figure key={role}>
          <div className={styles.color} style={{ background: colorOf(role) }} />
          <figcaption>{role}</figcaption>
        </figure>
      ))}
    </div>
  );
}

export const TextStyles = () =>
  textStyles.map((style) => (
    <Text key={style} as="p" style={style} maxLines={1}>
      {style} 1.85 Real Madrid
    </Text>
  ));

export const Icons = () => (
  <div className={styles.grid}>
    {Object.keys({ ...shellIcons, ...moreIcons }).map((name) => (
      <figure key={name}>
        <Icon name={name as IconName} />
        <figcaption>{name}</figcaption>
      </figure>
    ))}
  </div>
);

export const Sports = () => (
  <div className={styles.grid}>
    {sportsOptionsList.map(
      ({ alias }) =>
        alias && (
          <figure key={alias}>
            <SportIcon alias={alias} />
            <figcaption>{alias}</figcaption>
          </figure>
        ),
    )}
  </div>
);

const pictures: PictureName[] = ['no_results', 'ticket', 'clock_rewind', 'maintenance', 'no_internet'];

export const Pictures = () => (
  <div className={styles.grid}>
    {pictures.map((name) => (
      <figure key={name}>
        <Picture name={name} size={80} />
        <figcaption>{name}</figcaption>
      </figure>
    ))}
  </div>
);

export const Flags = () => (
  <div className={styles.grid}>
    {['England', 'Germany', 'Brazil', 'Japan', 'Chinese Taipei', 'World'].map((region) => (
      <figure key={region}>
        <Flag region={region} />
        <figcaption>{region}</figcaption>
      </figure>
    ))}
  </div>
);
