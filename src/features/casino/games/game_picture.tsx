import { NetworkImage } from '@/components/common/network_image';
import { DataSaverImagePlaceholder, isDataSaverOn } from '@/components/data_saver/data_saver';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { UrlValidator } from '@/values/url_validator';
import type { CasinoGameModel } from '../shared/game_model';
import styles from './game_picture.module.css';

/**
 * Fills the box around it, which must be positioned. Where the picture can't be had, or is long in coming, the game's name
 * stands there.
 */
export function GamePicture({ game: { icon, name } }: { game: Pick<CasinoGameModel, 'icon' | 'name'> }) {
  if (isDataSaverOn()) return <DataSaverImagePlaceholder drawing="slots" title={name} size={64} />;
  const named = (isWaiting: boolean) => (
    <span className={styles.named} data-waiting={isWaiting} aria-hidden="true">
      <Icon name="casino" size={28} />
      <Text style="bodyM12_16" maxLines={2} dir="auto">
        {name}
      </Text>
    </span>
  );
  if (!UrlValidator.isUrlValid(icon)) return named(false);
  return <NetworkImage src={icon} waiting={named(true)} fallback={named(false)} />;
}
