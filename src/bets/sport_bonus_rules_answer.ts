import { asList, isMap } from '@/core/json';
import { locator } from '@/core/locator';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { readSportBonusRule, type SportBonusRuleModel } from './figures/sport_bonus_rules';

/** What the partner adds to the win of multiples. */
export class SportBonusRulesAnswer extends KeptAnswer<readonly SportBonusRuleModel[]> {}

locator.register(
  SportBonusRulesAnswer,
  () =>
    new SportBonusRulesAnswer(
      OrbelSocket,
      { command: 'get_sport_bonus_rules', params: {}, rid: 'GET_SPORT_BONUS_RULES' },
      ({ details }) => asList(details).filter(isMap).map(readSportBonusRule),
    ),
  'client',
);
