/*
 * Builds the slots tab from the partner's landing blocks and a games browser, which is handed the
 * lobby widget to render and a button for a random game. The landing provider is registered at
 * module load, before the component can ask for it. The browser is tied to the value
 * `casinoTabBarIndex`, the same one `openSlots` sets before it changes to this tab, and that is
 * how a link puts a category in front.
 */
import { useProviderItself } from '@/components/use_provider';
import { Config } from '@/core/config/config';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { PageBuilderProvider } from '@/navigation/blocks/page_builder_provider';
import { PageBuilderWidget } from '@/navigation/blocks/page_builder_widget';
import { Page } from '@/navigation/page/page';
import { GamesBrowser } from '../browser/games_browser';
import { PlayRandomCasinoGameButton } from '../random/play_random_casino_game_button';
import { CasinoGameTypesEnum } from '../shared/game_model';
import { CasinoSlotsLobbyWidget } from './casino_slots_lobby_widget';

/**
 * A class of its own keeps these blocks apart from those of the live casino, which registers
 * another subclass with another block name.
 */
class SlotsCasinoBuilderProvider extends PageBuilderProvider {}

locator.register(
  SlotsCasinoBuilderProvider,
  () => new SlotsCasinoBuilderProvider(OrbelSocket, 'casinoLandingPage'),
  'client',
);

/** The main tab of the casino: what the partner puts on top, and all slots. */
export function CasinoPage() {
  // Stands before the check of `isCasinoEnabled` because hooks must run in the same order on each
  // render. Without a casino the page keeps its app bar and coupon, with nothing between them.
  const landing = useProviderItself(SlotsCasinoBuilderProvider);
  return (
    <Page appBar={<PrimaryAppBar appBarBalanceType="casino" />} floating={<FloatingCoupon />}>
      {Config.isCasinoEnabled && (
        <>
          <PageBuilderWidget provider={landing} />
          <GamesBrowser
            view={CasinoGameTypesEnum.slotsCasino}
            navigationType="casinoTabBarIndex"
            origin="CASINO_SLOTS_GAMES_WIDGET"
            Lobby={CasinoSlotsLobbyWidget}
          >
            <PlayRandomCasinoGameButton />
          </GamesBrowser>
        </>
      )}
    </Page>
  );
}
