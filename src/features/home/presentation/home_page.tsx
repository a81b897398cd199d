/*
 * Puts the home page together: the app bar, the blocks that the provider has loaded, the footer
 * and the chat button. The provider's status steers what is seen, with a skeleton while loading
 * and a message with a retry on failure. Parts that the first view can do without are split off
 * and fetched when they are drawn.
 */
import { UserProvider } from '@/account/user_provider';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { lazyView } from '@/components/common/lazy_view';
import { WhenNear } from '@/components/common/when_near';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { late } from '@/core/first_price';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { PageBuilderWidget } from '@/navigation/blocks/page_builder_widget';
import { Page } from '@/navigation/page/page';
import { firstBlocks } from '../first_blocks';
import { HomeSettings } from '../settings';
import { HomePageBuilderProvider } from '../shared/home_page_provider';
import { HomeSkeleton } from './home_skeleton';

const VerificationCountdownBanner = lazyView(
  async () => (await import('./verification_countdown_banner')).VerificationCountdownBanner,
);
/**
 * Wrapped in `late` as well, so that the chat doesn't compete with the code that brings the first
 * prices.
 */
const LiveChatButton = lazyView(
  late(async () => (await import('@/features/chat/shared/live_chat_button')).LiveChatButton),
);
const HomeFooter = lazyView(async () => (await import('../footer/home_footer')).HomeFooter);

export function HomePage() {
  const tr = useTr();
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  // The instance itself is needed to call `load()` again from the retry button.
  const provider = useProviderItself(HomePageBuilderProvider);
  // The footer waits until the blocks are known: before that, it would stand where they will be.
  const isKnown = useProvider(HomePageBuilderProvider, ({ status }) => status !== 'loading');
  // The verification banner takes a login and the partner's flag. The title of the failure depends
  // on whether the browser reports a connection. A failed load also counts as known, so the footer
  // stands below the error too.
  return (
    <Page appBar={<PrimaryAppBar />} floating={<FloatingCoupon />}>
      <PageBuilderWidget
        provider={provider}
        first={firstBlocks}
        top={isLoggedIn && HomeSettings.isVerificationCountdownEnabled && <VerificationCountdownBanner />}
        skeleton={<HomeSkeleton />}
        failed={
          <ErrorPageStateDisplay
            title={tr(navigator.onLine ? 'HOME.BUSY' : 'DEFUALT_ERRORS.TITLE')}
            onRetry={() => provider.load()}
          />
        }
      />
      {isKnown && (
        <WhenNear height={420}>
          <HomeFooter />
        </WhenNear>
      )}
      {CMSConfig.isLiveChatEnabled && CMSConfig.showRegularLiveChatButton && <LiveChatButton />}
    </Page>
  );
}
