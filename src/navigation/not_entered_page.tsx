import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';
import { BackButton } from './back_button';

/** In the place of a page that no feature has entered yet. */
export function NotEnteredPage() {
  const tr = useTr();
  return (
    <EmptySection
      title={tr('NAVIGATION.NOT_ENTERED.TITLE')}
      description={tr('NAVIGATION.NOT_ENTERED.SUB_TITLE')}
      picture="maintenance"
    >
      <BackButton />
    </EmptySection>
  );
}
