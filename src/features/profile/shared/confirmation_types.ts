import { UserProvider } from '@/account/user_provider';
import { PartnerConfig } from '@/core/config/partner_config';
import { asList, asMap } from '@/core/json';
import { locator } from '@/core/locator';
import { type ActOutcome, act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SavedAnswer } from '@/core/orbel/saved_answer';
import { SessionManager } from '@/core/session/session_manager';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { now } from '@/core/time/now';

type Types = readonly number[];

/** Other tabs read the list anew when this changes. */
const CHANGED = `${OF_PLAYER}confirmation_types_changed`;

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
    this.own(Store.onChangeElsewhere(CHANGED, () => this.growOld()));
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
    const look = () => this.look((saved) => isSame(saved, types));
    const outcome = await act(this.orbel, saving, { look });
    if (outcome.is !== 'done') return outcome;
    this.correct(change);
    Store.set(CHANGED, now());
    return outcome;
  }
}

locator.register(
  ConfirmationTypes,
  () => new ConfirmationTypes(OrbelSocket, locator.get(UserProvider)),
  'player',
  { eager: true },
);
