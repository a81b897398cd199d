import { asList, isMap } from '@/core/json';
import { locator } from '@/core/locator';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SessionUserData } from '@/core/session/session_user_data';
import { readSportBonusRule, type SportBonusRuleModel } from './figures/sport_bonus_rules';

/** What the partner adds to the win of multiples. */
export class SportBonusRulesAnswer extends KeptAnswer<readonly SportBonusRuleModel[]> {
  constructor(orbel: Orbel = OrbelSocket) {
    super(
      orbel,
      { command: 'get_sport_bonus_rules', params: {}, rid: 'GET_SPORT_BONUS_RULES' },
      // Some rules make up for so many lost outcomes: they add nothing to a win.
      ({ details }) =>
        asList(details)
          .filter(isMap)
          .map(readSportBonusRule)
          .filter(({ exactLosing }) => exactLosing < 1),
    );
    // The rules name their least stakes in each currency.
    this.own(SessionUserData.currencyChanges.addListener(() => this.growOld()));
  }
}

locator.register(SportBonusRulesAnswer, () => new SportBonusRulesAnswer(), 'client');
