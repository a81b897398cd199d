import type { ReactNode } from 'react';
import { onMoneyMoved } from '@/account/on_money_moved';
import type { UserProvider } from '@/account/user_provider';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { noteWallet } from '@/core/in_this_wallet';
import { asMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import type { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import type { OrbelRequest } from '@/core/orbel/queries';
import { SavedAnswer } from '@/core/orbel/saved_answer';
import { walletChanges } from '@/core/player';
import { SessionUserData } from '@/core/session/session_user_data';
import { until } from '@/core/until';
import { periodOf, type UserDepositLimitsModel } from '@/forms/engine/definitions/limits';
import { renewForm } from '@/forms/engine/dependencies';
import {
  type Form,
  type FormData,
  type FormValue,
  findElement,
  mapForm,
  requestData,
} from '@/forms/engine/form_element';
import type { CustomCheck } from '@/forms/engine/rules';
import { SavedFormProvider } from '@/forms/saved_form_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome, tellSaved } from '@/navigation/tell_outcome';
import { round } from '@/values/round';
import { readLimits } from './read_limits';

const CHANGED_TOO_SOON = ['2441', '3105', '3108'];

export interface LimitsOf {
  get: OrbelRequest;
  set: (data: FormData) => OrbelRequest;
  makeForm: (limits: UserDepositLimitsModel) => Promise<Form>;
  check?: CustomCheck;
  /** The key of a text, as `errorTitle` is. */
  buttonText: string;
  errorTitle?: string;
  /** What is said below the title when a limit can't be changed yet, in place of a word on the latest change. */
  tooSoon?: () => ReactNode;
}

/** Limits that players set themselves, with what is used of each. */
export class LimitsFormProvider extends SavedFormProvider {
  readonly finalButtonText: string;
  protected override readonly customValidationCallback: CustomCheck | undefined;
  private readonly inForce: KeptAnswer<UserDepositLimitsModel>;

  constructor(
    orbel: Orbel,
    user: UserProvider,
    private readonly subject: LimitsOf,
  ) {
    super(orbel);
    this.finalButtonText = subject.buttonText;
    this.customValidationCallback = subject.check;
    this.outliveReloads(subject.get.command);
    this.inForce = this.own(new SavedAnswer(orbel, subject.get, ({ details }) => readLimits(asMap(details))));
    this.own(this.inForce.addListener(() => this.follow()));
    // What is typed would be another sum in another wallet. That wallet's currency, and so the decimals, may come
    // after its limits.
    this.own(walletChanges.addListener(() => this.beginAnew()));
    this.own(SessionUserData.currencyChanges.addListener(() => this.renewItems()));
    // Whatever is paid in, staked or won changes what is left of the limits.
    this.own(onMoneyMoved(user, () => this.inForce.load()));
    // The player may have lowered a limit on another device.
    this.own(AppLifecycle.onResume(() => void this.inForce.load()));
    void this.initializeItems();
  }

  override get loadingError(): string {
    return this.inForce.errorText;
  }

  protected async getInitialItems(): Promise<Form> {
    const limits = this.inForce.data ?? (await firstOf(this.inForce));
    return this.subject.makeForm(limits);
  }

  protected async performFinalAction(_: FormData, form: Form): Promise<void> {
    const { initialItems } = this;
    const isSameWallet = noteWallet();
    // All limits are sent: one that was lowered in another tab must not rise again with them.
    const isKnown = await this.inForce.look(() => true);
    if (isKnown) await this.renewItems();
    if (!isKnown || !isSameWallet()) return tellOutcome(this.inForce.whyNot);
    const wanted = renewForm(form, initialItems, this.initialItems);
    const data = requestData(wanted);
    const isSaved = await this.save(wanted, this.subject.set(data), {
      title: tr(this.subject.errorTitle ?? 'USER.USER_PAGE.DEPOSIT_LIMITS.ERROR.TITLE'),
      look: () => this.inForce.look((limits) => areInForce(data, limits) || null),
    });
    if (!isSaved) return;
    if (isSameWallet()) this.inForce.correct(lowerTo(data, this.inForce.data?.limits));
    const isAtOnce = await this.inForce.look((limits) => areInForce(data, limits));
    void tellSaved(this, tr('USER.USER_ALERTS.SUCCESS_TITLE'), {
      subTitle: tr(isAtOnce ? 'USER.USER_PAGE.DEPOSIT_LIMITS.SUCCESS.TITLE' : 'LIMITS.RAISED_LATER'),
    });
  }

  protected override refuseByCode(code: string, text: string, sent: Form): boolean {
    if (!CHANGED_TOO_SOON.includes(code)) return super.refuseByCode(code, text, sent);
    this.takeBackHigher();
    const subTitleWidget = this.subject.tooSoon?.();
    void MainNavigator.showAlert(
      tr('USER.USER_PAGE.DEPOSIT-LIMITS.ERROR_3105_TITLE'),
      // Not every code for this has a text of its own.
      subTitleWidget ? { subTitleWidget } : { subTitle: tr('ORBEL_ERRORS.CLIENT_LIMIT_CHANGE_PERIOD') },
    );
    return true;
  }

  /**
   * Takes back the limits that the player has raised: only a higher one can come too soon. All limits are sent
   * together, so it would keep the player from lowering the others.
   */
  private takeBackHigher(): void {
    const isHigher = (typed: FormValue, inForce: FormValue) =>
      Boolean(inForce) && (typed === '' || Number(typed) > Number(inForce));
    this.setItems(
      mapForm(this.items, (element) => {
        const inForce = findElement(this.initialItems, element.key)?.value ?? '';
        const isTaken = periodOf(element.item.name) && isHigher(element.value, inForce);
        return isTaken ? { ...element, value: inForce } : element;
      }),
    );
  }

  private follow(): void {
    if (this.inForce.data === null) return;
    if (this.status === 'error') void this.initializeItems();
    else void this.renewItems();
  }
}

/** Waits for the first answer, good or bad. */
async function firstOf<T>(answer: KeptAnswer<T>): Promise<T> {
  void answer.load();
  await until(answer, () => answer.data !== null || answer.status === 'error');
  if (answer.data === null) throw new Error(answer.errorText);
  return answer.data;
}

/** Gives the limits once `data` is saved: those that are lower than `before` hold at once. */
const lowerTo = (data: FormData, before: UserDepositLimitsModel['limits'] = {}) => {
  const lower = Object.entries(data).flatMap(([name, value]) => {
    const [period, limit] = [periodOf(name), Number(value)];
    return period && limit && limit < (before[period] ?? Number.POSITIVE_INFINITY) ? [{ period, limit }] : [];
  });
  return (inForce: UserDepositLimitsModel): UserDepositLimitsModel => {
    const [limits, remaining] = [{ ...inForce.limits }, { ...inForce.remaining }];
    for (const { period, limit } of lower) {
      const [old = limit, left] = [limits[period], remaining[period]];
      limits[period] = Math.min(old, limit);
      if (left !== undefined && old > limit) remaining[period] = Math.max(0, round(left - old + limit, 8));
    }
    return { limits, remaining };
  };
};

/** Whether these limits hold already. Higher ones come later. */
const areInForce = (data: FormData, { limits }: UserDepositLimitsModel): boolean =>
  Object.entries(data).every(([name, value]) => {
    const period = periodOf(name);
    return !period || (value === '' ? undefined : Number(value)) === limits[period];
  });
