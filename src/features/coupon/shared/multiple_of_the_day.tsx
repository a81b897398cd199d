import { WhenNear } from '@/components/common/when_near';
import { lazyModule } from '@/components/icons/lazy_module';
import { SlipSettings } from '../settings';
import { MultipleOfTheDayButton } from './multiple_of_the_day_button';

const usePreviews = lazyModule(() => import('../multiples/previews'));

/** The height of most cards. */
const CARD_HEIGHT = 400;

/** The way to the multiples that the bookmaker puts together, and the first of them. Not every partner has any. */
export function MultipleOfTheDay() {
  if (!SlipSettings.hasMultipleOfTheDay) return null;
  return (
    <>
      <MultipleOfTheDayButton />
      <WhenNear height={CARD_HEIGHT}>
        <Preview />
      </WhenNear>
    </>
  );
}

function Preview() {
  const previews = usePreviews();
  return previews ? <previews.PrematchMultipleOfTheDay /> : <div style={{ height: CARD_HEIGHT }} />;
}

interface ExpressOfTheDayProps {
  limit: number;
  title?: string;
  showHeader?: boolean;
}

/** The multiples of the day as cards to swipe through. */
export function ExpressOfTheDay(props: ExpressOfTheDayProps) {
  const previews = usePreviews();
  return previews && <previews.ExpressOfTheDayCards {...props} />;
}
