/*
 * Loads the login form and, when it is sent, turns whichever field holds the name into one
 * `username` for `logIn`.
 */
import { MainAnalytic } from '@/core/analytic/main_analytic';
import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { loginForm, USUAL_LOGIN } from '@/forms/engine/definitions/login';
import type { FormData } from '@/forms/engine/form_element';
import { FormElementBuilderProvider } from '@/forms/engine/form_provider';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { logIn } from '../shared/log_in';
import { isPhoneName, typedName } from '../shared/phone_name';

export const getLoginForm = () => getFormsConfig('login', USUAL_LOGIN);

/** The partner's own login form: by name, e-mail or phone. */
export class LoginFormsProvider extends FormElementBuilderProvider {
  readonly finalButtonText = 'LOGIN.BUTTONS.LOGIN';
  /**
   * Worked out once for each provider, so a form that is already open keeps the answer it began
   * with.
   */
  private readonly isPhoneName = isPhoneName();

  constructor(orbel: Orbel) {
    super(orbel);
    this.outliveReloads('login');
    // Has to start here: `getInitialItems` and `isPhoneName` are instance fields, and they are set
    // only after `super` has returned.
    void this.initializeItems();
  }

  protected getInitialItems = async () => loginForm(await getLoginForm());

  protected async performFinalAction({ remember_me, ...data }: FormData): Promise<void> {
    MainAnalytic.loginButtonFormClick();
    // Some forms take a number or an address, whichever the player fills in.
    const name = data.username || data.phone || data.email || '';
    // A phone field counts only where no username was given: { phone: "123" } makes a phone name,
    // while { username: "anna" } is one only if `isPhoneName` says so.
    const isPhone = (!data.username && Boolean(data.phone)) || this.isPhoneName;
    const username = await typedName(String(name), isPhone);
    // `username` stands after the spread, so the finished name replaces the typed one.
    // `remember_me` was split off above and counts only when it is exactly true.
    await logIn({ ...data, username }, remember_me === true);
  }
}

locator.register(LoginFormsProvider, () => new LoginFormsProvider(OrbelSocket), 'page');
