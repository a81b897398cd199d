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

/** What the assistant proposes by itself. The tabs share it, or one would change what another shows. */
export class MateAdvice extends KeptAnswer<readonly BettingMateRecommendationGroupModel[]> {
  constructor(orbel: Orbel, limit: number) {
    super(orbel, BettingMateQueries.getRecommendationsInit(limit), readGroups);
    void this.load();
  }

  protected override fetch(request: OrbelRequest): Promise<CustomOrbelAnswer> {
    return askAssistant(this.orbel, request);
  }
}
