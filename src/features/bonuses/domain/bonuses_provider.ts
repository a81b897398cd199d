import { UserProvider } from '@/account/user_provider';
import { getBalanceByType, type ProductType } from '@/account/wallets';
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { Config } from '@/core/config/config';
import { PartnerConfig } from '@/core/config/partner_config';
import { isEmpty, type JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { onChangeOf } from '@/core/on_change_of';
import { type ActOptions, type ActOutcome, act } from '@/core/orbel/act';
import { Busy } from '@/core/orbel/busy';
import { EndingAnswer } from '@/core/orbel/ending_answer';
import { FilteredAnswer } from '@/core/orbel/filtered_answer';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { SessionUserData } from '@/core/session/session_user_data';
import { Debounce } from '@/values/debounce';
import { type BonusHistoryModel, readBonusHistory } from '../history/bonus_history_model';
import { type BonusesFilterModel, blankFilter, getBonusTypeHistory } from '../history/bonuses_filter';
import {
  type BonusesDetailsModel,
  type BonusIds,
  type BonusModel,
  bonusKey,
  type FreeSpinModel,
  findBonus,
  isClaimed,
  isSameBonus,
  readBonuses,
  readBonusesDetails,
  readFreeSpins,
  termsOf,
} from './bonus_model';
import * as queries from './bonuses_queries';

/** A bet or a round changes more than one balance: the lists are read once for all of them. */
const TOGETHER_MS = 500;

type Listed = KeptAnswer<readonly BonusIds[]>;

const endsOf = (all: readonly Pick<BonusModel, 'clientBonusExpirationDate'>[]) =>
  all.map(({ clientBonusExpirationDate }) => (clientBonusExpirationDate ?? 0) * 1_000);

/** Tells the bonuses that the player has got since: last week's, of the same offer, may still be under way. */
const isNoneOf = (known: readonly BonusIds[]) => (one: BonusIds) => !known.some(isSameBonus(one));

/** The player's bonuses and free spins, and what can be done with them. */
export class BonusesProvider extends ChangeNotifier {
  readonly sportBonuses: KeptAnswer<readonly BonusModel[]>;
  readonly casinoBonuses: KeptAnswer<readonly BonusModel[]>;
  readonly newFreeSpins: KeptAnswer<readonly FreeSpinModel[]>;
  readonly activatedFreeSpins: KeptAnswer<readonly FreeSpinModel[]>;
  /** Under the filter that was last chosen. */
  readonly bonusesHistory: FilteredAnswer<BonusesFilterModel, readonly BonusHistoryModel[]>;
  private readonly details: KeptAnswer<{ active: BonusesDetailsModel | null }>;
  /** The bonuses for which a request is under way: their buttons wait on every page that shows them. */
  private readonly busy = this.handOn(new Busy<string>());
  /** The lists are out of date, or have never been read, and no page has shown them since. */
  private isOld = true;
  private readonly pause = this.own(new Debounce(TOGETHER_MS));

  constructor(
    private readonly orbel: Orbel,
    user: Pick<UserProvider, 'userModel' | 'addListener'>,
    private readonly app: Pick<AppStateProvider, 'isForeignInSight' | 'addListener'>,
  ) {
    super();
    const list = <T extends Pick<BonusModel, 'clientBonusExpirationDate'>>(
      request: OrbelRequest,
      read: (data: JsonMap) => readonly T[],
    ) => this.handOn(this.own(new EndingAnswer(orbel, request, read, endsOf)));
    this.sportBonuses = list(queries.getSportsBooksQuery(), readBonuses);
    this.casinoBonuses = list(queries.getCasinoBonusesQuery(), readBonuses);
    this.newFreeSpins = list(queries.getNewFreeSpinsQuery(), readFreeSpins);
    this.activatedFreeSpins = list(queries.getActivatedFreeSpinsQuery(), readFreeSpins);
    this.bonusesHistory = this.handOn(
      this.own(new FilteredAnswer(orbel, blankFilter(), getBonusTypeHistory, readBonusHistory, 'bonuses')),
    );
    this.details = this.handOn(
      this.own(
        new KeptAnswer(orbel, queries.getCasinoBonusDetailsQuery(), (data) => ({
          active: isEmpty(data) ? null : readBonusesDetails(data),
        })),
      ),
    );

    // When one of these sums changes, the bonuses may have, too. A deposit starts a bonus, or brings a free bet, which
    // stands in no balance; the last bet of its wagering ends one. Rounds that the player's own money pays are
    // wagered, too: on a partner's own page, only the balance tells of them.
    const sums = () => {
      const { bonusBalance, bonusWinBalance, depositCount } = user.userModel;
      return `${bonusBalance} ${bonusWinBalance} ${depositCount} ${getBalanceByType(user.userModel, 'casino')}`;
    };
    this.own(onChangeOf(user, sums, this.growOld));
    // The limits of bonuses are read in the player's currency. After a change of the wallet, that may be known later
    // than the bonuses.
    this.own(SessionUserData.currencyChanges.addListener(this.growOld));
    // The player may have claimed or used a bonus elsewhere.
    this.own(AppLifecycle.onResume(this.growOld));
    this.own(
      onChangeOf(
        app,
        () => app.isForeignInSight,
        () => this.isOld && this.growOld(),
      ),
    );
  }

  /**
   * The lists are out of date: they are read again at once if a page shows them, and else as soon as one does. Not behind
   * a game: each of its rounds would cost the back-end five requests.
   */
  readonly growOld = (): void => {
    if (this.isHeard && !this.app.isForeignInSight) this.pause.start(() => this.fullRefresh());
    else this.isOld = true;
  };

  protected override onHeard(): void {
    super.onHeard();
    if (this.isOld) void this.fullRefresh();
  }

  get bonusesDetails(): BonusesDetailsModel | null {
    return this.details.data?.active ?? null;
  }

  /** The lists of bonuses for the products that the edition has. */
  get bonusLists(): readonly KeptAnswer<readonly BonusModel[]>[] {
    const { isCasinoEnabled, isSportEnabled } = Config;
    return [...(isCasinoEnabled ? [this.casinoBonuses] : []), ...(isSportEnabled ? [this.sportBonuses] : [])];
  }

  private get lists(): readonly Listed[] {
    const hasSpins = Config.isCasinoEnabled && PartnerConfig.isFreespinClaimable;
    return [...this.bonusLists, ...(hasSpins ? [this.newFreeSpins, this.activatedFreeSpins] : [])];
  }

  /**
   * Notes which bonuses and free spins there are. Gives a function that tells later whether a new one has come: true,
   * or null if none has, since the player may have been given something else.
   */
  async noteKeys(): Promise<() => Promise<true | null>> {
    const known = await this.keysBy('note');
    return async () => {
      const keys = known && (await this.keysBy('look'));
      return keys?.some((key) => !known?.includes(key)) || null;
    };
  }

  /** Null when the back-end doesn't say. */
  private async keysBy(way: 'note' | 'look'): Promise<readonly string[] | null> {
    const found = await Promise.all(this.lists.map((list) => list[way]((all) => all.map(bonusKey))));
    const keys = found.filter((some) => some !== null);
    return keys.length === found.length ? keys.flat() : null;
  }

  async fullRefresh(): Promise<void> {
    this.isOld = false;
    const others = [
      ...(Config.isCasinoEnabled ? [this.details] : []),
      // The history is read again only if the player has opened it.
      ...(this.bonusesHistory.status === 'idle' ? [] : [this.bonusesHistory]),
    ];
    await Promise.all([...this.lists, ...others].map((answer) => answer.load()));
  }

  get filterModel(): BonusesFilterModel {
    return this.bonusesHistory.selectedFilter;
  }

  setFilterModel = (filter: BonusesFilterModel): Promise<void> =>
    this.bonusesHistory.setSelectedFilter(filter);

  /** The product that the bonus is for: a deposit into the other balance wouldn't start it. */
  productOf = (bonus: BonusModel): ProductType =>
    this.listOf(bonus) === this.casinoBonuses ? 'casino' : 'sport';

  isBusy = (bonus: BonusIds): boolean => this.busy.has(bonusKey(bonus));

  async claimBonus(bonus: BonusModel): Promise<ActOutcome | null> {
    const list = this.listOf(bonus);
    const isTaken = this.isNoOffer(list, bonus);
    const isNew = isNoneOf((list.data ?? []).filter(isClaimed));
    const outcome = await this.change(bonus, queries.claimBonusQuery(bonus), { look: isTaken, offers: list });
    if (outcome?.is === 'done')
      MainAnalytic.activateBonus(String(bonus.id), bonus.name, `BonusType.${bonus.bonusType}`);
    return this.orClaimedBefore(outcome, () =>
      list.look((all) => {
        // Once claimed, an offer to everybody has a number of the player's own.
        const same = all.filter(({ partnerBonusId }) => partnerBonusId === bonus.partnerBonusId);
        return same.some(isNew) && same.every(isClaimed);
      }),
    );
  }

  async claimFreeSpin(spins: FreeSpinModel): Promise<ActOutcome | null> {
    const isTaken = this.isGone(this.newFreeSpins, spins);
    const isNew = isNoneOf(this.activatedFreeSpins.data ?? []);
    const outcome = await this.change(spins, queries.claimBonusQuery(spins), {
      look: isTaken,
      offers: this.newFreeSpins,
    });
    if (outcome?.is === 'done') MainAnalytic.activateBonus(String(spins.id), spins.name, 'freeSpin');
    return this.orClaimedBefore(
      outcome,
      async () =>
        (await isTaken()) &&
        this.activatedFreeSpins.look((all) => findBonus(all.filter(isNew), spins) !== undefined),
    );
  }

  /** A claim is refused, too, where the player has claimed the bonus on another device: then it is theirs. */
  private async orClaimedBefore(
    outcome: ActOutcome | null,
    isOwn: () => Promise<boolean | null>,
  ): Promise<ActOutcome | null> {
    return outcome?.is === 'refused' && (await isOwn()) ? { is: 'done', data: {} } : outcome;
  }

  cancelBonus = (bonus: BonusModel): Promise<ActOutcome | null> =>
    this.change(bonus, queries.cancelBonusQuery(bonus), {
      look: this.isGone(this.listOf(bonus), bonus),
      mayBeDone: true,
    });

  convertFreeBetToMoneyRequest = (bonus: BonusModel): Promise<ActOutcome | null> => {
    const offers = this.listOf(bonus);
    const look = this.isGone(offers, bonus);
    return this.change(bonus, queries.convertFreeBetToMoneyQuery(bonus.id), { look, offers });
  };

  async sendPromo(code: string, confirmation: { confirmation_code?: string }): Promise<ActOutcome> {
    const outcome = await act(this.orbel, queries.applyPromo(code, confirmation), async () => ({
      look: await this.noteKeys(),
    }));
    if (outcome.is === 'done') MainAnalytic.promocodeActivation(code);
    void this.fullRefresh();
    return outcome;
  }

  private listOf(bonus: BonusModel): KeptAnswer<readonly BonusModel[]> {
    return this.casinoBonuses.data?.some(isSameBonus(bonus)) ? this.casinoBonuses : this.sportBonuses;
  }

  private isGone = (list: Listed, one: BonusIds) => () => list.look((all) => !all.some(isSameBonus(one)));

  /** Whether a bonus is no longer offered. Once claimed, it may still be in the list, under the same numbers. */
  private isNoOffer = (list: KeptAnswer<readonly BonusModel[]>, bonus: BonusModel) => () =>
    list.look((all) => !all.some((one) => isSameBonus(bonus)(one) && one.acceptanceType === 'notClaimed'));

  /**
   * Null for a second tap while the first is under way. `offers`: where the bonus stands with its terms. The request
   * names none: the back-end takes those of now, whatever the player has read.
   */
  private change = (
    bonus: BonusIds & Partial<BonusModel>,
    request: OrbelRequest,
    { offers, ...options }: ActOptions & { offers?: Listed },
  ): Promise<ActOutcome | null> =>
    this.busy.run(
      bonusKey(bonus),
      () =>
        act(this.orbel, request, async () => {
          const latest = await offers?.note((all) => all.find(isSameBonus(bonus)));
          return latest && termsOf(latest) !== termsOf(bonus)
            ? { is: 'refused', text: tr('BONUSES.CHANGED'), code: '' }
            : options;
        }),
      async ({ is }) => is !== 'notSent' && this.fullRefresh(),
    );
}

locator.register(
  BonusesProvider,
  () => new BonusesProvider(OrbelSocket, locator.get(UserProvider), locator.get(AppStateProvider)),
  'player',
);
