import { isInRecord } from '@/account/player_details';
import { UserProvider } from '@/account/user_provider';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { onChangeOf } from '@/core/on_change_of';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { realityCheckForm } from '@/forms/engine/definitions/account';
import { type Form, type FormData, findByType } from '@/forms/engine/form_element';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { SavedFormProvider } from '@/forms/saved_form_provider';
import { tellSaved } from '@/navigation/tell_outcome';

const SUCCESS = 'USER.USER_PAGE.REALITY_CHECK.SUCCESS_DIALOG';

/** How often a player wants to be reminded of the time. */
export class RealityCheckFormsProvider extends SavedFormProvider {
  readonly finalButtonText = 'USER.USER_PAGE.REALITY_CHECK.MODAL.BUTTON.CONFIRM';

  constructor(
    orbel: Orbel,
    private readonly user: UserProvider,
  ) {
    super(orbel);
    this.outliveReloads('reality_check');
    // The player's record may come after the form, and they may choose anew on another device.
    const inForce = () => user.userModel.activeTimeInCasino;
    this.own(onChangeOf(user, inForce, () => this.renewItems()));
    void this.initializeItems();
  }

  protected async getInitialItems() {
    const document = await getFormsConfig('profile_reality');
    return realityCheckForm(document, this.user.userModel.activeTimeInCasino);
  }

  protected async performFinalAction(data: FormData, form: Form): Promise<void> {
    // The partner's document names the field.
    const seconds = Number(findByType(form, 'radio')?.value);
    const inForce = { active_time_in_casino: seconds };
    const isSaved = await this.save(
      form,
      { command: 'update_user_active_time', params: data, rid: 'UPDATE_USER_ACTIVE_TIME' },
      { look: () => isInRecord(this.orbel, inForce) },
    );
    if (!isSaved) return this.user.getUserData();
    // What the player has chosen counts from now on, also where their new record comes late.
    this.user.applyPatch(inForce);
    void tellSaved(
      this,
      tr(seconds ? `${SUCCESS}.TITLE` : 'USER.USER_ALERTS.SETTINGS_UPDATED'),
      seconds ? { subTitle: tr(`${SUCCESS}.SUB_TITLE`) } : {},
    );
  }
}

locator.register(
  RealityCheckFormsProvider,
  () => new RealityCheckFormsProvider(OrbelSocket, locator.get(UserProvider)),
  'page',
);
