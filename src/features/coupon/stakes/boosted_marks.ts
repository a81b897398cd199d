import { partnerDocument } from '@/core/config/feature_settings';
import { PartnerConfig } from '@/core/config/partner_config';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { BoostedSelectionsProvider } from '@/line/boosted_selections_provider';
import type { IsBoosted } from '../domain/bet_item';

const never = () => false;

/** Which selections are offered at raised odds. The back-end is asked only if those don't count for bonuses. */
export class BoostedMarks extends ChangeNotifier {
  /** A new function whenever its answers may have changed. Null until the back-end has answered. */
  isBoosted: IsBoosted | null = never;

  private provider: BoostedSelectionsProvider | null = null;
  private known: unknown = null;

  constructor() {
    super();
    // The partner's rules come with the first session, and the slip can be there before.
    this.own(partnerDocument.addListener(this.begin));
    this.begin();
  }

  /** Asks anew, unless the first answer is still on its way. */
  load(): void {
    if (this.provider?.isLoaded) void this.provider.load();
  }

  private readonly begin = () => {
    if (this.provider || !PartnerConfig.excludeBoostedSelectionsFromBonuses) return;
    this.provider = locator.get(BoostedSelectionsProvider);
    this.isBoosted = null;
    this.own(this.provider.addListener(this.renew));
    this.notifyListeners();
    this.renew();
  };

  private readonly renew = () => {
    const { provider } = this;
    if (!provider?.isLoaded || provider.boostedSelections === this.known) return;
    this.known = provider.boostedSelections;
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
}
