import type { UserProvider } from '@/account/user_provider';
import type { JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { confirmDetails } from '@/features/login/shared/confirm_by_code';
import { personalDetailsForm } from '@/forms/engine/definitions/personal_details';
import type { FormRows } from '@/forms/engine/form_document';
import { type Form, type FormData, mapForm, requestData } from '@/forms/engine/form_element';
import { FormElementBuilderProvider } from '@/forms/engine/form_provider';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import type { PaymentType } from '../shared/payment_system';
import { askedElements, missingFieldNames } from './missing_fields';

/** Asks for what the profile lacks before a payment, and saves it there. */
export class PaymentUnlockFormsProvider extends FormElementBuilderProvider {
  readonly finalButtonText = 'PERSONAL_INFORMATION.BUTTON.SAVE';
  private document: readonly FormRows[] = [];

  constructor(
    orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'applyPatch'>,
    private readonly type: PaymentType,
    private readonly onDone: () => void,
  ) {
    super(orbel);
    void this.initializeItems();
  }

  protected getInitialItems = async () => {
    const { userModel } = this.user;
    this.document = await getFormsConfig('profile_details');
    const asked = askedElements(this.document, missingFieldNames(userModel, this.type));
    return personalDetailsForm([[asked]], userModel.record);
  };

  /**
   * The back-end takes a profile as a whole. It is read as it is by now: another device, or the support, may have
   * changed it since the form was opened.
   */
  private get whole(): Form {
    const { record, countryCode } = this.user.userModel;
    return mapForm(personalDetailsForm(this.document, record), (element) =>
      // Nobody sees this form: a country that it has guessed would be saved as the player's.
      element.item.name === 'country_code' && !countryCode ? { ...element, value: '' } : element,
    );
  }

  protected async performFinalAction(asked: FormData, form: Form): Promise<void> {
    let data: JsonMap = {};
    const outcome = await confirmDetails(this.user.userModel, asked, (code) => {
      data = { ...requestData(this.whole), ...asked };
      return act(this.orbel, {
        command: 'update_user',
        params: { user_info: { ...data, ...code } },
        rid: 'UPDATE_USER_PROVIDER',
      });
    });
    if (!outcome || (outcome.is === 'refused' && this.refuseByCode(outcome.code, outcome.text, form))) return;
    if (outcome.is !== 'done') return tellOutcome(outcome);
    const { password: _, ...changes } = data;
    this.user.applyPatch(changes);
    this.onDone();
    MainNavigator.showToast(tr('USER.USER_PAGE.PERSONAL_INFORMATION.SUCCESS_DIALOG_TITLE'), {
      type: 'success',
    });
  }
}
