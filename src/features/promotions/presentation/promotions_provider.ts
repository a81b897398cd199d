import { UserProvider } from '@/account/user_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { asList, asMap, asText } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { ActOutcome } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SavedAnswer } from '@/core/orbel/saved_answer';

/** Which promotions the player takes part in, by their codes. */
export class PromotionsProvider extends ChangeNotifier {
  private readonly codes: SavedAnswer<string[]>;

  constructor(orbel: Orbel, user: Pick<UserProvider, 'isLoggedIn' | 'addListener'>) {
    super();
    const request = { command: 'get_player_opt_ins', params: {}, rid: 'GET_PLAYER_OPT_INS' };
    this.codes = this.own(
      new SavedAnswer(
        orbel,
        () => (user.isLoggedIn ? request : null),
        ({ details }) => asList(details).flatMap((entry) => asText(asMap(entry).Code) || []),
      ),
    );
    this.handOn(this.codes);
    this.own(user.addListener(() => this.codes.status === 'idle' && this.codes.load()));
    // The player may have joined or left elsewhere.
    this.own(AppLifecycle.onResume(() => this.isHeard && this.codes.load()));
  }

  protected override onHeard(): void {
    super.onHeard();
    void this.codes.load();
  }

  /** Whether it isn't known yet what the player takes part in: a tap could take them out when they want in. */
  get isLoading(): boolean {
    return this.codes.status === 'loading';
  }

  get optInCodes(): readonly string[] {
    return this.codes.data ?? [];
  }

  /** Takes the player in or out. Whether they take part is read anew afterwards, after a refusal too. */
  async setOptIn(code: string, isIn: boolean): Promise<ActOutcome> {
    const [command, rid] = isIn ? ['client_opt_in', 'OPT_IN'] : ['client_opt_out', 'OPT_OUT'];
    const outcome = await this.codes.carryOut(
      { command, params: { code }, rid },
      (codes) => {
        if (!isIn) return codes.filter((other) => other !== code);
        return codes.includes(code) ? codes : [...codes, code];
      },
      { look: () => this.codes.look((codes) => codes.includes(code) === isIn), mayBeDone: true },
    );
    await this.codes.load();
    return outcome;
  }
}

locator.register(
  PromotionsProvider,
  () => new PromotionsProvider(OrbelSocket, locator.get(UserProvider)),
  'player',
);
