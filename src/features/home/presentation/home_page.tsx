import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { WhenNear } from '@/components/common/when_near';
import { lazyModule } from '@/components/icons/lazy_module';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { Page } from '@/navigation/page/page';
import { HomePageBuilderProvider } from '../shared/page_builder_provider';
import { PageBuilderWidget } from '../shared/page_builder_widget';
import { HomeSkeleton } from './home_skeleton';
import { VerificationCountdownBanner } from './verification_countdown_banner';

const useFooter = lazyModule(() => import('../footer/home_footer'));

function Footer() {
  const footer = useFooter();
  return footer && <footer.HomeFooter />;
}

export function HomePage() {
  const tr = useTr();
  const provider = useProvider(HomePageBuilderProvider, (home) => home);
  // What follows the page would else stand where it will be.
  const isKnown = useProvider(HomePageBuilderProvider, ({ status }) => status !== 'loading');
  return (
    <Page appBar={<PrimaryAppBar />} floating={<FloatingCoupon />}>
      <VerificationCountdownBanner />
      <PageBuilderWidget
        provider={provider}
        skeleton={<HomeSkeleton />}
        failed={<ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} onRetry={() => provider.load()} />}
      />
      {isKnown && (
        <WhenNear height={420}>
          <Footer />
        </WhenNear>
      )}
    </Page>
  );
}
