import { UserProvider } from '@/account/user_provider';
import { GeoApiConfig } from '@/core/config/geo_api_config';
import { partnerRulesCome } from '@/core/config/partner_rules';
import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { CMSPopupProvider } from '@/features/popups/shared/cms_popup_provider';
import { registrationForm } from '@/forms/engine/definitions/registration';
import { type Form, type FormData, mapForm } from '@/forms/engine/form_element';
import { FormElementBuilderProvider } from '@/forms/engine/form_provider';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { NavigationDialogHelper } from '@/navigation/dialog_queue';
import { MainNavigator } from '@/navigation/main_navigator';
import { AccountOpener } from '../data/open_account';
import { checkLoginName } from '../domain/login_name';
import { showFailure, showFirstPage } from '../presentation/finish_registration';
import { generatePassword, generateUsername } from './credentials_generator';
import { oneClickDocument } from './one_click_form';

/** Opens an account with a name and a password that the client has made up. */
export class OneClickRegistrationProvider extends FormElementBuilderProvider {
  readonly finalButtonText = 'REGISTRATION.BUTTONS.REGISTER';
  protected override readonly customValidationCallback = checkLoginName;
  private readonly accounts: AccountOpener;
  /**
   * Password and username stay the same for every try, so that a lost answer can't leave an account that nobody can
   * enter.
   */
  private readonly password = generatePassword();
  private username: string | undefined;

  constructor(orbel: Orbel) {
    super(orbel);
    this.accounts = new AccountOpener(orbel);
    this.outliveReloads('one_click');
    // On a slow line the player's country comes after the form, which begins with another one.
    const isUntouched = () => this.status === 'loaded' && !this.isBusy && !this.hasChanges();
    this.own(GeoApiConfig.countryChanges.addListener(() => isUntouched() && this.renewItems()));
    void this.initializeItems();
  }

  protected async getInitialItems(): Promise<Form> {
    // The partner's rules name the currencies.
    if (!(await partnerRulesCome(this.orbel))) throw new Error('There is no session.');
    // If the partner's form can't be loaded, the rules of this one are enough.
    const classic = await getFormsConfig('registration').catch(() => []);
    const name = classic.flat(2).find((item) => item.name === 'username' && item.type === 'text');
    const hasRules = Object.values(name?.rules ?? {}).some((rule) => rule !== null);
    const form = registrationForm(oneClickDocument(hasRules ? name?.rules : undefined));
    return mapForm(form, (element) => {
      if (element.item.name !== 'username') return element;
      this.username ??= generateUsername(element.item.rules);
      return { ...element, value: this.username };
    });
  }

  protected async performFinalAction(data: FormData, form: Form): Promise<void> {
    const outcome = await this.accounts.open({ ...data, password: this.password }, { isOneClick: true });
    if (!outcome || (outcome.is === 'refused' && this.refuseByCode(outcome.code, outcome.text, form))) return;
    if (outcome.is !== 'open') return showFailure(outcome);
    const { username, password, canLogin } = outcome;
    // The password is shown before anything can go wrong, or another question comes up: nobody else knows it.
    const shown = NavigationDialogHelper.addToQue(() =>
      MainNavigator.showDialog('CredentialsDialog', { username, password }, { isDismissible: false }),
    );
    const user = locator.get(UserProvider);
    if (canLogin && !user.isLoggedIn) await user.loginWithPassword(username, password, 'joined');
    await shown;
    // Somebody else has come in by another tab, or the new player has left the form: they stay where they are.
    if (this.isDisposed || (user.isLoggedIn && user.road !== 'joined')) return;
    showFirstPage();
    if (canLogin && !user.isLoggedIn) void MainNavigator.push('LoginPage');
    void locator.get(CMSPopupProvider).showAfterRegistration();
  }
}

locator.register(OneClickRegistrationProvider, () => new OneClickRegistrationProvider(OrbelSocket), 'page');
