/*
 * Puts up the forms one by one, outside the pages they belong to. `of` ties a slug to the function
 * that turns its document into a form, `Shown` provides a `KitForm` made from both, and
 * `FormAndButton` draws the fields and the button from that one provider. What is typed goes
 * nowhere, as sending ends in a timer.
 */
import { Provide, useProviderItself } from '@/components/use_provider';
import { FormsConfigSlugEnum } from '@/core/config/forms_config_slugs';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { loginForm } from '../engine/definitions/login';
import { registrationForm } from '../engine/definitions/registration';
import { type FormRows, readFormDocument } from '../engine/form_document';
import { type Form, makeForm } from '../engine/form_element';
import { FormElementBuilderProvider } from '../engine/form_provider';
import { getFormsConfig } from '../engine/get_form_document';
import { FormBuilderWidget } from './form_builder_widget';
import { FormButton } from './form_button';

/** Every form of the content service, with a button that only looks busy. */
class KitForm extends FormElementBuilderProvider {
  readonly finalButtonText = 'COMMON.SAVE';

  /**
   * `load` fetches the document and `define` makes the form of it. Where `define` is undefined,
   * `makeForm` takes its place.
   */
  constructor(
    private readonly load: () => Promise<readonly FormRows[]>,
    private readonly define: (document: readonly FormRows[]) => Form = makeForm,
  ) {
    super(OrbelSocket);
    // Must come after `super`: `load`, `define` and the two arrow functions below are set only
    // once it has returned. Nobody waits for the promise; the widget follows the status of the
    // form instead.
    void this.initializeItems();
  }
  protected getInitialItems = async () => this.define(await this.load());
  /**
   * Keeps the button busy for 1,000 ms and then counts as done.
   */
  protected performFinalAction = () => new Promise<void>((resolve) => setTimeout(resolve, 1_000));
}

const Shown = ({ create }: { create: () => KitForm }) => (
  <Provide type={KitForm} create={create}>
    <FormAndButton />
  </Provide>
);

/**
 * A component of its own, because the form can be had only from below `Provide`.
 */
function FormAndButton() {
  const form = useProviderItself(KitForm);
  return (
    <>
      <FormBuilderWidget form={form} />
      <FormButton form={form} />
    </>
  );
}

/**
 * Returns a component and loads nothing yet: the document is asked for when `create` makes the
 * form.
 */
const of = (slug: FormsConfigSlugEnum, define?: (document: readonly FormRows[]) => Form) => () => (
  <Shown create={() => new KitForm(() => getFormsConfig(slug), define)} />
);

export const Login = of(FormsConfigSlugEnum.login, loginForm);
export const Registration = of(FormsConfigSlugEnum.registration, registrationForm);
/**
 * Shaped by the same function as the registration, though its document is another.
 */
export const ProfileDetails = of(FormsConfigSlugEnum.profileDetails, registrationForm);
export const ChangePassword = of(FormsConfigSlugEnum.profileChangePassword);
export const RealityCheck = of(FormsConfigSlugEnum.profileReality);
export const TimeOut = of(FormsConfigSlugEnum.profileTimeOut);
export const SelfExclusion = of(FormsConfigSlugEnum.profileSelfExclusion);
export const AccountClosure = of(FormsConfigSlugEnum.profileAccountClosure);
export const VerifyAccount = of(FormsConfigSlugEnum.profileVerifyAccount);
export const DepositLimits = of(FormsConfigSlugEnum.depositLimits);
export const BetLimits = of(FormsConfigSlugEnum.betsLimit);
export const LossLimits = of(FormsConfigSlugEnum.lossLimit);
export const Occupation = of(FormsConfigSlugEnum.profileOccupation);

/** Elements that the forms above don't have. */
const OTHERS = [
  { type: 'custom', name: 'amount', label: 'Amount', props: { amounts: { EUR: [10, 20, 50, 100] } } },
  { type: 'radioGroup', name: 'account_type', label: 'Account', options: [{ value: 1, label: 'One' }] },
  { type: 'text', name: 'doc_number', label: 'Masked', mask: '+7 (999) 999-99-99' },
  { type: 'text', name: 'address', label: 'Locked', value: 'Lindenallee 7', readOnly: true },
  { type: 'submit', label: 'Send' },
];

/**
 * One step with one row, read from the list above instead of the content service.
 */
export const OtherElements = () => (
  <Shown create={() => new KitForm(async () => readFormDocument([[OTHERS]]))} />
);
