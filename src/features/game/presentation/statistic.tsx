import { Frame } from '@/components/frame/frame';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { LanguageSystem } from '@/core/language/language_system';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openFromFrame } from '@/navigation/links/open_from_frame';
import { Page } from '@/navigation/page/page';

/** The statistics lie beside the partner's own site, or beside the client where the partner has named none. */
const siteAddress = (): string =>
  CMSConfig.partnerHost
    ? `https://statistics.${CMSConfig.partnerHost}`
    : `${location.protocol}//statistics.${location.host}`;

/** The partner's statistics site, on its first page or on that of one game. */
export function Statistic({ id }: { id?: number }) {
  const title = useTr()('STATISTIC.TITLE');
  const language = LanguageSystem.getLangCode('short');
  const page = id ? `/external/page/redirect/${id}` : '';
  return (
    <Page isFilled appBar={<MainAppBar title={title} showBalance />}>
      <Frame title={title} url={`${siteAddress()}/#/${language}${page}`} onMessage={openFromFrame} />
    </Page>
  );
}
