import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon, type IconName } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '../main_navigator';
import { useRoute } from '../route_context';
import styles from './main_app_bar.module.css';

interface BackButtonProps {
  icon?: IconName;
}

/** An arrow, or a cross on a page that has risen from below. A main tab has nothing to go back to. */
export function BackButton({ icon }: BackButtonProps) {
  const tr = useTr();
  const route = useRoute();
  if (!route) return null;
  const isFullscreen = route.kind === 'fullscreen';
  return (
    <BlinkWell
      isSmall
      className={styles.button}
      label={tr(isFullscreen ? 'NAVIGATION.CLOSE' : 'NAVIGATION.BACK')}
      onTap={() => MainNavigator.maybePop()}
      // The page that the arrow leads to can have a cross there: a quick second tap closes that page, too.
      data-tap="leave"
      data-testid={isFullscreen ? 'MainAppBar_cancel_v2' : 'MainAppBar_iconBack'}
    >
      <Icon name={icon ?? (isFullscreen ? 'close' : 'back')} />
    </BlinkWell>
  );
}
