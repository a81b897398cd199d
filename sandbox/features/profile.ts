/*
 * Sets up a player's own pages and answers their commands: the banks of a country, and which
 * actions the player wants confirmed by a code. `enter` first merges navigation and permitted
 * confirmation types into the shared documents, then registers commands that each start by
 * requiring a logged-in player. The choice is kept on the player object, where one command writes
 * it and another reads it.
 */
import type { Player } from '../core/accounts';
import { Purpose, requireCode } from '../core/confirmations';
import { merge } from '../core/documents';
import { Refusal, WRONG_INPUT } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

/** The player's own pages, in the partner's order. The client shows those that it knows. */
const PAGES = [
  ...['details', 'verify-account', 'change-password', 'notifications-settings'],
  ...['two-factor-authentication', 'confirmation-settings', 'occupation'],
  ...['deposit-limits', 'bet-limits', 'loss-limits', 'limits-history'],
  ...['reality-checks', 'session-duration', 'timeout-limits', 'betting-block', 'availabilityPeriod'],
  ...['self-exclusion', 'gam-stop', 'account-closure'],
];

/** What players may have confirmed by a code beyond what the partner demands. */
const OWN_CHOICE = [Purpose.login, Purpose.passwordChange, Purpose.personalDataUpdate, Purpose.withdraw];

const BANKS: Record<string, string[]> = {
  DE: ['Nordbank', 'Kapital & Co.', 'Sparverein Elbe', 'Volkshaus Bank'],
  AT: ['Donaubank', 'Alpenkasse'],
};

export function enter(sandbox: Sandbox): void {
  const { documents, orbel, accounts } = sandbox;
  merge(documents.settings, {
    accountNavigation: {
      profile: { order: 2, pages: PAGES },
      'deposit-limits': { order: 9, pages: ['deposit-limits'] },
    },
    userAuthentication: { emailVerificationEnable: true, phoneNumberVerificationEnable: true },
  });
  // The client is offered the same list that `save_client_confirmation_types` checks against, so
  // the two can't drift apart.
  merge(documents.session.partner_config, { allowed_confirm_types: OWN_CHOICE });

  orbel.commands.set('get_partner_banks', ({ country_code }, client) => {
    accounts.requirePlayer(client);
    // A country without an entry gives an empty list, not a refusal.
    const names = BANKS[String(country_code)] ?? [];
    // The Id is the first four letters in capitals: 'Nordbank' becomes 'NORD', with Order 0. Banks
    // of one country must therefore differ in their first four letters.
    return { details: names.map((Name, Order) => ({ Id: Name.slice(0, 4).toUpperCase(), Name, Order })) };
  });

  orbel.commands.set('get_client_confirmation_types', (_params, client) => ({
    result: 0,
    details: { ConfirmationTypes: accounts.requirePlayer(client).confirms ?? [] },
  }));
  orbel.commands.set(
    'save_client_confirmation_types',
    ({ confirmation_types, confirmation_code }, client) => {
      const player: Player = accounts.requirePlayer(client);
      // An empty array passes, which is how a player gives up all confirmations. One unknown type
      // refuses the whole list.
      if (
        !Array.isArray(confirmation_types) ||
        !confirmation_types.every((type) => OWN_CHOICE.includes(type))
      )
        throw new Refusal(WRONG_INPUT);
      // Comes after the check of the list and before the change. Its result isn't used, so it can
      // stop the change only by throwing.
      requireCode(sandbox, player, Purpose.ownChoice, confirmation_code);
      player.confirms = confirmation_types;
    },
  );
}
