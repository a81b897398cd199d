/*
 * Shows one document of the partner's, found by its slug or, without one, by its page number. The
 * page creates a single `KeptContent`, and the bar and the body both read from it: the bar takes
 * the title, the body the text and the state of the load. Links inside the text are handed to
 * `openAddress`.
 */
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { ForeignHtml } from '@/components/common/foreign_html';
import { Kept } from '@/components/common/kept';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Provide, useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { type CMSPageModel, CMSSlugs, createCMSPage } from '@/core/cms/cms_page';
import { KeptContent } from '@/core/cms/kept_content';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openAddress } from '@/navigation/links/open_address';
import { Page } from '@/navigation/page/page';
import type { InformationProps } from '../pages';
import styles from './information_detail_page.module.css';

/**
 * Keys of translations, not titles. A slug listed here outranks both a title passed in and the
 * document's own.
 */
const TITLES = new Map<string | undefined, string>([
  [CMSSlugs.privacyPolicy, 'CMS.SLUG_TITLES.PRIVACY_POLICY'],
  [CMSSlugs.amlPolicy, 'CMS.SLUG_TITLES.AML_POLICY'],
  [CMSSlugs.termsAndConditions, 'CMS.SLUG_TITLES.TERMS_AND_CONDITIONS'],
]);

/** Terms, privacy and other pages of text that the partner writes. */
export const InformationDetailPage = ({ slug, pageId = 0, title }: InformationProps) => (
  <Provide type={KeptContent<CMSPageModel>} create={() => createCMSPage(slug ?? pageId)}>
    <Page appBar={<Bar slug={slug} title={title} />}>
      <Content />
    </Page>
  </Provide>
);

/** Takes the title of the document where there is no other: links often name a page by its number alone. */
function Bar({ slug, title }: InformationProps) {
  const own = useProvider(KeptContent<CMSPageModel>, ({ data }) => data?.title);
  // `||` and not `??` after the passed title, because links pass an empty one: a page 12 with the
  // title "" gets the document's title. Until the document has come, the bar stays empty.
  return <MainAppBar title={useTr()(TITLES.get(slug) ?? (title || own || ''))} />;
}

/**
 * Tells three bad ends apart: a page that doesn't exist, a load that failed, and a document that
 * came without text. The last isn't an error to `Kept`, so it gets its own display, whose retry
 * loads the same `KeptContent` again.
 */
function Content() {
  const tr = useTr();
  const page = useProviderItself(KeptContent<CMSPageModel>);
  // The error title is read by a hook inside the markup, so no early return may be put before this
  // point.
  return (
    <Kept
      answer={page}
      errorTitle={useProvider(KeptContent<CMSPageModel>, ({ isMissing }) =>
        isMissing ? 'NAVIGATION.NO_SUCH_PAGE' : 'INFORMATION.LOADING_ERROR',
      )}
      skeleton={
        <SkeletonArea className={styles.lines}>
          {[90, 100, 95, 60, 100, 85, 100, 40].map((width, line) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: lines that never move
            <SkeletonBlock key={line} width={`${width}%`} height={14} />
          ))}
        </SkeletonArea>
      }
    >
      {({ content }) =>
        content ? (
          <ForeignHtml isPlain html={content} className={styles.text} onLink={openAddress} />
        ) : (
          <ErrorPageStateDisplay title={tr('INFORMATION.EMPTY')} onRetry={() => page.load()} />
        )
      }
    </Kept>
  );
}
