/*
 * Shows ready-made multiples in two small forms: the first one alone, or a carousel of several.
 * Both exported components put a PredefinedMultiplesProvider around an inner view, which reads it
 * through selectors. The list only says which multiples are open; each card then looks up its bet
 * by id. Prices, loading and hiding are thus decided in the provider, not here.
 */
import type { ReactNode } from 'react';
import { CustomCarouselSlider } from '@/components/carousel/custom_carousel_slider';
import { EmptySection } from '@/components/common/empty_section';
import { Icon } from '@/components/icons/icon';
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '@/navigation/main_navigator';
import { ExpressOfTheDayCard } from '../express/express_of_the_day_card';
import { AddExpressButton } from './add_express_button';
import { MultipleSkeleton } from './multiple_skeleton';
import { PredefinedBetItemWidget } from './predefined_bet_item';
import { PredefinedMultiplesProvider } from './predefined_multiples_provider';

/**
 * The views call useProvider, so the provider has to stand above them: that is why each preview is
 * an outer and an inner component.
 */
const withMultiples = (view: ReactNode) => <Provide type={PredefinedMultiplesProvider}>{view}</Provide>;

/** The first of the ready-made multiples; nothing where there is none. */
export const PrematchMultipleOfTheDay = () => withMultiples(<First />);

function First() {
  // The list holds models only, so the bet that belongs to the first is looked up by its id.
  const own = useProvider(PredefinedMultiplesProvider, (all) => {
    const [first] = all.predefinedMultiples;
    return first ? all.getPredefinedMultipleById(first.betId) : null;
  });
  const isLoading = useProvider(PredefinedMultiplesProvider, (all) => all.isLoading);
  // When loading is over and nothing is open, this gives false, which React renders as nothing.
  if (!own) return isLoading && <MultipleSkeleton />;
  return (
    <PredefinedBetItemWidget own={own}>
      <AddExpressButton model={own.model} />
    </PredefinedBetItemWidget>
  );
}

interface ExpressOfTheDayCardsProps {
  limit: number;
  title?: string;
  showHeader?: boolean;
}

export const ExpressOfTheDayCards = (props: ExpressOfTheDayCardsProps) => withMultiples(<Cards {...props} />);

const HEIGHT = 325;

function Cards({ limit, title, showHeader = true }: ExpressOfTheDayCardsProps) {
  const tr = useTr();
  // The list stays the same object while only prices move.
  const multiples = useProvider(PredefinedMultiplesProvider, (own) => own.predefinedMultiples);
  const isLoading = useProvider(PredefinedMultiplesProvider, (own) => own.isLoading);
  // While loading, the carousel is shown even without cards.
  if (!multiples.length && !isLoading) {
    // Without a header the cards stand under a tab that was chosen: with nothing below, it would look broken.
    return !showHeader && <EmptySection title={tr('TOP.MULTIPLE_OF_THE_DAY.NO_DATA')} />;
  }
  return (
    <CustomCarouselSlider
      isLoading={isLoading}
      title={title || tr('TOP.MULTIPLE_OF_THE_DAY_TITLE')}
      isHeaderHidden={!showHeader}
      icon={<Icon name="multiple" size={20} />}
      height={HEIGHT}
      items={multiples.slice(0, limit).map(({ betId }) => <Card key={betId} betId={betId} />)}
      onViewAll={() => MainNavigator.push('PredefinedMultiplesPage', {})}
    />
  );
}

/**
 * Gives null when the provider has let go of the multiple.
 */
function Card({ betId }: { betId: string }) {
  const own = useProvider(PredefinedMultiplesProvider, (all) => all.getPredefinedMultipleById(betId));
  if (!own) return null;
  return (
    <ExpressOfTheDayCard isShort own={own}>
      <AddExpressButton model={own.model} />
    </ExpressOfTheDayCard>
  );
}
