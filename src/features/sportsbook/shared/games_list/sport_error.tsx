import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { useTr } from '@/components/use_tr';

interface SportErrorProps {
  onRetry: () => void;
  /** One of several things on the page: without a picture. */
  isBlock?: boolean;
}

/** In place of games that didn't come. */
export function SportError({ onRetry, isBlock = false }: SportErrorProps) {
  const tr = useTr();
  if (!isBlock) return <ErrorPageStateDisplay title={tr('SPORT.ERROR')} onRetry={onRetry} />;
  return (
    <div role="alert">
      <EmptySection title={tr('SPORT.ERROR')}>
        <NorvoButton text={tr('COMMON.RETRY')} style="secondary" onTap={onRetry} />
      </EmptySection>
    </div>
  );
}
