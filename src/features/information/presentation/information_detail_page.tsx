import { useEffect, useState } from 'react';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { ForeignHtml } from '@/components/common/foreign_html';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { CMSSlugs, createCMSPage } from '@/core/cms/cms_page';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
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
  const [page] = useState(() => createCMSPage(slug ?? pageId));
  useEffect(() => {
    void page.load();
    return () => page.dispose();
  }, [page]);
  const status = useNotifier(page, (own) => own.status);
  const data = useNotifier(page, (own) => own.data);
  return (
    <Page appBar={<MainAppBar title={slug ? tr(TITLES[slug]) : title} />}>
      {status === 'error' ? (
        <ErrorPageStateDisplay title={tr('INFORMATION.LOADING_ERROR')} onRetry={() => page.load()} />
      ) : data ? (
        <ForeignHtml html={data.content} className={styles.text} />
      ) : (
        <SkeletonArea className={styles.text}>
          {[90, 100, 95, 60, 100, 85, 100, 40].map((width, line) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: lines that never move
            <SkeletonBlock key={line} width={`${width}%`} height={14} />
          ))}
        </SkeletonArea>
      )}
    </Page>
  );
}
