import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { FloatingCoupon } from '@/features/coupon/shared/coupon_provider_widget';
import { PrimaryAppBar } from '@/navigation/app_bar/primary_app_bar';
import { Page } from '@/navigation/page/page';
import { HomePageBuilderProvider } from '../shared/page_builder_provider';
import { PageBuilderWidget } from '../shared/page_builder_widget';

export function HomePage() {
  const tr = useTr();
  const provider = useProvider(HomePageBuilderProvider, (home) => home);
  return (
    <Page appBar={<PrimaryAppBar />} floating={<FloatingCoupon />}>
      <PageBuilderWidget
        provider={provider}
        failed={<ErrorPageStateDisplay title={tr('DEFUALT_ERRORS.TITLE')} onRetry={() => provider.load()} />}
      />
    </Page>
  );
}
