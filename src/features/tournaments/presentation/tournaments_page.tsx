/*
 * Shows the tournaments of one product at a time, with a segmented control when more than one
 * product is offered. The offered products are filtered out of a fixed list, and the chosen index
 * refers to that filtered list, whose entry also names the provider type for TournamentsWidget.
 */
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { Config } from '@/core/config/config';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { AppBarBottomSegmentedControl } from '@/navigation/bars/app_bar_bottom_segmented_control';
import { Page } from '@/navigation/page/page';
import { ProductTypeId, productOf } from '../domain/tournament_model';
import { CasinoTournamentsProvider, SportTournamentsProvider } from '../domain/tournaments_provider';
import { TournamentsWidget } from './tournaments_widget';

/**
 * The order here is the order of the segments.
 */
const PRODUCTS = [
  {
    product: ProductTypeId.sport,
    title: 'TOURNAMENTS_PAGE.SPORT_BUTTON_TITLE',
    type: SportTournamentsProvider,
  },
  {
    product: ProductTypeId.casino,
    title: 'TOURNAMENTS_PAGE.CASINO_BUTTON_TITLE',
    type: CasinoTournamentsProvider,
  },
];

interface TournamentsPageProps {
  /** The product whose tournaments are shown first. */
  product?: ProductTypeId;
}

/** The tournaments of one product, and those of the other behind a segment. */
export function TournamentsPage({ product }: TournamentsPageProps) {
  const tr = useTr();
  const offered = PRODUCTS.filter((one) => Config.hasProduct(productOf(one.product)));
  // Gives -1 when no product was asked for or the one asked for isn't offered; `Math.max` then
  // starts with the first segment.
  const wanted = offered.findIndex((one) => one.product === product);
  const [chosen, setIndex] = useReloaded('tournaments.product', Math.max(0, wanted));
  // A product may have been switched off since.
  const index = Math.min(chosen, offered.length - 1);
  // A kept index of 1 with one product left becomes 0. With none left the index is -1, `shown` is
  // undefined and the page stays without a list. The key below makes a change of product mount a
  // new widget instead of reusing the old one.
  const shown = offered[index];
  return (
    <Page appBar={<MainAppBar showBalance title={tr('TOURNAMENTS_PAGE.TITLE')} />}>
      {offered.length > 1 && (
        <AppBarBottomSegmentedControl
          titles={offered.map(({ title }) => tr(title))}
          selectedIndex={index}
          onChanged={(segment) => setIndex(segment.index ?? 0)}
        />
      )}
      {shown && <TournamentsWidget key={shown.product} type={shown.type} />}
    </Page>
  );
}
