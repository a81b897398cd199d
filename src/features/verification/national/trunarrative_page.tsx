/*
 * Shows a form for the national check: a type of document, the country that issued it and a picked
 * file, sent together through TrunarrativeProvider. The country lives in that provider, while the
 * type, the file and the states of reading and sending belong to the page. The button works only
 * when all three are there and no file is being read. The page closes after a successful sending,
 * or when the player's record stops asking for a document.
 */
import { useEffect, useMemo, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import type { PickedFile } from '@/components/fields/picked_file';
import { CountryFlag } from '@/components/flags/flag';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import { FileField } from '@/navigation/choosers/file_field';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import { tellOutcome } from '@/navigation/tell_outcome';
import { countriesUk } from './countries_uk';
import styles from './trunarrative_page.module.css';
import { TrunarrativeProvider, ukFileTypes } from './trunarrative_provider';

const PICKER = 'TRUNARRATIVE.PICKER';

/** Asks for one document of the player's, as the law of some countries wants it. */
export function TrunarrativePage() {
  const tr = useTr();
  const close = useClose();
  const provider = useProviderItself(TrunarrativeProvider);
  // Read through useProvider so that a choice made with selectCountry, which notifies its
  // listeners, shows up in the field and the button.
  const country = useProvider(TrunarrativeProvider, (own) => own.selectedCountry);
  /** 0: none yet. */
  const [type, setType] = useReloaded<number>('document_type');
  const [file, setFile] = useState<PickedFile | null>(null);
  /** The reading of a newly picked file. Until it ends, `file` is the former one. */
  const [reading, setReading] = useState<Promise<void> | null>(null);
  const [isSending, setIsSending] = useState(false);
  // The player may send a document on another device, or the support take one: then none is asked for any more.
  const user = useProviderItself(UserProvider);
  // Only the step from asked to not asked closes the page. A record that never asked while the
  // page was open leaves it alone, and the listener is removed when the page goes.
  useEffect(() => {
    let wasAsked = user.userModel.isShowTruNarrative;
    return user.addListener(() => {
      const { isShowTruNarrative: isAsked, ownerId } = user.userModel;
      // The records of the player's other wallets never ask for any, and so say nothing.
      if (ownerId) return;
      // The comparison needs the former value, so wasAsked is brought up to date after it, not
      // before.
      if (wasAsked && !isAsked) close();
      wasAsked = isAsked;
    });
  }, [user, close]);
  const countries = useMemo(() => {
    const items = countriesUk.map((code) => ({
      value: code,
      title: tr(`REGISTRATION.COUNTRY.${code}`),
      lead: <CountryFlag code={code} />,
    }));
    // The order follows the translated names, not the codes, so the list is built and sorted again
    // when `tr` changes. The map has made a new array, so sorting in place leaves countriesUk as
    // it is.
    return items.sort((a, b) => a.title.localeCompare(b.title));
  }, [tr]);

  const send = async () => {
    if (!type || !file) return;
    setIsSending(true);
    // The country isn't passed along: the provider adds its own selectedCountry to the request.
    const outcome = await provider.sendTrunarrativeRequest(type, file);
    setIsSending(false);
    // On any other outcome the page stays open with the type, country and file in place, so the
    // player can try again.
    if (outcome.is !== 'done') return tellOutcome(outcome);
    close();
    MainNavigator.showToast(tr('VERIFICATION.OK_TITLE'), { type: 'success' });
  };
  return (
    <Page
      appBar={<MainAppBar title={tr('TRUNARRATIVE.TITLE_UK')} />}
      foot={
        <NorvoButton
          isWide
          text={tr('COMPONENTS.FILE_PICKER.CONFIRM_BUTTON')}
          isLoading={isSending}
          isEnabled={type !== 0 && country !== '' && file !== null && !reading}
          onTap={send}
        />
      }
    >
      <div className={styles.fields} inert={isSending}>
        <Text as="p" style="bodyR14_20" color="textSoft">
          {tr('TRUNARRATIVE.DESCRIPTION_UK')}
        </Text>
        <CustomDropDown
          label={tr(`${PICKER}.DOCUMENT_TITLE`)}
          items={ukFileTypes.map(({ value, label }) => ({ value, title: tr(label) }))}
          value={type}
          onChanged={setType}
        />
        <CustomDropDown
          label={tr(`${PICKER}.COUNTRY_TITLE`)}
          items={countries}
          value={country}
          onChanged={(code) => provider.selectCountry(code)}
        />
        <FileField
          label={tr('TRUNARRATIVE.BUTTON.CHOOSE_FILE_TITLE')}
          value={file?.name ?? ''}
          data={file?.data}
          onPicked={setFile}
          onRemoved={() => setFile(null)}
          onReading={(next) => {
            setReading(next);
            // A second file may be picked while the first is still being read. The end of the
            // first then finds another promise in the state and leaves it, so the button stays off
            // until the second is read.
            void next.finally(() => setReading((now) => (now === next ? null : now)));
          }}
        />
      </div>
    </Page>
  );
}
