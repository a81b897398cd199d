import { Frame } from '@/components/frame/frame';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { Page } from '@/navigation/page/page';

export interface ProductPageProps {
  title: string;
  url: string;
}

/** A product of the partner that stands elsewhere: a wheel, achievements, a game. */
export const ProductPage = ({ title, url }: ProductPageProps) => (
  <Page isFilled appBar={<MainAppBar title={title} showBalance />}>
    <Frame title={title} url={url} onMessage={openFromFrame} />
  </Page>
);
