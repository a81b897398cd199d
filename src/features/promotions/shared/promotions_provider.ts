/*
 * Keeps the codes of the promotions a player has joined and sends their changes to the back-end.
 * KeptAnswer holds the list and its news is passed on to this provider's listeners. Joining and
 * leaving share one path, which sends the command and then reads the list again.
 */
import { UserProvider } from '@/account/user_provider';
import { asList, asMap, asText } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';

/** Which promotions the player takes part in, by their codes. */
export class PromotionsProvider extends ChangeNotifier {
  private readonly codes: KeptAnswer<string[]>;

  constructor(
    private readonly orbel: Orbel,
    user: Pick<UserProvider, 'isLoggedIn' | 'addListener'>,
  ) {
    super();
    const request = { command: 'get_player_opt_ins', params: {}, rid: 'GET_PLAYER_OPT_INS' };
    // Without a login there is no request. An entry whose Code yields no text adds nothing, as
    // flatMap flattens the empty list away.
    this.codes = this.own(
      new KeptAnswer(
        orbel,
        () => (user.isLoggedIn ? request : null),
        ({ details }) => asList(details).flatMap((entry) => asText(asMap(entry).Code) || []),
      ),
    );
    this.own(this.codes.addListener(() => this.notifyListeners()));
    // Only an idle answer is loaded, so further news of the user doesn't ask again.
    this.own(user.addListener(() => this.codes.status === 'idle' && this.codes.load()));
    void this.codes.load();
  }

  get optInCodes(): readonly string[] {
    // An empty list can also mean that nothing has been loaded yet.
    return this.codes.data ?? [];
  }

  optIn = (code: string): Promise<string> => this.change('client_opt_in', 'OPT_IN', code);

  optOut = (code: string): Promise<string> => this.change('client_opt_out', 'OPT_OUT', code);

  /** Gives what went wrong, or nothing. Whether the player takes part is for the back-end to say, after a failure too. */
  private async change(command: string, rid: string, code: string): Promise<string> {
    const { error, errorText } = await askOrbel(this.orbel, { command, params: { code }, rid });
    // Awaited before returning, so callers find the reread codes once the promise settles.
    await this.codes.load();
    return error ? errorText : '';
  }
}

locator.register(PromotionsProvider, () => new PromotionsProvider(OrbelSocket, locator.get(UserProvider)), {
  ofPlayer: true,
});
