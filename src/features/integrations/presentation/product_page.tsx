import { PlayerFrame } from '@/components/frame/player_frame';
import { ForVerified } from '@/features/casino/shared/for_verified';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { ForeignPage } from '@/navigation/page/foreign_page';
import type { CmsIntegrationModel } from '../domain/cms_integration_model';

export interface ProductPageProps {
  title: string;
  /** An address that is the same for everybody, or what makes one for each player. */
  product: string | CmsIntegrationModel;
}

/** A product of the partner that stands on another site: a wheel, achievements, a game. */
export function ProductPage({ title, product }: ProductPageProps) {
  const integration = typeof product === 'string' ? null : product;
  const frame = (
    <PlayerFrame
      title={title}
      address={() => (typeof product === 'string' ? product : (product.getUri() ?? ''))}
      isPersonal={integration?.isPersonal}
      onMessage={openFromFrame}
    />
  );
  return (
    <ForeignPage appBar={<MainAppBar title={title} showBalance appBarBalanceType="casino" />}>
      {integration?.canBePlayed ? <ForVerified>{frame}</ForVerified> : frame}
    </ForeignPage>
  );
}
