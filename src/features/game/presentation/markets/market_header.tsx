/*
 * Draws the heading above a market's prices: the pin, the name with the searched text marked, and
 * the marks that apply to the market. It holds no state. A tap on the pin goes to `pinnedMarkets`,
 * which the list listens to, and the new `isPinned` comes back from there as a prop.
 */
import { memo } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { HighlightedText } from '@/components/text/highlighted_text';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { getEachWayPlaceDisplay } from '@/line/each_way';
import type { MarketGridModel } from '@/line/market_groups';
import { MainNavigator } from '@/navigation/main_navigator';
import { GOLF } from '@/values/sport_ids';
import { pinnedMarkets } from '../../data/pinned_markets';
import styles from './market_header.module.css';

/** Selections of this group go together with those of all others: nothing to tell. */
const ORDINARY_EXPRESS = 1;

interface MarketHeaderProps {
  market: MarketGridModel;
  /** With the teams' names in it. */
  name: string;
  /**
   * Pins are kept by sport, so it goes along with each toggle; it also decides whether each-way
   * terms are looked up.
   */
  sportId: number;
  isPinned: boolean;
  searchText: string;
}

/**
 * With `memo`, a header is drawn again only when a prop changes. The name comes in as a finished
 * string, which compares by value, so a new `sides` object alone doesn't redraw it.
 */
export const MarketHeader = memo(function MarketHeader({
  market,
  name,
  sportId,
  isPinned,
  searchText,
}: MarketHeaderProps) {
  const tr = useTr();
  // Compared with null and not by truthiness: null and 1 show no mark, any other number is shown
  // beside the icon.
  const { expressId } = market;
  const terms = sportId === GOLF && getEachWayPlaceDisplay(market.extraInfo, { isFullTitle: true });
  // The height varies: the name can take five lines, and golf terms add more. That is why
  // `GameMarketsList` measures headers and uses its 41 pixels as an estimate only.
  return (
    <div className={styles.header}>
      <BlinkWell
        isSmall
        label={`${tr('GAME_VIEW.PIN_MARKET')}: ${name}`}
        aria-pressed={isPinned}
        className={isPinned ? styles.pinned : styles.pin}
        onTap={() => pinnedMarkets.toggle(sportId, market)}
      >
        <Icon name={isPinned ? 'pin' : 'pinOutline'} size={20} />
      </BlinkWell>
      <div className={styles.name}>
        <HighlightedText as="h3" style="bodyM14_24" maxLines={5} dir="auto" searchText={searchText}>
          {name}
        </HighlightedText>
        {terms && (
          <Text style="bodyR12_16" color="textSoft">
            {terms}
          </Text>
        )}
      </div>
      {market.isNew && (
        <Text style="bodyS11_16" className={styles.new}>
          {tr('SPORT.MARKET.NEW_LABEL')}
        </Text>
      )}
      <span className={styles.marks}>
        {market.hasEarlyPayout && (
          <BlinkWell
            isSmall
            label={tr('SPORT.MARKET.EARLY_PAYOUT_INFO')}
            className={styles.pin}
            onTap={() => MainNavigator.showAlert(name, { subTitle: tr('SPORT.MARKET.EARLY_PAYOUT_INFO') })}
          >
            <Icon name="info" size={20} />
          </BlinkWell>
        )}
        {expressId !== null && expressId !== ORDINARY_EXPRESS && (
          <span className={styles.express}>
            <Icon name="multiple" size={20} />
            <Text style="bodyR13_16">{expressId}</Text>
          </span>
        )}
        {market.hasCashOut && (
          <Icon name="cashOut" size={22} label={tr('GAME_VIEW.CASH_OUT')} className={styles.cashOut} />
        )}
      </span>
    </div>
  );
});
