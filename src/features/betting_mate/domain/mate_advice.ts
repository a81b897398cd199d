import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import type { OrbelRequest } from '@/core/orbel/queries';
import {
  askAssistant,
  BettingMateQueries,
  type BettingMateRecommendationGroupModel,
  readGroups,
} from '../data/assistant';

const PAUSE_MS = 60_000;

/** What the assistant proposes by itself. The tabs share it, or one would change what another shows. */
export class MateAdvice extends KeptAnswer<readonly BettingMateRecommendationGroupModel[]> {
  private askedAt = 0;
  private more: ReturnType<typeof setTimeout> | undefined;

  constructor(orbel: Orbel, limit: number) {
    super(orbel, BettingMateQueries.getRecommendationsInit(limit), readGroups);
    this.own(() => clearTimeout(this.more));
    void this.load();
  }

  /** Asks anew once the proposals are used up, but not all the time: the assistant may propose the same again. */
  wantMore(): void {
    if (this.status !== 'loaded' || this.isAwaited) return;
    this.more ??= setTimeout(
      () => {
        this.more = undefined;
        void this.load();
      },
      this.askedAt + PAUSE_MS - performance.now(),
    );
  }

  protected override fetch(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    this.askedAt = performance.now();
    return askAssistant(this.orbel, request);
  }
}
