import { UserProvider } from '@/account/user_provider';
import { hasWalletEnded, type ProductType, payableBalances } from '@/account/wallets';
import { getRegion } from '@/core/config/get_region';
import { anInt, asList, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { demandSome } from '@/core/map_parsing';
import { ChangeNotifier } from '@/core/notifier';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { until } from '@/core/until';
import { forLatest } from '@/line/keep_equal';
import { readBetShops } from './bet_shops';
import { PaymentConfig } from './payment_config';
import type { PaymentSystemModel, PaymentType } from './payment_system';

const query = (command: string, rid: string): OrbelRequest => ({ command, params: {}, rid });

const ids = (value: unknown) =>
  demandSome(value, [...new Set(asList(value).flatMap((id) => anInt(id) ?? []))]);

/** The only payment system for players who aren't residents. Residents never see it. */
export const FOR_FOREIGNERS = 16112;
const separatesForeigners = getRegion(false, { orvane: true });

type Systems = readonly PaymentSystemModel[];
type Allowed = Readonly<Record<PaymentType, readonly number[]>>;

const NONE: Systems = [];

/** The balances that a system serves, of those that a payment can be for; the usual one comes first. */
export function balancesOf(system: PaymentSystemModel, type: PaymentType): readonly ProductType[] {
  const served = type === 'deposit' ? system.depositProducts : system.withdrawProducts;
  return payableBalances().filter((product) => served.includes(product));
}

const pick = (all: Systems, wanted: readonly number[], type: PaymentType): Systems =>
  wanted
    .flatMap((id) => all.find(({ paymentId }) => paymentId === id) ?? [])
    .filter((system) => balancesOf(system, type).length > 0)
    .sort((a, b) => a.order - b.order);

const forResidents = (ids: readonly number[]) => ids.filter((id) => id !== FOR_FOREIGNERS);

/** The ways to pay in that the partner offers to residents, whether or not a certain player may use them. */
export const depositSystems = (all: Systems): Systems =>
  pick(all, forResidents(all.map(({ paymentId }) => paymentId)), 'deposit');

/** The payment systems that this player may use, in and out. */
export class PaymentServices extends ChangeNotifier {
  private readonly allowed: KeptAnswer<Allowed>;
  readonly betShops;
  private readonly toSystems = forLatest((all: Systems) =>
    forLatest((allowed: Allowed) => ({
      deposit: pick(all, forResidents(allowed.deposit), 'deposit'),
      withdrawal: pick(all, forResidents(allowed.withdrawal), 'withdrawal'),
    })),
  );

  private readonly toForeigners = forLatest((all: Systems) => ({
    deposit: pick(all, [FOR_FOREIGNERS], 'deposit'),
    withdrawal: pick(all, [FOR_FOREIGNERS], 'withdrawal'),
  }));

  constructor(
    orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'addListener'>,
    private readonly catalogue: PaymentConfig,
  ) {
    super();
    let { id, isResident, depositCount, isVerified } = user.userModel;
    this.own(
      user.addListener(() => {
        const { userModel } = user;
        const isOther = userModel.id !== id || userModel.isResident !== isResident;
        // Some payment systems are open only to players who have paid in, or are verified.
        const mayHaveOthers = userModel.depositCount !== depositCount || userModel.isVerified !== isVerified;
        ({ id, isResident, depositCount, isVerified } = userModel);
        if (mayHaveOthers) this.refresh();
        if (isOther) this.notifyListeners();
      }),
    );
    this.allowed = this.own(
      new KeptAnswer(
        orbel,
        query('payment_services_v2', 'GET_PAYMENT_SERVICES'),
        ({ deposit, withdraw }: JsonMap) => ({ deposit: ids(deposit), withdrawal: ids(withdraw) }),
      ),
    );
    this.betShops = this.own(new KeptAnswer(orbel, query('get_bet_shops', 'GET_BET_SHOPS'), readBetShops));
    for (const part of [this.allowed, catalogue, this.betShops]) this.handOn(part);
    void this.load();
  }

  get status(): 'loading' | 'loaded' | 'error' {
    const parts = [this.allowed, this.catalogue];
    const isJudged = !separatesForeigners || this.user.userModel.id !== '';
    if (isJudged && parts.every(({ data }) => data)) return 'loaded';
    return parts.some(({ status }) => status === 'error') ? 'error' : 'loading';
  }

  /** Why the back-end names no payment systems; empty where it has given no reason. */
  get errorText(): string {
    return this.allowed.errorText;
  }

  systemsFor = (type: PaymentType): Systems => {
    const [all, allowed] = [this.catalogue.data, this.allowed.data];
    if (!all || !allowed || this.status !== 'loaded') return NONE;
    if (type === 'deposit' && hasWalletEnded(this.user.userModel)) return NONE;
    return (this.isForeigner ? this.toForeigners(all) : this.toSystems(all)(allowed))[type];
  };

  private get isForeigner(): boolean {
    return separatesForeigners && !this.user.userModel.isResident;
  }

  readonly load = (): Promise<unknown> => Promise.all([this.catalogue.want(), this.allowed.load()]);

  /** Waits for the answer, or for an error. A client that has just been started may have no session to ask in yet. */
  untilAnswered = (): Promise<void> => until(this, () => this.status !== 'loading');

  /** Asks again which payment systems the player may use. Those that are known stay in sight meanwhile. */
  refresh = (): void => {
    if (this.allowed.data) void this.allowed.load();
  };
}

locator.register(
  PaymentServices,
  () => new PaymentServices(OrbelSocket, locator.get(UserProvider), locator.get(PaymentConfig)),
  'player',
);
