import type { UserProvider } from '@/account/user_provider';
import { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import type { JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { confirmByCode } from '@/features/login/shared/confirm_by_code';
import { personalDetailsForm } from '@/forms/engine/definitions/personal_details';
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
  /** The back-end takes a profile as a whole. */
  private whole: Form = [];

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
    const document = await getFormsConfig('profile_details');
    this.whole = mapForm(personalDetailsForm(document, userModel.record), (element) =>
      // Nobody sees this form: a country that it has guessed would be saved as the player's.
      element.item.name === 'country_code' && !userModel.countryCode ? { ...element, value: '' } : element,
    );
    const asked = askedElements(document, missingFieldNames(userModel, this.type));
    return personalDetailsForm([[asked]], userModel.record);
  };

  protected async performFinalAction(asked: FormData): Promise<void> {
    const data: JsonMap = { ...requestData(this.whole), ...asked };
    const { personalDataUpdate } = SmsRestrictionEnum;
    const outcome = await confirmByCode(personalDataUpdate, this.user.userModel, (code) =>
      act(this.orbel, {
        command: 'update_user',
        params: { user_info: { ...data, ...code } },
        rid: 'UPDATE_USER_PROVIDER',
      }),
    );
    if (!outcome) return;
    if (outcome.is !== 'done') return tellOutcome(outcome);
    const { password: _, ...changes } = data;
    this.user.applyPatch(changes);
    this.onDone();
    MainNavigator.showToast(tr('USER.USER_PAGE.PERSONAL_INFORMATION.SUCCESS_DIALOG_TITLE'), {
      type: 'success',
    });
  }
}
