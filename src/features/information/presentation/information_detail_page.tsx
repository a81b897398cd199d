import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { ForeignHtml } from '@/components/common/foreign_html';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { type CMSPageModel, CMSSlugs, createCMSPage } from '@/core/cms/cms_page';
import { KeptContent } from '@/core/cms/kept_content';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import type { InformationProps } from '../pages';
import styles from './information_detail_page.module.css';

const TITLES: Record<CMSSlugs, string> = {
  [CMSSlugs.privacyPolicy]: 'CMS.SLUG_TITLES.PRIVACY_POLICY',
  [CMSSlugs.amlPolicy]: 'CMS.SLUG_TITLES.AML_POLICY',
  [CMSSlugs.termsAndConditions]: 'CMS.SLUG_TITLES.TERMS_AND_CONDITIONS',
};

/** Terms, privacy and other pages of text that the partner writes. */
export function InformationDetailPage({ slug, pageId = 0, title }: InformationProps) {
  const tr = useTr();
  const load = () => {
    const page = createCMSPage(slug ?? pageId);
    void page.load();
    return page;
  };
  return (
    <Page appBar={<MainAppBar title={slug ? tr(TITLES[slug]) : title} />}>
      <Provide type={KeptContent<CMSPageModel>} create={load}>
        <Content />
      </Provide>
    </Page>
  );
}

/** Partners write it into their texts for "ask our support". */
function followChatLink(address: string): boolean {
  const isChat = address.includes('?action=openLiveChat');
  if (isChat) void MainNavigator.push('ChatPage');
  return isChat;
}

function Content() {
  const tr = useTr();
  const page = useProvider(KeptContent<CMSPageModel>);
  if (page.status === 'error')
    return <ErrorPageStateDisplay title={tr('INFORMATION.LOADING_ERROR')} onRetry={() => page.load()} />;
  if (page.data)
    return <ForeignHtml html={page.data.content} className={styles.text} onLink={followChatLink} />;
  return (
    <SkeletonArea className={styles.text}>
      {[90, 100, 95, 60, 100, 85, 100, 40].map((width, line) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: lines that never move
        <SkeletonBlock key={line} width={`${width}%`} height={14} />
      ))}
    </SkeletonArea>
  );
}
