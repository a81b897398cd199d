import { isInRecord, withFlags } from '@/account/player_details';
import type { UserProvider } from '@/account/user_provider';
import { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import type { JsonMap } from '@/core/json';
import { act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { askForCode, type Confirmation, confirmDetails } from '@/features/login/shared/confirm_by_code';
import { personalDetailsForm } from '@/forms/engine/definitions/personal_details';
import { renewForm } from '@/forms/engine/dependencies';
import type { FormElementOptionDto } from '@/forms/engine/form_document';
import {
  allElements,
  type Form,
  type FormData,
  type FormElement,
  findByType,
  mapForm,
  requestData,
} from '@/forms/engine/form_element';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { SavedFormProvider } from '@/forms/saved_form_provider';
import type { PartnerBanks } from './partner_banks';

const VERIFIED = ['is_email_verified', 'is_phone_verified'];

/** What the back-end knows of the player, as far as the partner lets them see and change it. */
export class PersonalDetailsFormsProvider extends SavedFormProvider {
  readonly finalButtonText = 'PERSONAL_INFORMATION.BUTTON.SAVE';
  /** The entries of the record that the form was last made of. */
  private shown = '';

  constructor(
    orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'applyPatch' | 'getUserData' | 'addListener'>,
    private readonly banks: PartnerBanks,
    /** Called once the form is saved: what follows is for the page to decide. */
    private readonly onSaved: (form: PersonalDetailsFormsProvider) => unknown = () => {},
  ) {
    super(orbel);
    this.own(user.addListener(() => this.follow()));
    this.own(banks.addListener(() => this.renewItems()));
    this.outliveReloads('personal_details');
    void this.initializeItems();
  }

  protected getInitialItems = async (): Promise<Form> => {
    const document = await getFormsConfig('profile_details');
    const form = withBanks(personalDetailsForm(document, this.user.userModel.record), this.banks.data ?? []);
    if (findByType(form, 'bankName') && this.banks.status === 'idle') void this.banks.load();
    this.shown = this.read(form);
    return form;
  };

  override async handleVerification({ item }: FormElement): Promise<void> {
    const { emailVerification, optional } = SmsRestrictionEnum;
    const [purpose, address, mark] =
      item.type === 'email'
        ? ([emailVerification, { phone: '' }, 'is_email_verified'] as const)
        : ([optional, { email: '' }, 'is_phone_verified'] as const);
    // The right code is proof enough: the player's new record may say so only later.
    if (await askForCode(purpose, { ...this.user.userModel, ...address }))
      this.user.applyPatch({ [mark]: true });
  }

  protected async performFinalAction(data: FormData, form: Form): Promise<void> {
    const { initialItems } = this;
    const { password, ...wanted } = data;
    let changes = wanted;
    const look = () => isInRecord(this.orbel, changes);
    const send = (code: Confirmation) => {
      // All entries are sent. Those that the support or another device has changed while the player was getting the code
      // must not be changed back.
      const { password: _, ...latest } = requestData(renewForm(form, initialItems, this.initialItems));
      changes = latest;
      const params = { user_info: { password, ...changes, ...code } };
      return act(this.orbel, { command: 'update_user', params, rid: 'UPDATE_USER_PROVIDER' }, { look });
    };
    const unproven = this.unprovenBy(changes);
    const sending = confirmDetails(this.user.userModel, wanted, send);
    // Where nobody knows whether the changes are saved, the form shows what the record says in the end.
    if (!(await this.saveBy(form, sending))) return this.user.getUserData();
    this.user.applyPatch({ ...withFlags(changes), ...unproven });
    await this.onSaved(this);
  }

  /** The marks by which a new e-mail address or phone number counts as unproven. */
  private unprovenBy(changes: FormData): JsonMap {
    const { record } = this.user.userModel;
    const isNew = (name: string) => name in changes && String(changes[name]) !== String(record[name] ?? '');
    return {
      ...(isNew('email') && { is_email_verified: false }),
      ...(isNew('phone') && { is_phone_verified: false }),
    };
  }

  /** Renews the form only if an entry that it shows has changed: balances change all the time. */
  private follow(): void {
    if (this.status === 'loaded' && this.read(this.items) !== this.shown) void this.renewItems();
  }

  private read(form: Form): string {
    const { record } = this.user.userModel;
    const names = allElements(form).map(({ item }) => item.name);
    return JSON.stringify([...names, ...VERIFIED].map((name) => record[name]));
  }
}

/** The document's own banks hold where the back-end names none. */
const withBanks = (form: Form, options: readonly FormElementOptionDto[]): Form =>
  mapForm(form, (element) =>
    element.item.type === 'bankName' && options.length
      ? { ...element, item: { ...element.item, options } }
      : element,
  );
