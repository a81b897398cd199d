import { useEffect, useState } from 'react';
import { Frame } from '@/components/frame/frame';
import { TextTabBarButton } from '@/components/tab_bar/text_tab_bar_button';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CMSConfig } from '@/core/config/cms_config';
import { PartnerConfig } from '@/core/config/partner_config';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { FormBuilderWidget } from '@/forms/view/form_builder_widget';
import { FormButton } from '@/forms/view/form_button';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import styles from './reset_password_page.module.css';
import { ResetPasswordProvider, type ResetWay } from './reset_password_provider';

const TEXTS = 'FORGOT_PASSWORD';

/** For players who have forgotten their password: a link to a new one, by text message or by e-mail. */
export function ResetPasswordPage() {
  const tr = useTr();
  const [forms] = useState(() => {
    const ways: ResetWay[] = [
      ...(PartnerConfig.smsRestrictionsPasswordReset ? (['sms'] as const) : []),
      ...(CMSConfig.resetViaEmail ? (['email'] as const) : []),
    ];
    return ways.map((way) => ({ way, form: new ResetPasswordProvider(OrbelSocket, way) }));
  });
  useEffect(
    () => () => {
      for (const { form } of forms) form.dispose();
    },
    [forms],
  );
  const [index, setIndex] = useState(0);
  const { way, form } = forms[index] ?? {};
  const appBar = <MainAppBar title={tr(`${TEXTS}.TITLE`)} />;

  if (CMSConfig.isForgetPasswordUrlEnabled && CMSConfig.forgetPasswordUrl)
    return (
      <Page isFilled appBar={appBar}>
        <Frame title={tr(`${TEXTS}.TITLE`)} url={CMSConfig.forgetPasswordUrl} />
      </Page>
    );
  const tabs = forms.map((one) => tr(`${TEXTS}.SECTION_TITLE_${one.way.toUpperCase()}`));
  return (
    <Page
      appBar={
        <>
          {appBar}
          {tabs.length > 1 && <TextTabBarButton tabs={tabs} index={index} onTap={setIndex} />}
        </>
      }
      foot={form && <FormButton form={form} />}
    >
      {form && (
        <>
          <Text as="p" style="bodyR14_20" color="textSoft" className={styles.text}>
            {tr(way === 'sms' ? `${TEXTS}.SUB_TITLE_SMS` : `${TEXTS}.SUB_TITLE`)}
          </Text>
          <FormBuilderWidget key={way} form={form} />
        </>
      )}
    </Page>
  );
}
