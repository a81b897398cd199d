/*
 * Shows the partner's products in a frame below the casino's app bar. A page names its product,
 * `PartnerProduct` turns that name into a title, an address and the question of stakes, and
 * `ProductFrame` puts the three together; the prize wheel goes to `ProductFrame` directly.
 * Products at which something is staked pass through `ForVerified`, and some are wrapped in
 * `PlayersPage` as well. What a framed product sends back ends in `openFromProduct`.
 */
import type { ReactNode } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { PlayerFrame } from '@/components/frame/player_frame';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { PlayersPage } from '@/features/login/shared/login_first';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { ForeignPage } from '@/navigation/page/foreign_page';
import { ForVerified } from '../shared/for_verified';
import { openFromProduct } from './open_from_product';
import { isProductPlayed, PRODUCTS, type ProductName, productAddress, wheelAddress } from './product_address';

interface ProductFrameProps {
  name: string;
  /** Made anew each time, since the address says who plays. */
  address: () => string;
  /** For money, or for prizes. */
  isPlayed?: boolean;
  actions?: ReactNode;
}

/**
 * The address is handed on as a function and not called here. `ForVerified` encloses the frame
 * alone, so title, balance and actions stay in place whatever it shows.
 */
function ProductFrame({ name, address, isPlayed, actions }: ProductFrameProps) {
  const frame = <PlayerFrame title={name} address={address} onMessage={openFromProduct} />;
  return (
    <ForeignPage
      appBar={<MainAppBar title={name} showBalance appBarBalanceType="casino" actions={actions} />}
    >
      {isPlayed ? <ForVerified>{frame}</ForVerified> : frame}
    </ForeignPage>
  );
}

interface PartnerProductProps extends Pick<ProductFrameProps, 'actions'> {
  product: ProductName;
  /** The partner's own word for it. */
  title?: string;
}

/**
 * An empty `title` falls back to the translated one just as a missing one does. Whether the
 * product is played follows from its place: "spindra" lies at the wheel and counts as played,
 * "kerrow" lies at the missions and doesn't.
 */
function PartnerProduct({ product, title, ...frame }: PartnerProductProps) {
  const tr = useTr();
  const name = title || tr(PRODUCTS[product].title);
  const page = { name, address: () => productAddress(product), isPlayed: isProductPlayed(product) };
  return <ProductFrame {...page} {...frame} />;
}

/**
 * A product for players alone: a guest would have chosen colour and stake before the page says that nobody is logged
 * in.
 */
function PlayersProduct({ product, title }: PartnerProductProps) {
  const tr = useTr();
  // The title follows the same rule as in `PartnerProduct`, so that this bar and the one inside
  // `ProductFrame` read alike.
  return (
    <PlayersPage isFilled appBar={<MainAppBar title={title || tr(PRODUCTS[product].title)} showBalance />}>
      <PartnerProduct product={product} title={title} />
    </PlayersPage>
  );
}

type Titled = Pick<PartnerProductProps, 'title'>;

/**
 * Neither this page nor the next stands behind `PlayersPage`. The address of "cryptoTessaly"
 * carries no token, and "tessalyGame" has a word of its own to send for a guest.
 */
export const CryptoTessalyPage = (args: Titled) => <PartnerProduct product="cryptoTessaly" {...args} />;
export const TessalyGamePage = (args: Titled) => <PartnerProduct product="tessalyGame" {...args} />;
export const KerrowPage = (args: Titled) => <PlayersProduct product="kerrow" {...args} />;
export const PallixPage = (args: Titled) => <PlayersProduct product="pallix" {...args} />;
export const OmbrelPage = (args: Titled) => <PlayersProduct product="ombrel" {...args} />;
export const SpindraTessalyPage = (args: Titled) => <PlayersProduct product="spindraTessaly" {...args} />;
export const SpindraPage = (args: Titled) => <PlayersProduct product="spindra" {...args} />;
export const DoduzeVizadWorldCupPage = (args: Titled) => <PlayersProduct product="worldCup" {...args} />;

/** One of the wheels that players earn by their level. */
export const PrizeWheelPage = ({ title, sourceId }: { title: string; sourceId: number }) => (
  <ProductFrame isPlayed name={title} address={() => wheelAddress(sourceId)} />
);

/** What the player has achieved, as the partner keeps it. */
export function AchievementsPage() {
  const tr = useTr();
  const info = (
    <BlinkWell
      isSmall
      style={{ display: 'grid', paddingInlineStart: 6 }}
      label={tr('ACHIEVEMENTS.ACHIEVEMENTS_INFO_SCREEN.ICON_TITLE')}
      onTap={() => MainNavigator.push('AchievementsInfoPage')}
    >
      <Icon name="info" />
    </BlinkWell>
  );
  // Achievements don't lie at a played place, so the frame is shown without `ForVerified`.
  return <PartnerProduct product="achievements" actions={info} />;
}
