import { NorvoButton } from '../buttons/norvo_button';
import { useTr } from '../use_tr';
import { EmptySection } from './empty_section';

interface ErrorPageStateDisplayProps {
  /** Translated, as is the description. */
  title: string;
  description?: string;
  onRetry?: () => unknown;
}

/** Says that a page could not be loaded, and offers to try again. */
export function ErrorPageStateDisplay({ title, description, onRetry }: ErrorPageStateDisplayProps) {
  const tr = useTr();
  return (
    <EmptySection role="alert" title={title} description={description} picture="maintenance">
      {onRetry && <NorvoButton text={tr('COMMON.RETRY')} style="secondary" onTap={onRetry} />}
    </EmptySection>
  );
}
