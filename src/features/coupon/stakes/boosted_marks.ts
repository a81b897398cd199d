import { PartnerConfig } from '@/core/config/partner_config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { BoostedSelectionsProvider } from '@/line/boosted_selections_provider';
import type { IsBoosted } from '../domain/bet_item';

const never = () => false;

/** Which selections are offered at raised odds. Nobody asks unless the partner leaves those out of its bonuses. */
export class BoostedMarks extends ChangeNotifier {
  /** Another function whenever its answers may be others. Null until the back-end has answered. */
  isBoosted: IsBoosted | null = never;

  constructor() {
    super();
    if (!PartnerConfig.excludeBoostedSelectionsFromBonuses) return;
    const provider = locator.get(BoostedSelectionsProvider);
    const renew = () => {
      const { boostedSelections, isLoaded } = provider;
      if (boostedSelections === this.known || !isLoaded) return;
      this.known = boostedSelections;
      this.isBoosted = ({ gameId, marketId, isLive, eventId }) =>
        marketId
          ? provider.checkIfMarketIsBoosted({
              eventId: String(gameId),
              marketId,
              isLive: isLive ?? false,
              selectionEventId: eventId,
            })
          : provider.checkIfEventIsBoosted(String(gameId), isLive ?? false);
      this.notifyListeners();
    };
    this.isBoosted = null;
    this.own(provider.addListener(renew));
    renew();
  }

  private known: unknown = null;
}
