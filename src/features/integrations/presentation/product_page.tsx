import { PlayerFrame } from '@/components/frame/player_frame';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { ForeignPage } from '@/navigation/page/foreign_page';
import type { CmsIntegrationModel } from '../domain/cms_integration_model';

export interface ProductPageProps {
  title: string;
  /** An address that is the same for everybody, or what makes one for each player. */
  product: string | CmsIntegrationModel;
}

/** A product of the partner that stands elsewhere: a wheel, achievements, a game. */
export const ProductPage = ({ title, product }: ProductPageProps) => (
  <ForeignPage appBar={<MainAppBar title={title} showBalance appBarBalanceType="casino" />}>
    <PlayerFrame
      title={title}
      address={() => (typeof product === 'string' ? product : (product.getUri() ?? ''))}
      isPersonal={typeof product !== 'string' && product.isPersonal}
      onMessage={openFromFrame}
    />
  </ForeignPage>
);
