/*
 * Draws the bet builder icon beside one translated line of explanation; it takes no props and
 * keeps no state.
 */
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import styles from './bet_builder_info_banner.module.css';

export const BetBuilderInfoBanner = () => (
  <div className={styles.banner}>
    <Icon name="betBuilder" />
    <Text style="bodyR12_16">{useTr()('GAME_VIEW.BET_BUILDER_FILTER_INFO')}</Text>
  </div>
);
