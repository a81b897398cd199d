import { asId, asList, asMap, asNumber, asText, type JsonMap } from '@/core/json';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import { Subscription } from '@/core/orbel/subscription';
import { getChildrenBalances, getUserInfo } from './account_queries';
import { patchUser, readUser, type UserModel, type UserWalletModel } from './user_model';

interface RecordListener {
  /** The whole record: at first, and again in each new session. */
  onRecord(user: UserModel, isFirst: boolean): void;
  onChange(user: UserModel): void;
  /** An update as it came: not all of it belongs to the record. */
  onNews(changes: JsonMap): void;
  /** The back-end wouldn't give the record. It is asked for again once this has ended. */
  onRefused(): Promise<void>;
  /**
   * The session is another player's: this one would see that player's account, and pay from it. `isAgain`: so was the one
   * before. The first may have been mixed up, twice it is the login.
   */
  onStranger(isAgain: boolean): void;
}

/** The live record of one player, from the login to the logout. */
export class UserRecord {
  private user: UserModel | null = null;
  private wallets: readonly UserWalletModel[] = [];
  private isDisposed = false;
  private hasStranger = false;
  private readonly subscription: Subscription;

  constructor(
    private readonly orbel: Orbel,
    private readonly userId: string,
    private readonly listener: RecordListener,
  ) {
    this.subscription = new Subscription(orbel, getUserInfo(), {
      onData: ({ profile }) => this.take(asMap(profile)),
      onUpdate: ({ profile }) => this.update(asMap(asMap(profile)[userId])),
      beforeRetry: (ask) => listener.onRefused().then(ask),
    });
  }

  dispose(): void {
    this.isDisposed = true;
    this.subscription.dispose();
  }

  ask(): void {
    this.subscription.ask();
  }

  patch(changes: JsonMap): void {
    if (!this.user) return;
    this.user = patchUser(this.user, changes);
    this.listener.onChange(this.user);
  }

  private take(profile: JsonMap): void {
    const [[key, own] = []] = Object.entries(profile);
    if (!key) return this.subscription.askLater();
    const wasStranger = this.hasStranger;
    this.hasStranger = (asId(asMap(own).id) || key) !== this.userId;
    if (this.hasStranger) return this.listener.onStranger(wasStranger);
    const isFirst = !this.user;
    // Some back-ends name the player only by the key.
    this.user = readUser({ ...asMap(own), id: this.userId }, this.wallets);
    this.listener.onRecord(this.user, isFirst);
    void this.getWalletsInfo();
  }

  private update(changes: JsonMap): void {
    this.patch(changes);
    this.listener.onNews(changes);
  }

  /** Asks for the balances of the player's other wallets: no update tells of them. */
  async getWalletsInfo(): Promise<void> {
    const { error, data } = await askOrbel(this.orbel, getChildrenBalances());
    if (error || this.isDisposed || !this.user) return;
    this.wallets = asList(data.details)
      .map(asMap)
      .map(({ ClientId, CurrencyId, Balance }) => ({
        clientId: asNumber(ClientId),
        currencyId: asText(CurrencyId),
        balance: asNumber(Balance),
      }));
    this.user = readUser(this.user.record, this.wallets);
    this.listener.onChange(this.user);
  }
}
