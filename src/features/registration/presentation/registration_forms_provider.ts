import { GeoApiConfig } from '@/core/config/geo_api_config';
import { registrationCurrencies } from '@/core/config/partner_basics';
import { partnerRulesCome } from '@/core/config/partner_rules';
import { SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { SessionUserData } from '@/core/session/session_user_data';
import { confirmByCode } from '@/features/login/shared/confirm_by_code';
import { phoneAsUsername } from '@/features/login/shared/phone_name';
import { countryElement, markName, registrationForm } from '@/forms/engine/definitions/registration';
import { isHiddenByOthers } from '@/forms/engine/dependencies';
import { checkDepositLimits } from '@/forms/engine/deposit_checks';
import {
  allElements,
  changeElement,
  type Form,
  type FormData,
  type FormElement,
  type FormElementKey,
  findElement,
  isEmptyValue,
  lockByDocument,
  mapForm,
} from '@/forms/engine/form_element';
import {
  type ElementChange,
  type FormElementActionEnum,
  FormElementBuilderProvider,
} from '@/forms/engine/form_provider';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { type CustomCheck, isActiveCpf, isRequired } from '@/forms/engine/rules';
import { ask } from '@/navigation/ask';
import { getLocationsByCountry } from '../data/get_locations';
import { AccountOpener } from '../data/open_account';
import { registrationDraft } from '../data/registration_draft';
import type { PeruDevsPlayerInfoDetails } from '../data/registration_repository';
import { checkPeruDocument, findCpf, findPeruvian, withTextCheck } from '../domain/document_check';
import { checkLoginName } from '../domain/login_name';
import { RegistrationSettings } from '../settings';
import { finishRegistration, hasOffer, showFailure, withoutName } from './finish_registration';

/** Where the partner lets players choose, they give one of these two and not the other. */
const CONTACTS = ['email:email', 'phone:phone'];

/** Where the form has a single step, this many fields are soon filled in again. */
const FEW = 3;
/** Fields that are filled in by the player's country, unless the player does it. */
const OF_COUNTRY = ['currency_name', 'city'];

const LOCATIONS = { city: 'cities', region: 'states' } as const;

const isLocation = ({ item }: FormElement): boolean => item.type === 'city' || item.type === 'region';

/** Whether a city or region still waits for its list. Until then it is locked, and would be sent empty. */
const isAwaited = (element: FormElement): boolean =>
  isLocation(element) &&
  isRequired(element) &&
  !element.isHidden &&
  !element.isEditable &&
  isEmptyValue(element.value);

/** The partner's own form, from the first field to the new player on the first page. */
export class RegistrationFormsProvider extends FormElementBuilderProvider {
  readonly finalButtonText = 'REGISTRATION.BUTTONS.REGISTER';
  /** An index into `CONTACTS`. */
  contactChannel = registrationDraft.contactChannel;
  /** Whether the player has typed more than they would like to type again. */
  hasBegun = false;
  /** The form without what a reload has kept. */
  private blank: Form = [];
  /** Settles once the cities and regions of the chosen country are there. */
  private locations: Promise<void> | undefined;
  private registered: PeruDevsPlayerInfoDetails | null = null;
  private readonly accounts: AccountOpener;

  protected override readonly customValidationCallback: CustomCheck = (element, form) =>
    checkLoginName(element, form) ??
    checkDepositLimits(element, form) ??
    checkPeruDocument(element, form, this.registered);

  constructor(orbel: Orbel) {
    super(orbel);
    this.accounts = new AccountOpener(orbel);
    this.own(registrationDraft.clear);
    this.own(
      this.addListener(
        () => this.status === 'loaded' && registrationDraft.write(this.items, this.contactChannel),
      ),
    );
    this.own(
      this.addListener(() => {
        const { items, shownSteps } = this;
        const others = items.slice((shownSteps[0] ?? 0) + 1);
        // A reload leads back to the first step, and keeps what stands in the others.
        const hasFilled =
          shownSteps.length === 1 ? this.countFilled(items) > FEW : this.countFilled(others) > 0;
        this.hasBegun ||= this.stepsBack > 0 || hasFilled;
      }),
    );
    this.own(GeoApiConfig.countryChanges.addListener(() => this.beginInCountry()));
    void this.initializeItems();
  }

  /** How many fields the player has filled in, also before a reload. */
  private countFilled(form: Form): number {
    const isFilled = ({ key, value, item, isChosen }: FormElement) =>
      value !== findElement(this.blank, key)?.value && (isChosen || !OF_COUNTRY.includes(item.name));
    return allElements(form).filter(isFilled).length;
  }

  /** On a slow line the player's country comes after the form, which begins with another one. */
  private async beginInCountry(): Promise<void> {
    if (this.status !== 'loaded') return;
    if (this.hasChanges() || this.countFilled(this.items) > 0) return this.correctFixedCountry();
    registrationDraft.clear();
    // The player may be in the first field already, and the keyboard open.
    await this.renewItems();
    this.completeItems();
  }

  /** A player who has begun puts their country right themselves, unless the form hides or locks it. */
  private async correctFixedCountry(): Promise<void> {
    const own = countryElement(this.items);
    if (own?.isEditable && own.item.type !== 'hidden') return;
    await this.getInitialItems();
    const fresh = countryElement(this.blank);
    if (fresh) this.valueChanged(fresh.key, { value: fresh.value });
  }

  override async initializeItems(): Promise<void> {
    await super.initializeItems();
    if (this.status === 'loaded') this.completeItems();
  }

  private completeItems(): void {
    this.setContactChannel(this.contactChannel);
    this.locations = this.loadLocations({ isNewCountry: false });
  }

  protected getInitialItems = async () => {
    // The partner's rules name the currencies.
    if (!(await partnerRulesCome(this.orbel))) throw new Error('There is no session.');
    this.blank = mapForm(registrationForm(await getFormsConfig('registration')), withTextCheck);
    return registrationDraft.readInto(this.blank);
  };

  get hasContactChannels(): boolean {
    const { emailMobileTabRegistrationEnabled } = RegistrationSettings;
    return emailMobileTabRegistrationEnabled && CONTACTS.every((key) => findElement(this.items, key));
  }

  /** The choice between them stands where they are asked for. */
  get offersContactChannels(): boolean {
    const step = this.items[this.currentStep];
    return this.hasContactChannels && CONTACTS.some((key) => step?.has(key));
  }

  setContactChannel(index: number): void {
    if (!this.hasContactChannels) return;
    this.contactChannel = index;
    this.setItems(this.items);
  }

  /** Only the chosen contact is asked for, also where another field would bring back the other one. */
  protected override setItems(items: Form): void {
    if (!this.hasContactChannels) return super.setItems(items);
    const change = (element: FormElement) => {
      const { name, type, rules } = element.item;
      // A field in which the address is repeated comes and goes with it.
      const repeated = rules.match?.value;
      const place = CONTACTS.findIndex(
        (key) => key === `${name}:${type}` || key === `${repeated}:${repeated}`,
      );
      const isHidden = place !== this.contactChannel || isHiddenByOthers(element, items);
      return place < 0 || element.isHidden === isHidden ? element : { ...element, isHidden };
    };
    super.setItems(markName(mapForm(items, change)));
  }

  override async performAction(action: FormElementActionEnum): Promise<void> {
    if (action === 'next' && this.isLastStep && allElements(this.items).some(isAwaited))
      this.waitFor(this.locationsCome());
    return super.performAction(action);
  }

  override valueChanged(key: FormElementKey, change: ElementChange): void {
    const { country } = this;
    super.valueChanged(key, change);
    if (country !== this.country) this.locations = this.loadLocations({ isNewCountry: true });
  }

  override async choose(key: FormElementKey, change: ElementChange): Promise<void> {
    const isUnlimited = key === 'is_no_predefined_deposit_limit:checkbox' && change.value === true;
    if (!isUnlimited || (await confirmNoLimit())) super.choose(key, change);
  }

  /** Has a number looked up. "Next" waits for the answer: on a slow line it is tapped before that is here. */
  override handleTextCheck(element: FormElement): Promise<void> {
    const looking = this.lookUp(element);
    this.waitFor(looking);
    return looking;
  }

  /** The answer counts only for the number that was asked for. */
  private async lookUp({ key, value, item, textCheck }: FormElement): Promise<void> {
    // Once it is verified, only a Brazilian number still has a button, which empties the field.
    if (textCheck === 'verified') return this.valueChanged(key, { value: '' });
    this.setItems(changeElement(this.items, key, { textCheck: 'loading' }));
    const number = String(value).trim();
    const isCpf = item.type === 'cpf';
    // Leaving the field cuts off a blank behind the number.
    const isStillThere = () =>
      !this.isDisposed && String(findElement(this.items, key)?.value).trim() === number;
    const found = isCpf ? await findCpf(this.orbel, number, isStillThere) : null;
    const registered = isCpf ? null : await findPeruvian(this.orbel, number, isStillThere);
    if (!isStillThere()) return;
    this.registered = registered;
    const isVerified = isCpf ? isActiveCpf(found ?? {}) : registered !== null;
    const state = isVerified ? 'verified' : 'ready';
    this.setItems(changeElement(this.items, key, { ...found, textCheck: state, isChecked: true }));
  }

  protected async performFinalAction(data: FormData, form: Form): Promise<void> {
    const username = phoneAsUsername(form, data);
    const currencies = registrationCurrencies();
    const { currency } = SessionUserData;
    const usual = currencies.includes(currency) ? currency : (currencies[0] ?? currency);
    const request = {
      ...data,
      // The field may be there and hold nothing: some forms hide it.
      currency_name: data.currency_name || usual,
      ...(username && { username }),
    };
    const outcome = await this.accounts.open(request, {
      confirm: (send) => confirmByCode(SmsRestrictionEnum.registration, contactOf(request), send),
    });
    if (!outcome) return;
    if (outcome.is === 'open') return finishRegistration(outcome, () => this.isDisposed);
    const failure = withoutName(data, username, outcome);
    const isSaid = failure.is === 'refused' && this.refuseByCode(failure.code, failure.text, form);
    if (!isSaid || hasOffer(failure)) await showFailure(failure);
  }

  private get country(): string {
    return String(countryElement(this.items)?.value ?? '');
  }

  /** Waits for the cities and regions. The player may choose another country meanwhile: then for those of that one. */
  private async locationsCome(): Promise<void> {
    for (let awaited: typeof this.locations; awaited !== this.locations; ) {
      awaited = this.locations;
      await awaited;
    }
  }

  /**
   * Loads the cities and regions of the chosen country. If the player chooses another one meanwhile, they are
   * dropped.
   */
  private async loadLocations({ isNewCountry }: { isNewCountry: boolean }): Promise<void> {
    const { country } = this;
    const wait = (element: FormElement) => ({
      ...element,
      item: { ...element.item, options: [] },
      value: isNewCountry ? '' : element.value,
      isEditable: false,
      isChecked: false,
    });
    this.setItems(mapForm(this.items, (element) => (isLocation(element) ? wait(element) : element)));
    const load = async (type: string, kind: 'cities' | 'states') => {
      if (!allElements(this.items).some(({ item }) => item.type === type)) return;
      const names = await getLocationsByCountry(country, kind);
      if (country !== this.country) return;
      const options = names.map((name) => ({ value: name, label: name }));
      const fill = ({ item, ...element }: FormElement) =>
        lockByDocument({ ...element, item: { ...item, options } });
      this.setItems(mapForm(this.items, (element) => (element.item.type === type ? fill(element) : element)));
    };
    await Promise.all(Object.entries(LOCATIONS).map((location) => load(...location)));
  }
}

const contactOf = ({ country_code, phone, email, username }: FormData) => ({
  countryCode: String(country_code ?? ''),
  phone: String(phone ?? ''),
  email: String(email ?? ''),
  username: String(username ?? ''),
});

const NO_LIMIT = 'REGISTRATION.NO_DEPOSIT_LIMIT.CONFIRM';

const confirmNoLimit = () =>
  ask(tr(`${NO_LIMIT}.TITLE`), {
    subTitle: tr(`${NO_LIMIT}.SUBTITLE`),
    confirmButton: { title: tr(`${NO_LIMIT}.YES`), style: 'ok' },
    cancelButton: { title: tr(`${NO_LIMIT}.NO`), style: 'ok' },
  });

locator.register(RegistrationFormsProvider, () => new RegistrationFormsProvider(OrbelSocket), 'page');
