import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { useTr } from '@/components/use_tr';

interface SportErrorProps {
  onRetry: () => void;
  /** One of several things on the page: without a picture. */
  isBlock?: boolean;
  title?: string;
}

/** In place of games that didn't come. */
export function SportError({ onRetry, isBlock = false, title }: SportErrorProps) {
  const tr = useTr();
  const text = title ?? tr('SPORT.ERROR');
  if (!isBlock) return <ErrorPageStateDisplay title={text} onRetry={onRetry} />;
  return (
    <div role="alert">
      <EmptySection title={text}>
        <NorvoButton text={tr('COMMON.RETRY')} style="secondary" onTap={onRetry} />
      </EmptySection>
    </div>
  );
}
