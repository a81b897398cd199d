import { whyKeptOut } from '@/account/login/login_answer';
import type { LogoutReason } from '@/account/login/login_events';
import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { recordComesSoon } from '@/account/record_comes';
import type { UserProvider } from '@/account/user_provider';
import { allMoney } from '@/account/wallets';
import { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { inThisWallet } from '@/core/in_this_wallet';
import { tr, translations } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { type ActOutcome, act } from '@/core/orbel/act';
import { sessionWithin } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askOrbel } from '@/core/orbel/orbel_request';
import type { OrbelRequest } from '@/core/orbel/queries';
import { moneyText } from '@/core/session/session_currency';
import { endText } from '@/core/time/end_text';
import { now } from '@/core/time/now';
import { TimeModel } from '@/core/time/time_model';
import { type Confirmation, confirmByCode } from '@/features/login/shared/confirm_by_code';
import type { FormRows } from '@/forms/engine/form_document';
import { type Form, type FormData, makeForm, mapForm } from '@/forms/engine/form_element';
import { FormElementBuilderProvider } from '@/forms/engine/form_provider';
import { agree } from '@/navigation/ask';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { getUserDepositLimits } from '../money/limits_queries';
import { type ExcType, setUserExclusion } from './exclusion_queries';

export interface Exclusion {
  excType: ExcType;
  getDocument: () => Promise<readonly FormRows[]>;
  /** Names the lengths where the document has no keys for them. */
  lengthText?: (minutes: number) => string;
  /** The keys of the button's text and of the question. */
  buttonText: string;
  question: { title: string; subTitle?: string; yes: string; no: string };
  /** The key of a text that says what happens at `{date}`. Without one, players read that the exclusion ends then. */
  end?: string;
  /** The key of a text on the `{sum}` that the player can't withdraw while they are shut out. */
  money?: string;
  /** Why the player is logged out. Without a reason they stay logged in. */
  logout?: LogoutReason;
  hasPassword: () => boolean;
  /** Whether the player confirms the exclusion with a code, where the partner wants one for changed details. */
  isConfirmed?: boolean;
}

const MINUTE_MS = 60_000;
const SESSION_MS = 15_000;

/** The name of the field that says how long the exclusion lasts. */
const LENGTH = 'minutes';

const ENDLESS = TimeModel.minutes({ unit: 'infinite', value: 1 });

/** When something ends that begins now. Undefined for good, and where the length makes no sense. */
const endOf = (minutes: number): number | undefined =>
  minutes > 0 && minutes < ENDLESS ? now() + minutes * MINUTE_MS : undefined;

const endIn = (minutes: number): string => {
  const end = endOf(minutes);
  return end ? endText(end) : '';
};

/**
 * The form by which players shut themselves out, for a while or for good. The exclusion holds from the back-end's
 * answer on.
 */
export class ExclusionFormProvider extends FormElementBuilderProvider {
  readonly finalButtonText: string;

  constructor(
    orbel: Orbel,
    private readonly user: UserProvider,
    private readonly exclusion: Exclusion,
  ) {
    super(orbel);
    this.finalButtonText = exclusion.buttonText;
    this.outliveReloads(`exclusion_${exclusion.excType}`);
    const renewEnds = () => this.setItems(this.withEnds(this.items));
    this.every(MINUTE_MS, renewEnds);
    this.own(translations.addListener(renewEnds));
    void this.initializeItems();
  }

  /** Adds to each length that the player can choose when it would end. */
  private withEnds(form: Form): Form {
    const { lengthText } = this.exclusion;
    return mapForm(form, (element) => {
      const { item } = element;
      if (item.name !== LENGTH) return element;
      const options = item.options.map((option) => {
        const minutes = Number(option.value);
        const date = endIn(minutes);
        const label = lengthText?.(minutes) ?? option.label;
        return { ...option, label, note: date && tr('LIMITS.UNTIL', { date }) };
      });
      return { ...element, item: { ...item, options } };
    });
  }

  protected async getInitialItems(): Promise<Form> {
    // Only the session tells whether a password is asked for.
    if (!(await sessionWithin(this.orbel, SESSION_MS))) throw new Error('There is no session.');
    const steps = makeForm(await this.exclusion.getDocument());
    if (this.exclusion.hasPassword()) return this.withEnds(steps);
    return this.withEnds(
      steps.map((step) => new Map([...step].filter(([, { item }]) => item.type !== 'password'))),
    );
  }

  protected async performFinalAction(data: FormData, form: Form): Promise<void> {
    const { excType, isConfirmed = false, logout } = this.exclusion;
    const minutes = Number(data[LENGTH]) || 0;
    // Whoever goes over to another wallet meanwhile hasn't asked to be shut out of that one.
    const isStillWanted = inThisWallet(() => !this.isDisposed);
    // The question names the money that the player leaves behind, in whichever wallet.
    if (this.moneyKey(minutes)) await recordComesSoon(this.user, () => this.user.getWalletsInfo());
    if (!isStillWanted()) return;
    // A closed account gives nothing back. A break protects, and doesn't wait any longer.
    if (logout === 'closure' && !this.user.userModel.id) return tellOutcome({ is: 'notSent' });
    if (!(await this.isSure(minutes))) return;
    const send = (code: Confirmation) => this.send(setUserExclusion(excType, { ...data, ...code }), minutes);
    const { personalDataUpdate } = SmsRestrictionEnum;
    const outcome = await confirmByCode(personalDataUpdate, this.user.userModel, send, isConfirmed);
    if (!outcome) return;
    if (outcome.is === 'done') {
      if (logout) await this.user.logOutUser(logout, endOf(minutes));
      else await this.tellBlock(minutes);
    } else if (outcome.is !== 'refused' || !this.refuseByCode(outcome.code, outcome.text, form))
      await tellOutcome(outcome);
  }

  private isSure(minutes: number): Promise<boolean> {
    const { title, subTitle, yes, no } = this.exclusion.question;
    const texts = [subTitle && tr(subTitle), this.endAfter(minutes), this.moneyText(minutes)];
    // `agree` notices when the player has gone over to another wallet: only that one would be shut out.
    return agree(tr(title), {
      subTitle: texts.filter(Boolean).join('\n'),
      alertSystemActionsPosition: 'vertical',
      // Both buttons look the same, so that neither answer is suggested.
      confirmButton: { title: tr(yes), style: 'ok' },
      cancelButton: { title: tr(no), style: 'ok' },
    });
  }

  private endAfter(minutes: number): string {
    const date = endIn(minutes);
    return date && tr(this.exclusion.end ?? 'LIMITS.ENDS', { date });
  }

  /** Whoever is shut out for good has no end to wait for: the money has to be withdrawn before. */
  private moneyKey(minutes: number): string | undefined {
    const { logout, money } = this.exclusion;
    return logout && minutes >= ENDLESS ? 'LIMITS.MONEY_LOST' : money;
  }

  private moneyText(minutes: number): string {
    const money = this.moneyKey(minutes);
    const sums = allMoney(this.user.userModel).map(({ amount, currency }) => moneyText(amount, currency));
    if (!money || !sums.length) return '';
    return tr(money, { sum: locator.get(QuickActionsProvider).isIncognito ? '***' : sums.join(' + ') });
  }

  private async send(request: OrbelRequest, minutes: number): Promise<ActOutcome> {
    const { logout: reason } = this.exclusion;
    // Whatever else is asked for meanwhile may be refused before the answer is here, and end the login.
    if (reason)
      this.user.expectLogout(reason === 'closure' ? 'closureLikely' : 'breakLikely', {
        reason,
        until: endOf(minutes),
      });
    const outcome = await act(this.orbel, request, { look: () => this.isExcluded() });
    if (outcome.is !== 'unknown') this.user.expectLogout(null);
    return outcome;
  }

  /**
   * Whether the player is shut out, after a lost answer: the back-end refuses all that they ask for then. If the
   * exclusion only comes later, asking for it a second time does no harm.
   */
  private async isExcluded(): Promise<boolean | null> {
    // If the login has been refused meanwhile, the player has been told of that.
    if (!this.exclusion.logout || !this.user.isLoggedIn) return null;
    const { error, errorCode } = await askOrbel(this.orbel, getUserDepositLimits());
    if (error && !['exclusion', 'register'].includes(whyKeptOut(errorCode) ?? '')) return null;
    return error;
  }

  private async tellBlock(minutes: number): Promise<void> {
    // The page of the block stays open: by now the player may be typing in another of its tabs.
    this.setItems(this.withEnds(this.initialItems));
    await MainNavigator.showAlert(tr('LIMITS.BLOCKED'), { subTitle: this.endAfter(minutes) });
  }
}
