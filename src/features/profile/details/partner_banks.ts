/*
 * Asks the back-end for the partner's banks in the player's country and turns the answer into
 * value and label pairs for a form. The request is a function, so it reads the country code at the
 * time it is called. A new country code renews the answer. The locator hands the instance out
 * under 'player'.
 */
import { UserProvider } from '@/account/user_provider';
import { asId, asList, asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { onChangeOf } from '@/core/on_change_of';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { asWords } from '@/core/words';
import type { FormElementOptionDto } from '@/forms/engine/form_document';

/** The banks that the partner pays to in the player's country, as choices of a form. */
export class PartnerBanks extends KeptAnswer<readonly FormElementOptionDto[]> {
  constructor(orbel: Orbel, user: Pick<UserProvider, 'userModel' | 'addListener'>) {
    const request = () => {
      const { countryCode } = user.userModel;
      // The code 'de' is sent as 'DE'; without a country the params stay empty.
      const params = countryCode ? { country_code: countryCode.toUpperCase() } : {};
      return { command: 'get_partner_banks', params, rid: 'GET_PARTNER_BANKS' };
    };
    // A choice needs both parts, so an entry whose id or name comes out empty is dropped.
    super(orbel, request, ({ details }) =>
      asList(details)
        .map(asMap)
        .map(({ Id, Name }) => ({ value: asId(Id), label: asWords(Name) }))
        .filter(({ value, label }) => value && label),
    );
    const country = () => user.userModel.countryCode;
    this.own(onChangeOf(user, country, () => this.renew()));
  }
}

locator.register(PartnerBanks, () => new PartnerBanks(OrbelSocket, locator.get(UserProvider)), 'player');
