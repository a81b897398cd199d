/*
 * Shows one of two short notices where a proposed bet would be: after a failure the title of an
 * error with a button that calls onRetry, otherwise a text for an empty list, without a button.
 */
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import styles from './betting_mate.module.css';

/** The assistant has nothing to say, or can't be reached. */
export function NoAdvice({ isFailed, onRetry }: { isFailed: boolean; onRetry: () => unknown }) {
  const tr = useTr();
  return (
    <div className={styles.slides}>
      <div className={styles.wait} role="status">
        <Text style="bodyM14">
          {tr(isFailed ? 'DEFUALT_ERRORS.TITLE' : 'SPORT.EMPTY_LIST_GAME.SUBTITLE_SHORT')}
        </Text>
        {isFailed && <NorvoButton style="secondary" text={tr('COMMON.RETRY')} onTap={onRetry} />}
      </div>
    </div>
  );
}
