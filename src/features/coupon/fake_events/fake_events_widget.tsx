/*
 * Counts how many selections from elsewhere a slip with one from Cyprus still lacks, and offers to
 * fill the gap with samples from the back-end. The exported check and the widget share that count,
 * so they agree on the same selections; only the widget also asks for a login. A tap requests the
 * samples, swaps them for the earlier ones in the coupon, and the count is then taken anew from
 * the changed slip.
 */
import { isSample } from '@/bets/bet_selection';
import { BlinkWell } from '@/components/buttons/blink_well';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { asInt, asList, asNumber, isMap } from '@/core/json';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { asWords } from '@/core/words';
import { MainNavigator } from '@/navigation/main_navigator';
import type { BetEventDetailsModel } from '../domain/bet_event_details';
import type { Selections } from '../domain/selection_list';
import { SlipSettings } from '../settings';
import { CouponProvider } from '../shared/coupon_provider';
import { StakesProvider } from '../stakes/stakes_provider';
import styles from './fake_events_widget.module.css';

const CYPRUS_REGION = 660001;
const CYPRUS_CODE = 'CY';
const LEAST_OTHERS = 3;

/**
 * Either sign is enough: the region's id, or the region name of one of the teams. Names are
 * compared in upper case, so "cy" matches too, and a missing name doesn't.
 */
const isCyprusEvent = ({ regionId, team1RegName, team2RegName }: BetEventDetailsModel): boolean =>
  regionId === CYPRUS_REGION ||
  [team1RegName, team2RegName].some((name) => name?.toUpperCase() === CYPRUS_CODE);

/** How many selections from elsewhere are missing beside one from Cyprus. */
function missingOthers(selections: Selections): number {
  const cyprus = selections.filter(isCyprusEvent).length;
  const isAsked = SlipSettings.fakeMarketInput && cyprus > 0;
  // One selection from Cyprus and one other give 3 - (2 - 1) = 2 missing. With four others, 3 - 4
  // would be negative and becomes 0.
  return isAsked ? Math.max(0, LEAST_OTHERS - (selections.length - cyprus)) : 0;
}

export const needsFakeEvents = (selections: Selections): boolean => missingOthers(selections) > 0;

/** Takes sample selections from the back-end, in place of those of the last time. */
async function getFakeMarkets(coupon: CouponProvider): Promise<void> {
  const request = { command: 'get_fake_markets', params: {}, rid: 'GET_FAKE_MARKETS' };
  const { error, errorText, data } = await askOrbel(OrbelSocket, request);
  if (error) return MainNavigator.showToast(errorText, { type: 'error' });
  // Reached only after a good answer, so a failed request leaves the earlier samples in place.
  // They go before the new ones come, or each tap would add to the pile.
  coupon.remove(...coupon.selectedEvents.filter(isSample));
  coupon.addSelections(
    asList(data.details)
      .filter(isMap)
      .map((map) => {
        // The market's id also fills the game and the region. With no region names set, a sample
        // therefore counts as a selection from elsewhere, unless its market id happens to equal
        // the Cyprus region.
        const marketId = asInt(map.MarketId);
        return {
          eventId: asInt(map.SelectionId),
          eventTypeEnum: 'fake' as const,
          gameId: marketId,
          marketId,
          regionId: marketId,
          price: asNumber(map.SelectionPrice),
          team1Name: asWords(map.Team1Name),
          team2Name: asWords(map.Team2Name),
          marketName: asWords(map.MarketName),
          title: asWords(map.SelectionName),
        };
      }),
  );
}

/** Offers sample selections, where the partner's settings ask for them. */
export function FakeEventsWidget({ onTap }: { /** Called before the request. */ onTap?: () => void }) {
  const tr = useTr();
  const coupon = useProviderItself(CouponProvider);
  const count = useProvider(CouponProvider, ({ selectedEvents }) => missingOthers(selectedEvents));
  const isLoggedIn = useProvider(StakesProvider, ({ parameters }) => parameters.isLoggedIn);
  // Zero also covers a setting that is off and a slip with nothing from Cyprus.
  if (!count || !isLoggedIn) return null;
  const add = () => {
    onTap?.();
    return getFakeMarkets(coupon);
  };
  return (
    <div className={styles.panel}>
      <Text style="bodyR13_16">{tr('BETSLIP.FAKE_DESCRIPTION_TITLE', { count })}</Text>
      <BlinkWell className={styles.button} onTap={add}>
        <Icon name="plus" size={20} />
        <Text style="bodyS14">{tr('BETSLIP.FAKE_BUTTON_TITLE')}</Text>
      </BlinkWell>
    </div>
  );
}
