/*
 * Draws a page with the app's controls in their states, choices of theme, language and direction,
 * and links to the other pages. Controls and pages are both gathered through file patterns, so a
 * new file that fits turns up by itself. The chosen control filters the sections, and the choice
 * of all of them adds the links.
 */
import { type ComponentType, useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LanguageChangeHelper } from '@/core/language/language_change_helper';
import { LanguageSystem, type LocaleKeys } from '@/core/language/language_system';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import type { PageEntries } from '@/navigation/pages';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { themeTitle } from '@/theme/theme_title';
import { capitalize } from '@/values/text';
import { openNetworkDebug } from '../network/network_debug_page';
import { NetworkDebugProvider } from '../network/network_debug_provider';
import { Choice } from './choice';
import styles from './kit_page.module.css';

/** A file beside each control, or each group of them: every export is one state. */
const files = import.meta.glob<Record<string, ComponentType>>('/src/**/*.kit.tsx', { eager: true });
/**
 * A path that ends in "/tab_bar.kit.tsx" gives the key "tab_bar". The folders are dropped, so file
 * names must differ across the whole source: of two alike, the map keeps the later.
 */
const controls = new Map(
  Object.entries(files).map(([path, states]) => [
    path.replace(/.*\/|\.kit\.tsx/g, ''),
    Object.entries(states),
  ]),
);

/**
 * Being eager, this runs each feature's pages.ts as soon as this module loads, and takes only its
 * export "pages".
 */
const features = import.meta.glob<PageEntries>('/src/features/*/pages.ts', { eager: true, import: 'pages' });
const pages = Object.values(features)
  .flatMap(Object.keys)
  .filter((name) => name !== 'KitPage')
  .sort();

/**
 * Stands in the same select as the names of the controls, so no kit file may be called
 * "all.kit.tsx".
 */
const ALL = 'all';

/** "tab_bar" and "TabBar" are both "Tab bar". */
const title = (name: string): string => capitalize(name.replace(/_|(?=[A-Z])/g, ' ').trim());

/** Every control in its states; "/dev/kit?control=tab_bar" shows one alone. And a way into every page. */
export function KitPage() {
  const tr = useTr();
  const theme = useProvider(ThemeChangerProvider);
  // False leaves the dir attribute out, and the direction then comes from further up in the
  // document.
  const [isRtl, setRtl] = useState(false);
  // The query counts at the first render only; a later pick changes the state and not the address.
  // A name that no control has shows neither sections nor links.
  const [chosen, choose] = useState(new URLSearchParams(location.search).get('control') ?? ALL);
  const names = [...controls.keys()].sort();

  return (
    <div className={styles.direction} dir={isRtl ? 'rtl' : undefined}>
      <Page appBar={<MainAppBar title="Kit" />}>
        <div className={styles.choices}>
          <Choice
            label="Control"
            value={chosen}
            options={[ALL, ...names].map((name) => [name, title(name)])}
            onChanged={choose}
          />
          <Choice
            label="Theme"
            value={theme.selectedThemeKey}
            options={[...theme.themes.keys()].map((key) => [key, tr(themeTitle(key))])}
            onChanged={(key) => theme.changeTheme(key)}
          />
          <Choice
            label="Language"
            value={LanguageSystem.getCurrentLang()}
            options={LanguageSystem.getSupportedLocales().map((locale) => [locale, locale])}
            onChanged={(locale) => void LanguageChangeHelper.apply(() => {}, locale as LocaleKeys)}
          />
          <Choice
            label="Direction"
            value={isRtl ? 'rtl' : 'own'}
            options={[
              ['own', 'Of the language'],
              ['rtl', 'Right to left'],
            ]}
            onChanged={(direction) => setRtl(direction === 'rtl')}
          />
        </div>
        <NetworkSwitch />
        {chosen === ALL && (
          <nav className={styles.pages} aria-label="Pages">
            {pages.map((name) => (
              <a key={name} href={`#/${name}`}>
                {name}
              </a>
            ))}
          </nav>
        )}
        {names
          .filter((name) => chosen === ALL || chosen === name)
          .map((name) => (
            <section key={name} className={styles.control} data-testid={name}>
              <h2>{title(name)}</h2>
              {controls.get(name)?.map(([state, State]) => (
                <div key={state} className={styles.state}>
                  <h3>{title(state)}</h3>
                  <State />
                </div>
              ))}
            </section>
          ))}
      </Page>
    </div>
  );
}

/**
 * Listens on its own, so that a notification about a new message need not redraw all controls of
 * the kit. The button is gone while the overlay is shown, which keeps a second one from being
 * opened over the first.
 */
function NetworkSwitch() {
  const debug = useProvider(NetworkDebugProvider);
  return (
    !debug.isOverlayShown && (
      <NorvoButton text="Show the network" onTap={() => openNetworkDebug(debug.toggleOverlay)} />
    )
  );
}
