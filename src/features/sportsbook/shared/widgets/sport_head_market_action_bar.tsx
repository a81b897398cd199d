/*
 * Lets the player choose the market for the cards of a list. The bar shows the current choice and
 * opens a sheet with the others; both work on the same HeadMarket, which is the only link between
 * them. A choice in the sheet goes to marketChanged, and the bar hears of it through its
 * subscription. Mouse and keyboard take different ways to that point, because browsers change a
 * radio button as soon as an arrow key is pressed.
 */
import { type KeyboardEvent, type MouseEvent, type ReactNode, useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoRadioWidget } from '@/components/fields/norvo_radio_widget';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import type { HeadMarket } from '@/line/head_market';
import { MarketType } from '@/line/market_type';
import { MainNavigator } from '@/navigation/main_navigator';
import { useClose } from '@/navigation/route_context';
import styles from './sport_head_market_action_bar.module.css';

export interface SportHeadMarketActionBarProps {
  /** Of the list below. */
  headMarket: HeadMarket;
  /** Stands in the other half. */
  children?: ReactNode;
}

/** Above a list of games: which of their markets the cards show. */
export function SportHeadMarketActionBar({ headMarket, children }: SportHeadMarketActionBarProps) {
  const tr = useTr();
  // Subscribed to apart from the visibility below, so the bar follows a change of either.
  const { titleKey } = useNotifier(headMarket, ({ type }) => type);
  const isVisible = useNotifier(headMarket, (market) => market.isVisible);
  // Must stay below the hooks, whose number may not change between renders. The children disappear
  // along with the bar.
  if (!isVisible) return null;

  const title = tr('SPORT.LIVE.ACTION_BAR.HEAD_MARKET.FILTER.TITLE');
  const choose = () =>
    MainNavigator.showSheet(
      'Content',
      { children: <HeadMarketChoice headMarket={headMarket} title={title} /> },
      { label: title },
    );
  return (
    <div className={styles.bar}>
      <div>{children}</div>
      <BlinkWell
        className={styles.choice}
        label={`${title}: ${tr(titleKey)}`}
        aria-haspopup="dialog"
        onTap={choose}
      >
        <Text style="bodyM14_16" maxLines={1}>
          {tr(titleKey)}
        </Text>
        <Icon name="chevronDown" size={20} />
      </BlinkWell>
    </div>
  );
}

/**
 * Built once when the module loads, so it holds title keys and no translated text, which would
 * keep the language of that moment.
 */
const CHOICES = Object.values(MarketType).map(({ value, titleKey }) => ({ value, label: titleKey }));

function HeadMarketChoice({ headMarket, title }: { headMarket: HeadMarket; title: string }) {
  const close = useClose();
  // Starts at the current market and then runs ahead of it: arrow keys change this state alone,
  // and headMarket hears nothing until a choice is made.
  const [type, setType] = useState(headMarket.type.value);
  // An arrow key only moves on to the next choice, while a tap chooses.
  const isMoving = useRef(false);
  const choose = (chosen: string) => {
    // The radio group gives back a plain string, so the market type is looked up again. A value
    // without a match changes nothing, but the sheet still closes.
    const next = Object.values(MarketType).find(({ value }) => value === chosen);
    if (next) headMarket.marketChanged(next);
    close();
  };
  const onKeyDown = ({ key }: KeyboardEvent) => {
    // Set on key down, before the browser changes the radio button. Arrow down thus ends in
    // setType; Enter afterwards finds the new type in the state and chooses it.
    isMoving.current = key.startsWith('Arrow');
    if (key === 'Enter' || key === ' ') choose(type);
  };
  const onKeyUp = () => {
    isMoving.current = false;
  };
  // The market that is shown already can be chosen, too: for the browser, nothing changes then.
  const onClick = ({ target }: MouseEvent) => {
    // A tap on a label brings a second click, on its input, and only that one counts. Browsers
    // also send a click when an arrow key moves the choice, which isMoving keeps from closing the
    // sheet.
    if (target instanceof HTMLInputElement && !isMoving.current) close();
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys go to the choices inside
    <div className={styles.sheet} onKeyDown={onKeyDown} onKeyUp={onKeyUp} onClick={onClick}>
      <Text as="h2" style="headingS16_24">
        {title}
      </Text>
      <NorvoRadioWidget
        label={title}
        items={CHOICES}
        groupValue={type}
        onChanged={(value) => (isMoving.current ? setType(value) : choose(value))}
      />
    </div>
  );
}
