/*
 * Loads the password form from its configuration and, on submit, sends the old and new password
 * through a code confirmation to the back-end. The confirmation step calls the sender built here,
 * and saveBy, given that pending work, decides whether the success alert follows. With an onDone
 * callback, the same form also serves a login that can't go on until the password is changed.
 */
import { isLetIn } from '@/account/player_details';
import { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { tr } from '@/core/language/tr';
import { act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { type Form, type FormData, makeForm } from '@/forms/engine/form_element';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { SavedFormProvider } from '@/forms/saved_form_provider';
import { tellSaved } from '@/navigation/tell_outcome';
import { type Confirmation, confirmByCode } from '../shared/confirm_by_code';

const TEXTS = 'USER.USER_PAGE.CHANGE_PASSWORD';

/** Asks for the old password and, twice, for the new one. */
export class ChangePasswordFormsProvider extends SavedFormProvider {
  readonly finalButtonText = `${TEXTS}.BUTTON`;

  constructor(
    orbel: Orbel,
    private readonly player: () => Parameters<typeof confirmByCode>[1],
    /** For a login that goes on only with a new password. */
    private readonly onDone?: () => void,
  ) {
    super(orbel);
    // Class fields and parameter properties are set only once super() has returned, so
    // getInitialItems and player exist by this line. Started from the base constructor, the
    // loading would find them undefined.
    void this.initializeItems();
  }

  protected getInitialItems = async () => makeForm(await getFormsConfig('profile_change_password'));

  /**
   * The repeated password is split off here, so it never becomes part of the command's params.
   */
  protected async performFinalAction({ new_password_confirm, ...data }: FormData, form: Form): Promise<void> {
    const options = this.onDone ? { look: () => isLetIn(this.orbel) } : {};
    const send = (code: Confirmation) => {
      // The confirmation is spread last, so its fields win over form fields of the same name.
      const params = { ...data, ...code };
      return act(this.orbel, { command: 'update_user_password', params, rid: 'CHANGE_PASSWORD' }, options);
    };
    const telling = { title: tr(`${TEXTS}.ERROR_TITLE`), whereToLook: tr(`${TEXTS}.UNKNOWN`) };
    const sending = confirmByCode(SmsRestrictionEnum.passwordChange, this.player(), send);
    if (!(await this.saveBy(form, sending, telling))) return;
    await tellSaved(this, tr('USER.CHANGE_PASSWORD_DIALOG.TITLE'), {
      subTitle: tr('USER.CHANGE_PASSWORD_DIALOG.SUB_TITLE'),
      confirmButton: { title: tr('CHANGE_PASSWORD.BUTTONS.OK_BUTTON'), style: 'ok' },
    });
    // It runs only after the success alert has been awaited. By then the form may be disposed of,
    // and the callback is skipped.
    if (!this.isDisposed) this.onDone?.();
  }
}
