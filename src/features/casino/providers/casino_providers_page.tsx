/*
 * Lets the player choose providers, as logos or as a list, and search among them. The choice is a
 * draft in `chosen`, begun from the product's selection and written back by `apply` alone. The
 * providers on offer come from `providersOf` for the category. The search narrows the tiles that
 * are shown, but neither the choice nor its count.
 */
import { useState } from 'react';
import { CmsBadgesWidget } from '@/components/badges/cms_badges_widget';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { Icon } from '@/components/icons/icon';
import { IconFromJsonWidget } from '@/components/icons/icon_from_json';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { Store } from '@/core/storage/store';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { fold } from '@/values/typed_text';
import { AnimatedSearchWidget } from '../browser/animated_search_widget';
import { casinoProduct } from '../browser/casino_product';
import type { CasinoGameTypesEnum, CasinoProvidersModel } from '../shared/game_model';
import styles from './casino_providers_page.module.css';

/**
 * One key for the whole page: the way of showing is the same for each view and category.
 */
const IS_LIST_KEY = 'casino_view_mode_is_list';

interface CasinoProvidersPageProps {
  /**
   * Decides whose selection is read and written, while `categoryId` decides only which providers
   * are offered.
   */
  view: CasinoGameTypesEnum;
  categoryId: string;
}

/**
 * The choice of the providers whose games are shown. It counts once it is confirmed, and keeps those without games in
 * this category.
 */
export function CasinoProvidersPage({ view, categoryId }: CasinoProvidersPageProps) {
  const tr = useTr();
  const product = casinoProduct(view);
  // Taken over once, when the page opens. Leaving without `apply` drops the draft and the product
  // keeps its selection.
  const [chosen, setChosen] = useState(product.selectedProviders);
  // Anything stored other than `true` means logos. The function keeps the Store from being read at
  // each render.
  const [isList, setList] = useState(() => Store.get(IS_LIST_KEY, false) === true);
  // Null while the search is closed, an empty text once it is open and nothing is typed. Closing
  // it sets null again, so the old search is forgotten.
  const [text, setText] = useState<string | null>(null);
  // Compared by name, since a provider from the kept selection needn't be the same object as the
  // one just loaded.
  const isChosen = ({ name }: CasinoProvidersModel) => chosen.some((own) => own.name === name);
  // Makes a new array each time: the draft starts as the product's own array, which mustn't change
  // before `apply`, and React redraws only for a new one. With A and B chosen, a tap on B leaves
  // A, and a tap on C gives A, B and C.
  const toggle = (provider: CasinoProvidersModel) =>
    setChosen(
      isChosen(provider) ? chosen.filter(({ name }) => name !== provider.name) : [...chosen, provider],
    );
  // The Store is for the next visit, the state redraws this one.
  const turn = () => {
    Store.set(IS_LIST_KEY, !isList);
    setList(!isList);
  };
  const apply = () => {
    product.setSelectedProviders(chosen);
    MainNavigator.pop();
  };
  return (
    <Page
      appBar={
        <MainAppBar
          pageName={tr('CASINO.PROVIDERS')}
          titleWidget={
            <div className={styles.bar}>
              {text === null && (
                <Text as="h1" style="headingS16_20" maxLines={1} className={styles.title}>
                  {tr('CASINO.PROVIDERS')}
                </Text>
              )}
              <AnimatedSearchWidget
                isExpanded={text !== null}
                onToggle={(isExpanded) => setText(isExpanded ? '' : null)}
                text={text ?? ''}
                onChanged={setText}
                hint={tr('CASINO.PROVIDERS.SEARCH_HINT')}
              />
            </div>
          }
        />
      }
      foot={<NorvoButton isWide style="secondary" text={tr('CASINO.PROVIDERS.APPLY')} onTap={apply} />}
    >
      <Kept
        answer={product.providersOf(categoryId)}
        skeleton={<ProvidersSkeleton />}
        empty={<EmptySection title={tr('CASINO.NO_RESULTS_ERROR.TITLE')} picture="no_results" />}
      >
        {(offered) => {
          // Counts only the chosen providers that this category offers, whatever the search hides.
          // With A, B and C chosen and A, B and D on offer it is 2. The button for clearing goes
          // by the same measure: it removes A and B, also when the search hides them, and leaves
          // C.
          const count = offered.filter(isChosen).length;
          // Both sides of the comparison are folded, so that they meet in the same form. A closed
          // or blank search gives an empty word, which each title includes, so all the offered
          // providers are found.
          const word = fold((text ?? '').trim());
          const found = offered.filter(({ title }) => fold(title).includes(word));
          // A search without results is reported below the switcher, which stays usable; the
          // `empty` of `Kept` is for the category itself.
          return (
            <>
              <div className={styles.switcher}>
                <Text style="bodyM14_16" color="textSoft" className={styles.count} aria-live="polite">
                  {count > 0 && (
                    <span>
                      <b>{count}</b> {tr('CASINO.PROVIDERS.SELECTED')}
                    </span>
                  )}
                </Text>
                {count > 0 && (
                  <BlinkWell
                    isSmall
                    label={tr('CASINO.PROVIDERS.CLEAR')}
                    onTap={() =>
                      setChosen(chosen.filter(({ name }) => !offered.some((own) => own.name === name)))
                    }
                  >
                    <Icon name="delete" size={22} />
                  </BlinkWell>
                )}
                <BlinkWell
                  isSmall
                  label={tr(isList ? 'CASINO.PROVIDERS.AS_LOGOS' : 'CASINO.PROVIDERS.AS_LIST')}
                  onTap={turn}
                >
                  <Icon name={isList ? 'grid' : 'list'} size={22} />
                </BlinkWell>
              </div>
              {found.length === 0 && (
                <EmptySection title={tr('SELECT_PAGE.NOTHING_FOUND')} picture="no_results" />
              )}
              <div className={styles.providers} data-list={isList}>
                {found.map((provider) => (
                  <ProviderTile
                    key={provider.name}
                    provider={provider}
                    isList={isList}
                    isChosen={isChosen(provider)}
                    onTap={() => toggle(provider)}
                  />
                ))}
              </div>
            </>
          );
        }}
      </Kept>
    </Page>
  );
}

interface ProviderTileProps {
  provider: CasinoProvidersModel;
  isList: boolean;
  isChosen: boolean;
  onTap: () => void;
}

/**
 * `isChosen` speaks of the draft, so a tile changes at the tap and not only after `apply`.
 */
function ProviderTile({ provider: { title, name, badges }, isList, isChosen, onTap }: ProviderTileProps) {
  // Serves twice: as the content of a row in the list, and in place of a logo where there is none.
  // Only the latter is in capitals.
  const named = (
    <Text style={isList ? 'bodyM14_16' : 'bodyS12_16'} maxLines={3} dir="auto">
      {isList ? title : title.toUpperCase()}
    </Text>
  );
  // The label is the title in both forms, since a logo has no text to be read out, and
  // `aria-pressed` tells whether the provider is chosen.
  return (
    <BlinkWell className={styles.provider} label={title} aria-pressed={isChosen} onTap={onTap}>
      {isList ? (
        named
      ) : (
        <IconFromJsonWidget
          icon={`CasinoProvider${name.toUpperCase()}`}
          size={44}
          fallback={named}
          className={styles.logo}
        />
      )}
      {badges.length > 0 && (
        <span className={styles.badges}>
          <CmsBadgesWidget place="provider" badges={badges} />
        </span>
      )}
    </BlinkWell>
  );
}

/**
 * Uses the class of the real tiles as well, so that the blocks are laid out like what replaces
 * them.
 */
const ProvidersSkeleton = () => (
  <SkeletonArea className={`${styles.providers} ${styles.waiting}`}>
    {Array.from({ length: 24 }, (_, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: all alike
      <SkeletonBlock key={i} height={64} radius={10} />
    ))}
  </SkeletonArea>
);
