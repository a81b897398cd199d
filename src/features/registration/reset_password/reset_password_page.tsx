/*
 * Shows one of three things: the partner's own reset page in a frame, a waiting page until the
 * partner's rules are known, or the built-in form. For the form, `Ways` settles by which way the
 * password is replaced and creates a `ResetPasswordProvider` for it, which `Reset` then takes from
 * the context and draws. Tapping a tab stores another way, and that replaces the provider along
 * with its form.
 */
import { useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { EmptySection } from '@/components/common/empty_section';
import { Frame } from '@/components/frame/frame';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Text } from '@/components/text/text';
import { Provide, useNotifier, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { partnerDocument } from '@/core/config/feature_settings';
import { arePartnerRulesKnown } from '@/core/config/partner_rules';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { ownResetPage, type ResetWay, resetWays } from '@/features/login/shared/reset_ways';
import { SupportLine } from '@/features/login/shared/support_line';
import { FormBuilderWidget } from '@/forms/view/form_builder_widget';
import { FormButton } from '@/forms/view/form_button';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { Wait } from '@/navigation/page_view';
import { useClose } from '@/navigation/route_context';
import styles from './reset_password_page.module.css';
import { ResetPasswordProvider } from './reset_password_provider';

const TEXTS = 'FORGOT_PASSWORD';

/** For players who have forgotten their password: a link to a new one, by text message or by e-mail. */
export function ResetPasswordPage() {
  const title = useTr()(`${TEXTS}.TITLE`);
  // A link can open the page before the partner's rules are there, which say by which ways a password can be
  // replaced.
  const isKnown = useNotifier(partnerDocument, arePartnerRulesKnown);
  const close = useClose();
  // Closes first and pushes after, so that the login page doesn't come to lie on top of this one.
  const leaveForLogin = () => {
    close();
    // The login page mostly lies beneath this one. Then it isn't opened a second time.
    if (!locator.get(UserProvider).isLoggedIn) void MainNavigator.push('LoginPage');
  };
  const ownPage = ownResetPage();
  // Comes before the check of the rules, so a partner's own page is shown without waiting for
  // them.
  if (ownPage)
    return (
      <Page isFilled appBar={<MainAppBar title={title} />}>
        <Frame title={title} url={ownPage} onReturn={leaveForLogin} />
      </Page>
    );
  // `Ways` reads the list of ways once, when it mounts, so it must not mount before the rules are
  // there.
  if (isKnown) return <Ways />;
  return (
    <Page isFilled appBar={<MainAppBar title={title} />}>
      <Wait />
    </Page>
  );
}

function Ways() {
  // Passed as a function, so React calls it for the first render only; the list then stays the
  // same while this component lives.
  const [ways] = useState(resetWays);
  // The empty string stands for no choice yet.
  const [chosen, setWay] = useReloaded<ResetWay | ''>('password.way', '');
  // A stored choice counts only while it is still offered. With `email` as the only way and `sms`
  // stored, the result is `email`; with no ways at all it is undefined.
  const way = ways.find((one) => one === chosen) ?? ways[0];
  if (!way) return <NoWay />;
  // The provider takes its way in the constructor and can't change it later. The key makes React
  // drop the old provider and create a new one when the way changes.
  return (
    <Provide
      key={way}
      type={ResetPasswordProvider}
      create={() => new ResetPasswordProvider(OrbelSocket, way)}
    >
      <Reset ways={ways} way={way} onWay={setWay} />
    </Provide>
  );
}

/** For a partner that sends no new passwords: no link leads here then, but an address can. */
function NoWay() {
  const tr = useTr();
  return (
    <Page isFilled appBar={<MainAppBar title={tr(`${TEXTS}.TITLE`)} />}>
      <EmptySection title={tr(`${TEXTS}.NOT_HERE`)} picture="maintenance">
        <SupportLine question={tr(`${TEXTS}.TEXT_CONTACT`)} link={tr(`${TEXTS}.TEXT_SUPPORT`)} />
      </EmptySection>
    </Page>
  );
}

interface ResetProps {
  ways: readonly ResetWay[];
  way: ResetWay;
  onWay: (way: ResetWay) => void;
}

/**
 * Has to be rendered inside the `Provide` of `Ways`, from which it takes its form.
 */
function Reset({ ways, way, onWay }: ResetProps) {
  const tr = useTr();
  const form = useProviderItself(ResetPasswordProvider);
  // Same order as `ways`, so a tab's index leads back to its way. The way `sms` reads the key
  // `FORGOT_PASSWORD.SECTION_TITLE_SMS`.
  const tabs = ways.map((one) => tr(`${TEXTS}.SECTION_TITLE_${one.toUpperCase()}`));
  // The tab bar needs at least two ways; with a single one there is nothing to switch.
  return (
    <Page
      appBar={
        <>
          <MainAppBar title={tr(`${TEXTS}.TITLE`)} />
          {tabs.length > 1 && (
            <TextTabBarButton
              tabs={tabs}
              index={ways.indexOf(way)}
              onTap={(index) => onWay(ways[index] ?? way)}
            />
          )}
        </>
      }
      foot={<FormButton form={form} />}
    >
      <Text as="p" style="bodyR14_20" color="textSoft" className={styles.text}>
        {tr(way === 'sms' ? `${TEXTS}.SUB_TITLE_SMS` : `${TEXTS}.SUB_TITLE`)}
      </Text>
      <FormBuilderWidget form={form} />
      <SupportLine
        question={tr(`${TEXTS}.TEXT_CONTACT`)}
        link={tr(`${TEXTS}.TEXT_SUPPORT`)}
        onTap={MainAnalytic.restoreSupportClick}
      />
    </Page>
  );
}
