import { PartnerConfig } from '@/core/config/partner_config';
import { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { tr } from '@/core/language/tr';
import { act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { makeForm } from '@/forms/engine/form_element';
import { FormElementBuilderProvider } from '@/forms/engine/form_provider';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import { sendSmsFunction } from '../shared/send_sms_function';

const TEXTS = 'USER.USER_PAGE.CHANGE_PASSWORD';

/** The old password and, twice, the new one. */
export class ChangePasswordFormsProvider extends FormElementBuilderProvider {
  readonly finalButtonText = `${TEXTS}.BUTTON`;

  constructor(
    private readonly orbel: Orbel,
    private readonly username: string,
    private readonly onDone: () => void,
  ) {
    super();
    void this.initializeItems();
  }

  protected getInitialItems = async () => makeForm(await getFormsConfig('profile_change_password'));

  protected async performFinalAction(): Promise<void> {
    const { new_password_confirm, ...data } = this.getRequestData();
    const confirmation = await this.confirm();
    // Whoever goes back from the code doesn't want a new password any more.
    if (!confirmation) return;
    const params = { ...data, ...confirmation };
    const request = { command: 'update_user_password', params, rid: 'CHANGE_PASSWORD' };
    const outcome = await act(this.orbel, request);
    if (outcome.is !== 'done') {
      return tellOutcome(outcome, {
        title: tr(`${TEXTS}.ERROR_TITLE`),
        whereToLook: tr(`${TEXTS}.UNKNOWN`),
      });
    }
    await MainNavigator.showAlert(tr('USER.CHANGE_PASSWORD_DIALOG.TITLE'), {
      subTitle: tr('USER.CHANGE_PASSWORD_DIALOG.SUB_TITLE'),
      confirmButton: { title: tr('CHANGE_PASSWORD.BUTTONS.OK_BUTTON'), style: 'ok' },
    });
    this.onDone();
  }

  private async confirm() {
    if (!PartnerConfig.isConfirmationRequired(SmsRestrictionEnum.passwordChange, undefined)) return {};
    const username = this.username.replaceAll('+', '');
    const receiver = { phoneNumber: this.username, email: this.username, username };
    const confirmation_code = await sendSmsFunction(SmsRestrictionEnum.passwordChange, receiver);
    return confirmation_code ? { confirmation_code } : null;
  }
}
