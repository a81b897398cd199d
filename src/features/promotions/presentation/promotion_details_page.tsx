/*
 * Shows one promotion, or leads the player away when it can't be theirs. SinglePromotion supplies
 * the promotion with its load state, useViewer says who is looking, and Details derives from both
 * whether to show content, offer a login or report the promotion as expired. Two effects act on
 * the last two cases, and both ask again after their wait whether the page is still in front.
 * Links in the text go through findWay before openAddress.
 */
import { useCallback, useEffect, useRef } from 'react';
import { UserProvider } from '@/account/user_provider';
import { DividerWidget } from '@/components/common/divider_widget';
import { ErrorPageStateDisplay } from '@/components/common/error_page_state_display';
import { ForeignHtml } from '@/components/common/foreign_html';
import { Text } from '@/components/text/text';
import { Provide, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { isVisibleForUser } from '@/core/cms/audience';
import { locator } from '@/core/locator';
import { featureUnloginBlocked } from '@/features/login/shared/feature_unlogin_blocked';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { useIsInFront } from '@/navigation/route_state';
import type { CmsPromotionModel } from '../data/promotions';
import { SinglePromotion } from '../domain/cms_promotion_provider';
import { findWay } from '../domain/find_way';
import { openList } from '../domain/open_list';
import { PromotionSettings } from '../settings';
import { OptInButton } from './opt_in_button';
import styles from './promotions.module.css';
import { PromotionPicture, PromotionsSkeleton } from './promotions_list';
import { useViewer } from './use_viewer';

export const PromotionDetailsPage = ({ id }: { id: number }) => (
  <Provide type={SinglePromotion} create={useCallback(() => new SinglePromotion(id), [id])}>
    <Details />
  </Provide>
);

function Details() {
  const tr = useTr();
  const provider = useProvider(SinglePromotion);
  const { promotion: found, status, isGone } = provider;
  const viewer = useViewer();
  // Whether the promotion is for this player is judged when it opens: once they log in or pay in for it, they may
  // not belong to its audience any more.
  const shown = useRef<CmsPromotionModel>(null);
  // Written while rendering, so the same pass can already use it. It is overwritten only by a
  // promotion that passes the check: when a guest logs in and the check turns false, the earlier
  // one stays on screen.
  if (found && viewer && isVisibleForUser(found, viewer)) shown.current = found;
  const promotion = shown.current;
  // While either the promotion or the viewer is null nothing is judged, and the skeleton stays
  // instead of a hasty alert.
  const isHidden = !promotion && found !== null && viewer !== null;
  // The promotion may well be meant for the player whom a letter has brought here.
  const needsLogin = isHidden && viewer.id === '' && found.showTo !== 'guest';
  // Once a promotion has been shown this stays false: if it ends later, only the opt-in button
  // gives way to a notice.
  const isLost = !promotion && (isGone || (isHidden && !needsLogin));
  const close = useClose();
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!needsLogin) return;
    const offerLogin = async () => {
      await featureUnloginBlocked(() => {});
      // The login state is read from the locator because this closure still holds the values from
      // before the wait. A player who has logged in keeps the page, which then judges the
      // promotion anew.
      if (!locator.get(UserProvider).isLoggedIn && isInFront()) close();
    };
    void offerLogin();
  }, [needsLogin, close, isInFront]);
  useEffect(() => {
    if (!isLost) return;
    const leave = async () => {
      await MainNavigator.showAlert(tr('PROMOTIONS.EXPIRED.TITLE'), {
        confirmButton: { title: tr('PROMOTIONS.EXPIRED.CLOSE'), style: 'ok' },
        subTitle: tr('PROMOTIONS.EXPIRED.MESSAGE'),
      });
      // The player may have gone elsewhere meanwhile.
      const isAwaited = isInFront();
      // Closing has to come after the question above, since a closed page is no longer in front
      // and the list would not open.
      close();
      if (isAwaited) void openList();
    };
    void leave();
  }, [isLost, close, isInFront, tr]);

  // A promotion at hand is asked for first, so a failed reload doesn't replace it with the error
  // page. A vanished one keeps the skeleton behind its alert.
  return (
    <Page
      isFilled={!promotion}
      appBar={<MainAppBar pageName={promotion?.title} showBalance />}
      foot={
        promotion?.optIn &&
        (isGone ? (
          <Text as="p" style="bodyS14" className={styles.over} role="status">
            {tr('PROMOTIONS.EXPIRED.TITLE')}
          </Text>
        ) : (
          <OptInButton isWide code={promotion.optIn} style="primary" />
        ))
      }
    >
      {promotion ? (
        <PromotionContent promotion={promotion} />
      ) : status === 'error' && !isGone ? (
        <ErrorPageStateDisplay
          title={tr('PROMOTIONS.GENERAL_ERROR_TITLE')}
          description={tr('PROMOTIONS.GENERAL_ERROR_SUBTITLE')}
          onRetry={() => provider.load()}
        />
      ) : (
        <PromotionsSkeleton />
      )}
    </Page>
  );
}

function PromotionContent({ promotion }: { promotion: CmsPromotionModel }) {
  const tr = useTr();
  const { src, title, content } = promotion;
  const follow = (address: string) => {
    // Without deep links for this address, the address itself is opened.
    const deepLinks = findWay(promotion, address);
    void openAddress(deepLinks ? { deepLinks } : address);
  };
  return (
    <>
      {src && <PromotionPicture src={src} />}
      <article className={styles.text}>
        <Text as="h1" style="headingB18" dir="auto">
          {title}
        </Text>
        <ForeignHtml html={content} className={styles.words} onLink={follow} />
      </article>
      {PromotionSettings.showRegulationMessageInPopup && (
        <footer>
          <DividerWidget />
          <div className={styles.fair}>
            <Text as="h2" style="bodyS14">
              {tr('PROMOTIONS.REGULATION.TITLE')}
            </Text>
            <Text as="p" style="bodyR11_16" color="textSoft">
              {tr('PROMOTIONS.REGULATION.MESSAGE')}
            </Text>
          </div>
        </footer>
      )}
    </>
  );
}
