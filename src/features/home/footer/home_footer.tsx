import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { FadingDivider } from '@/components/common/divider_widget';
import { LogosBlock } from '@/components/logo/logos_block';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { cmsLicences } from '@/core/cms/licences';
import { CMSConfig } from '@/core/config/cms_config';
import { hasLiveChat } from '@/features/chat/shared/has_live_chat';
import { openAddress } from '@/navigation/links/open_address';
import { MainNavigator } from '@/navigation/main_navigator';
import { HomeAgeRestrictionWidget } from './home_age_restriction_widget';
import styles from './home_footer.module.css';
import { HomeSocialsWidget } from './home_socials_widget';
import { PaymentMethods } from './payment_methods';
import { FooterSettings } from './settings';

/** The foot of the home page: what every partner has to say, and where else they can be found. */
export function HomeFooter() {
  const tr = useTr();
  // The button appears only where there is a chat and the regular chat button is switched off, so
  // that the page doesn't offer the same thing twice.
  const hasSupport = hasLiveChat() && !CMSConfig.showRegularLiveChatButton;
  return (
    <footer className={styles.footer}>
      <div className={styles.line} />
      {hasSupport && (
        <NorvoButton
          text={tr('FORGOT_PASSWORD.TEXT_SUPPORT')}
          style="secondary"
          isWide
          onTap={() => MainNavigator.push('ChatPage')}
        />
      )}
      <HomeSocialsWidget />
      <HomeLicenceListWidget />
      {FooterSettings.isPaymentEnabledInFooter && <PaymentMethods />}
      {FooterSettings.showAgeRestriction && <HomeAgeRestrictionWidget />}
      <FadingDivider />
      <Text as="p" style="bodyR12_16" color="textSoft" className={styles.copyright}>
        {copyright(tr)}
      </Text>
    </footer>
  );
}

/**
 * Takes the translator as an argument because it is a plain function and can't call the hook
 * itself.
 */
function copyright(tr: (key: string) => string): string {
  const { copyrightSince } = FooterSettings;
  const year = new Date().getFullYear();
  // A start in 2015 gives "2015 - 2024" when read in 2024; a start in 2024 gives just "2024" in
  // that year.
  const years = copyrightSince === year ? year : `${copyrightSince} - ${year}`;
  // Empty parts are dropped before joining, so that a missing site name leaves no double space.
  return [tr('COPYRIGHT'), CMSConfig.siteName, '©', years, tr('ALL_RIGHTS_RESERVED')]
    .filter(Boolean)
    .join(' ');
}

/**
 * Starts the loading itself and draws what the notifier holds, so rows that are there already show
 * at once.
 */
function HomeLicenceListWidget() {
  const tr = useTr();
  const rows = useNotifier(cmsLicences, ({ licences }) => licences);
  // Not used in the markup: it is here to run the effect again when the login state changes.
  const isLoggedIn = useProvider(UserProvider, (user) => user.isLoggedIn);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a login can renew the settings, which name the licences
  useEffect(() => void cmsLicences.load(), [isLoggedIn]);
  // Has to come after the effect. With an empty list the component draws nothing, but it must
  // still have asked for the licences, or the list would never fill from here.
  if (rows.length === 0) return null;
  return (
    <section className={styles.licences}>
      <Text as="h2" style="bodyM12_16" className={styles.heading}>
        {tr('REGULATIONS.AND.PARTNERS.TITLE')}
      </Text>
      <LogosBlock rows={rows} onLink={openAddress} />
    </section>
  );
}
