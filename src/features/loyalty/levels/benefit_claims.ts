import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { type ActOutcome, act } from '@/core/orbel/act';
import { Busy } from '@/core/orbel/busy';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { noteBonuses } from '@/features/bonuses/shared/refresh_bonuses';

/** The benefit has been claimed before: on another device, or before a reload. */
const ALREADY_DONE = '2090';

/** What the player activates on the levels. */
export class BenefitClaims extends ChangeNotifier {
  private readonly busy = this.handOn(new Busy<number>());
  /** The back-end doesn't say what has been claimed: it refuses a second claim, until the benefit is due again. */
  private readonly claimed = new Set<number>();

  constructor(private readonly orbel: Orbel) {
    super();
    this.own(
      onNewSession(orbel, () => {
        this.claimed.clear();
        this.notifyListeners();
      }),
    );
  }

  isBusy = this.busy.has;
  isClaimed = (id: number): boolean => this.claimed.has(id);

  /** Null for a second tap, on whichever card. */
  async claim(id: number): Promise<ActOutcome | null> {
    if (this.isClaimed(id)) return null;
    return this.busy.run(id, async () => {
      const params = { loyalty_benefit_id: id };
      const outcome = await act(
        this.orbel,
        { command: 'claim_loyalty_benefit', params, rid: 'CLAIM_LOYALTY_BENEFIT' },
        async () => {
          // The code of the bonuses can get lost on its way.
          const look = await noteBonuses().catch(() => null);
          return look ? { look } : { is: 'notSent' };
        },
      );
      const wasClaimed = outcome.is === 'refused' && outcome.code === ALREADY_DONE;
      if (outcome.is === 'done' || wasClaimed) this.claimed.add(id);
      return outcome;
    });
  }
}

locator.register(BenefitClaims, () => new BenefitClaims(OrbelSocket), 'player');
