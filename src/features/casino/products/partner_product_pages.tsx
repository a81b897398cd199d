import { useMemo } from 'react';
import { UserProvider } from '@/account/user_provider';
import { Frame } from '@/components/frame/frame';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import { openFromProduct } from './open_from_product';
import { PRODUCTS, type ProductName, productAddress } from './product_address';

interface PartnerProductProps {
  product: ProductName;
  /** The partner's own word for it. */
  title?: string;
}

function PartnerProduct({ product, title }: PartnerProductProps) {
  const tr = useTr();
  const name = title || tr(PRODUCTS[product].title);
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the address says who plays
  const url = useMemo(() => productAddress(product), [product, isLoggedIn]);
  return (
    <Page isFilled appBar={<MainAppBar title={name} showBalance />}>
      <Frame key={url} title={name} url={url} onMessage={openFromProduct} />
    </Page>
  );
}

type Titled = Pick<PartnerProductProps, 'title'>;

export const CryptoTessalyPage = (args: Titled) => <PartnerProduct product="cryptoTessaly" {...args} />;
export const TessalyGamePage = (args: Titled) => <PartnerProduct product="tessalyGame" {...args} />;
export const KerrowPage = (args: Titled) => <PartnerProduct product="kerrow" {...args} />;
export const PallixPage = (args: Titled) => <PartnerProduct product="pallix" {...args} />;
export const OmbrelPage = (args: Titled) => <PartnerProduct product="ombrel" {...args} />;
export const SpindraTessalyPage = (args: Titled) => <PartnerProduct product="spindraTessaly" {...args} />;
export const SpindraPage = (args: Titled) => <PartnerProduct product="spindra" {...args} />;
