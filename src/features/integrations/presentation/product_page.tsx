import { useMemo } from 'react';
import { Spinner } from '@/components/common/spinner';
import { Frame } from '@/components/frame/frame';
import { useAccount } from '@/components/frame/use_account';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { ForeignPage } from '@/navigation/page/foreign_page';
import type { CmsIntegrationModel } from '../domain/cms_integration_model';
import styles from './product_page.module.css';

export interface ProductPageProps {
  title: string;
  /** A finished address, or what has another one for each player. */
  product: string | CmsIntegrationModel;
}

/** A product of the partner that stands elsewhere: a wheel, achievements, a game. */
export function ProductPage({ title, product }: ProductPageProps) {
  const account = useAccount();
  const isOwn = typeof product !== 'string' && product.isPersonal;
  const player = isOwn ? account : '';
  // biome-ignore lint/correctness/useExhaustiveDependencies: another player has another address
  const url = useMemo(() => (typeof product === 'string' ? product : product.getUri()), [product, player]);
  return (
    <ForeignPage appBar={<MainAppBar title={title} showBalance />}>
      {player === null ? (
        <Spinner size={40} className={styles.wait} />
      ) : (
        <Frame key={player} title={title} url={url ?? ''} onMessage={openFromFrame} />
      )}
    </ForeignPage>
  );
}
