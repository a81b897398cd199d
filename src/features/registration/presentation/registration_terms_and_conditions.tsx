/*
 * Renders one line of consent text with two links, to the terms and to the privacy policy, both
 * built by one helper and pushing the same information page.
 */
import { BlinkWell } from '@/components/buttons/blink_well';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { CMSSlugs } from '@/core/cms/cms_page';
import { MainNavigator } from '@/navigation/main_navigator';
import styles from './registration_page.module.css';

/** What a new player agrees to: the back-end is told that they have accepted these terms. */
export function RegistrationTermsAndConditions() {
  const tr = useTr();
  // The slug picks the page, the test id and the label, so another slug also needs a text under
  // REGISTRATION.FIELD.TERM_COND.
  const link = (slug: CMSSlugs) => (
    <BlinkWell
      isSmall
      onTap={() => MainNavigator.push('InformationDetailPage', { slug })}
      data-testid={`RegistrationCheckBox_TextSpan_${slug}`}
    >
      {tr(`REGISTRATION.FIELD.TERM_COND.${slug}`)}
    </BlinkWell>
  );
  // JSX drops a line break between expressions, so the explicit blank after AND keeps it apart
  // from the second link.
  return (
    <Text as="p" style="bodyM12_16" color="textSoft" className={styles.terms}>
      <span>{tr('REGISTRATION.AGREED')}</span> {link(CMSSlugs.termsAndConditions)} {tr('AND')}{' '}
      {link(CMSSlugs.privacyPolicy)}
    </Text>
  );
}
