/*
 * Renders the common components with fixed sample data, one export for each example. Nothing here
 * loads or stores anything. Wherever a component asks for a handler it gets the same empty
 * function, so a tap on a sample leads nowhere.
 */
import { NorvoButton } from '../buttons/norvo_button';
import { Text } from '../text/text';
import { AttributeRow } from './attribute_row';
import { CurrencyCoin } from './currency_coin';
import { CustomLinkify } from './custom_linkify';
import { DividerWidget, FadingDivider } from './divider_widget';
import { EmptySection } from './empty_section';
import { ErrorPageStateDisplay } from './error_page_state_display';
import { LongList } from './long_list';
import { PredefinedRow } from './predefined_row';
import { SeeAllWidget } from './see_all_widget';

const tap = () => {};

export const NothingThere = () => (
  <EmptySection title="No matches right now" description="Try another time or sport." picture="no_results">
    <NorvoButton text="All sports" style="secondary" onTap={tap} />
  </EmptySection>
);

export const Failure = () => (
  <ErrorPageStateDisplay
    title="We couldn’t load the matches"
    description="Check your connection and try again."
    onRetry={tap}
  />
);

/**
 * The hue of a disc is reckoned from the letters of its code: EUR comes to 3 and USD to 183, so
 * these two stand far apart.
 */
export const Coins = () =>
  ['EUR', 'USD', 'NVT', 'PLN', 'RON'].map((code) => <CurrencyCoin key={code} code={code} size={32} />);

export const Dividers = () => (
  <>
    <DividerWidget />
    <br />
    <FadingDivider />
    <br />
    <FadingDivider centerColor="hero" />
  </>
);

/**
 * The second row needs its value although a skeleton covers it: without a value a row shows
 * neither.
 */
export const Attributes = () => (
  <>
    <AttributeRow title="Stake" value="10.00 €" showDivider />
    <AttributeRow title="Possible win" value="25.00 €" isLoading showDivider />
    <AttributeRow
      title="Bet number"
      value="84 512 007"
      trailing={<NorvoButton text="Copy" style="text" onTap={tap} />}
    />
  </>
);

export const SectionHeader = () => <SeeAllWidget title="Popular games" onTap={tap} />;

export const QuickAmounts = () => (
  <PredefinedRow amounts={['5', '10', '50']} balance={123.456} onPicked={tap} />
);

/**
 * The pieces come without a box of their own, so a text has to hold them.
 */
export const AddressesInText = () => (
  <Text as="p" style="bodyR14">
    <CustomLinkify text="Write to help@partner.example or see https://partner.example/help." onLink={tap} />
  </Text>
);

/**
 * Made once, outside the component, so that each render hands the list the same array.
 */
const TILES = Array.from({ length: 2_000 }, (_, i) => i + 1);

/**
 * The fixed height makes this box scroll by itself, not the page around it.
 */
export const ThousandsOfTiles = () => (
  <div style={{ height: 240, overflow: 'auto' }}>
    <LongList items={TILES} height={64} tileWidth={100} gap={8} endSpace={0}>
      {(tile) => <NorvoButton text={String(tile)} style="quiet" onTap={tap} />}
    </LongList>
  </div>
);
