import { UserProvider } from '@/account/user_provider';
import { PartnerConfig } from '@/core/config/partner_config';
import { asList, asMap } from '@/core/json';
import { locator } from '@/core/locator';
import type { ActOutcome } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SavedAnswer } from '@/core/orbel/saved_answer';
import { SessionManager } from '@/core/session/session_manager';

type Types = readonly number[];

const isSame = (one: Types, other: Types) => [...one].sort().join() === [...other].sort().join();

const request = {
  command: 'get_client_confirmation_types',
  params: {},
  rid: 'get_client_confirmation_types',
};

/**
 * The actions that the player wants to confirm by a code, by their numbers. Known from the login on, since
 * `PartnerConfig.isConfirmationRequired` goes by them.
 */
export class ConfirmationTypes extends SavedAnswer<Types> {
  constructor(orbel: Orbel, user: Pick<UserProvider, 'isLoggedIn' | 'addListener'>) {
    super(
      orbel,
      () => (user.isLoggedIn && PartnerConfig.allowedConfirmTypes.length ? request : null),
      ({ details }) => asList(asMap(details).ConfirmationTypes).map(Number).filter(Number.isInteger),
    );
    this.own(this.addListener(() => this.data && SessionManager.set('confirmation_types', this.data)));
    this.own(user.addListener(() => this.status === 'idle' && this.load()));
    void this.load();
  }

  /**
   * `switched`: what the player has changed, by the numbers of the actions. The others stay as another device may have left
   * them since. `code`: for partners who want one for this change, too.
   */
  async save(
    switched: ReadonlyMap<number, boolean>,
    code: { confirmation_code?: string },
  ): Promise<ActOutcome> {
    const change = (saved: Types) =>
      [...new Set([...saved, ...switched.keys()])].filter((type) => switched.get(type) ?? true);
    const types = await this.look(change);
    if (!types) return this.whyNot;
    const saving = {
      command: 'save_client_confirmation_types',
      params: { confirmation_types: types, ...code },
      rid: 'save_client_confirmation_types',
    };
    return this.carryOut(saving, change, { look: () => this.look((saved) => isSame(saved, types)) });
  }
}

locator.register(
  ConfirmationTypes,
  () => new ConfirmationTypes(OrbelSocket, locator.get(UserProvider)),
  'player',
  { eager: true },
);
