import { tr } from '@/core/language/tr';
import { log } from '@/core/log';
import { ChangeNotifier } from '@/core/notifier';
import { onNewSession } from '@/core/orbel/new_session';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { FormDraft } from '../form_draft';
import { followChange, renewForm, setUpForm, typedElements } from './dependencies';
import {
  allElements,
  changeElement,
  type Form,
  type FormData,
  type FormElement,
  type FormElementKey,
  findElement,
  mapForm,
  requestData,
} from './form_element';
import { leavePhone } from './phone_field';
import { type CustomCheck, errorOf, judge, wrongElements } from './rules';

export type FormElementActionEnum = 'previous' | 'next';

/** What the player changes of an element. */
export type ElementChange = Pick<Partial<FormElement>, 'value' | 'phone' | 'fileData' | 'additionalValues'>;

/** The password that confirms a change is none itself: browsers fill it in as soon as the form is there. */
const filled = ({ password, ...data }: FormData) =>
  JSON.stringify(
    Object.entries(data)
      .filter(([, value]) => value !== '')
      .sort(([a], [b]) => (a < b ? -1 : 1)),
  );

/** The fields that may be to blame for a refusal, and its codes. The first that the form has is to blame. */
const REFUSED_FIELDS: readonly (readonly [fields: string, codes: string])[] = [
  ['password', '1002 1005 3002'],
  ['new_password', '1021 2530'],
  ['new_password password', '2074 2088 2089 2488 2541 2544'],
  ['username email phone', '1118'],
  ['username', '2093'],
  ['nickname', '1120'],
  ['email', '1119 2024 2582'],
  ['phone', '1127 2482 2483 2549'],
  ['birth_date', '2459 2543 2579'],
  ['personal_id', '1122'],
  ['doc_number', '1123'],
  ['iban', '2484 2553 3021 3023'],
  ['swift_code', '2480'],
  ['promo_code', '26 2469 2471 3031 3033 3036 3037 3039 3040 3054'],
  ['currency_name', '3001'],
];

let count = 0;

/**
 * A form that the content service describes: its fields, what is wrong with them, and its steps. Each form says
 * where its steps come from and what sending them does, and calls `initializeItems` once it is built.
 */
export abstract class FormElementBuilderProvider extends ChangeNotifier {
  /** Ties the button to the form, wherever it stands. */
  readonly id = `form-${++count}`;
  items: Form = [];
  status: 'loading' | 'loaded' | 'error' = 'loading';
  /** An index into `items`. */
  currentStep = 0;
  /** "Next" is under way: a second tap does nothing. */
  isBusy = false;
  /** The field that takes the focus because it kept the form from going on. A new object for every try. */
  firstWrong: { key: FormElementKey } | null = null;

  /** The text of the last step's button, as a key. */
  abstract readonly finalButtonText: string;
  /** Checks that the document's rules can't express. */
  protected readonly customValidationCallback?: CustomCheck;
  /** What "Next" waits for, see `waitFor`. */
  private awaited: Promise<unknown> | undefined;
  /** The form as it began, or was last saved: what differs from it is the player's. */
  protected initialItems: Form = [];
  private draft: FormDraft | undefined;
  /** What is being sent. */
  private underWay: Form | undefined;

  constructor(protected readonly orbel: Orbel) {
    super();
    // A form that couldn't be loaded was mostly lost with the connection.
    this.own(onNewSession(orbel, () => this.status === 'error' && this.initializeItems()));
  }

  /** Has what the player changes outlive a reload, under this name. To be called before the form is loaded. */
  protected outliveReloads(name: string): void {
    const draft = new FormDraft(name);
    this.draft = draft;
    this.own(draft.clear);
    this.own(
      this.addListener(() => {
        if (this.status === 'loaded') draft.write(typedElements(this.items, this.initialItems));
      }),
    );
  }

  /** Takes back all that the player has changed, also what was changed before a reload. */
  protected beginAnew(): Promise<void> {
    this.draft?.clear();
    return this.initializeItems();
  }

  /** The form as it begins: its document, filled by one of the functions in `definitions`. */
  protected abstract getInitialItems(): Promise<Form>;
  /**
   * Sends `data`: what stood in the form at the tap, which `form` is. In `items` the player may be typing on by now.
   * "Next" stays under way until this has ended.
   */
  protected abstract performFinalAction(data: FormData, form: Form): Promise<void>;

  /** The player asks for a code that proves an e-mail address or a phone number to be theirs. */
  async handleVerification(_element: FormElement): Promise<void> {}

  /** The player has pressed the button of an element with a `textCheck`. */
  handleTextCheck(_element: FormElement): void {}

  /** Why the form couldn't be loaded, where the back-end has said so. */
  get loadingError(): string {
    return '';
  }

  /** Loads the form; again after a failure. */
  async initializeItems(): Promise<void> {
    this.status = 'loading';
    this.notifyListeners();
    try {
      this.items = setUpForm(await this.getInitialItems());
      this.status = 'loaded';
      this.saveInitialRequestData();
      // What was typed before a reload is laid over that, as the player's changes.
      if (this.draft) this.items = renewForm(this.draft.readInto(this.items), this.items, this.items);
      this.currentStep = this.shownSteps[0] ?? 0;
    } catch (error) {
      log(this.constructor.name, 'the form could not be loaded', error);
      this.status = 'error';
    }
    this.notifyListeners();
  }

  /**
   * Takes over what has changed elsewhere: by an update, or in another tab. What the player has typed stays, and so does
   * the focus.
   */
  protected async renewItems(): Promise<void> {
    if (this.status !== 'loaded') return;
    try {
      const fresh = setUpForm(await this.getInitialItems());
      const renewed = renewForm(this.items, this.initialItems, fresh);
      this.initialItems = fresh;
      this.setItems(renewed);
    } catch (error) {
      log(this.constructor.name, 'the form could not be renewed', error);
    }
  }

  /** The steps that the player comes through, as indexes into `items`: some have fields for other countries alone. */
  get shownSteps(): readonly number[] {
    const isShown = ({ isHidden, item }: FormElement) =>
      !isHidden && item.type !== 'hidden' && item.type !== 'separator';
    return this.items.flatMap((step, index) => ([...step.values()].some(isShown) ? index : []));
  }

  /** How many steps lead back to the beginning. */
  get stepsBack(): number {
    return this.shownSteps.filter((step) => step < this.currentStep).length;
  }

  get isLastStep(): boolean {
    return !this.shownSteps.some((step) => step > this.currentStep);
  }

  get buttonText(): string {
    return tr(this.isLastStep ? this.finalButtonText : 'REGISTRATION.BUTTONS.NEXT');
  }

  /** The player types. What is wrong with the text isn't shown before they leave the field. */
  valueChanged(key: FormElementKey, change: ElementChange): void {
    const before = findElement(this.items, key);
    if (!before) return;
    const after: FormElement = {
      ...before,
      // What the back-end said of the former value says nothing of this one.
      additionalValues: undefined,
      refusal: undefined,
      textCheck: before.textCheck && 'ready',
      ...change,
      isChosen: true,
      // An error that is shown goes as soon as the value is right.
      isChecked: before.isChecked && before.error !== undefined,
    };
    this.setItems(followChange(changeElement(this.items, key, after), after));
  }

  /** The player is done with a field: what is wrong with it is shown. */
  checkElement(key: FormElementKey): void {
    this.setItems(mapForm(this.items, (element) => (element.key === key ? check(element) : element)));
  }

  /** The player has made a choice. What is wrong with it is shown at once. */
  choose(key: FormElementKey, change: ElementChange): void {
    this.valueChanged(key, change);
    this.checkElement(key);
  }

  /** Has "Next" wait for what a field still needs: a large photo to be read, or a number to be looked up. */
  waitFor(work: Promise<void>): void {
    this.awaited = Promise.allSettled([this.awaited, work]);
  }

  async performAction(action: FormElementActionEnum): Promise<void> {
    if (this.isBusy || this.status !== 'loaded') return;
    if (action === 'previous') {
      this.currentStep = this.shownSteps.findLast((step) => step < this.currentStep) ?? this.currentStep;
      this.notifyListeners();
      return;
    }
    this.isBusy = true;
    this.notifyListeners();
    try {
      await this.awaited;
      if (!(await this.validatePage(this.currentStep))) this.showFirstWrong();
      else if (this.isLastStep) {
        this.underWay = this.items;
        await this.performFinalAction(requestData(this.items), this.items);
      } else this.currentStep = this.shownSteps.find((step) => step > this.currentStep) ?? this.currentStep;
    } finally {
      this.underWay = undefined;
      this.isBusy = false;
      this.notifyListeners();
    }
  }

  /** Whether the form can go on. Earlier steps count too: a later choice may have made them wrong. */
  async validatePage(step: number): Promise<boolean> {
    const done = step + 1;
    this.setItems([...mapForm(this.items.slice(0, done), check), ...this.items.slice(done)]);
    return wrongElements(this.items.slice(0, done)).length === 0;
  }

  /** From here on, `hasChanges` compares with what the form holds now. */
  saveInitialRequestData(): void {
    this.initialItems = this.items;
  }

  hasChanges(): boolean {
    return this.differsFrom(this.initialItems);
  }

  /** Whether the player would lose anything by leaving. What is being sent isn't lost. */
  hasUnsent(): boolean {
    return this.hasChanges() && (!this.underWay || this.differsFrom(this.underWay));
  }

  private differsFrom(form: Form): boolean {
    return filled(requestData(this.items)) !== filled(requestData(form));
  }

  resetRequestData(): void {
    this.setItems(
      mapForm(this.items, (element) => ({
        ...element,
        value: typeof element.value === 'boolean' ? false : '',
        fileData: undefined,
        additionalValues: undefined,
        isChecked: false,
      })),
    );
  }

  /**
   * Says at the field that is to blame why the back-end has refused `sent`. False when there is no such field, the
   * player has typed something else there since, or nobody sees it any more.
   */
  protected refuseByCode(code: string, refusal: string, sent: Form): boolean {
    // Several fields may have one name, each for another country.
    const [fields] = REFUSED_FIELDS.find(([, codes]) => codes.split(' ').includes(code)) ?? [];
    const blamed = fields
      ?.split(' ')
      .flatMap((name) => allElements(sent).filter(({ item }) => item.name === name))
      .find((element) => errorOf({ ...element, refusal }, sent));
    if (this.isDisposed || !blamed) return false;
    if (findElement(this.items, blamed.key)?.value !== blamed.value) return false;
    this.setItems(changeElement(this.items, blamed.key, { refusal, isChecked: true }));
    this.showFirstWrong();
    this.notifyListeners();
    return true;
  }

  /** Puts changed elements in place, and their errors in line with them. */
  protected setItems(items: Form): void {
    const judged = judge(items, this.customValidationCallback);
    if (judged === this.items) return;
    this.items = judged;
    const { shownSteps, currentStep } = this;
    // A step can lose all that it has for the player, as when their country comes late.
    if (!shownSteps.includes(currentStep))
      this.currentStep = shownSteps.findLast((step) => step < currentStep) ?? shownSteps[0] ?? currentStep;
    this.notifyListeners();
  }

  private showFirstWrong(): void {
    const [wrong] = wrongElements(this.items);
    if (!wrong) return;
    this.currentStep = this.items.findIndex((step) => step.has(wrong.key));
    this.firstWrong = { key: wrong.key };
  }
}

/** The player is done with an element. Phones put a blank behind a word that they complete: no name ends in one. */
function check(element: FormElement): FormElement {
  // A field that comes up later isn't wrong before the player has seen it.
  if (element.isHidden) return element;
  // A locked field goes out as the back-end has it, which refuses any change there.
  if (typeof element.value !== 'string' || !element.isEditable)
    return element.isChecked ? element : { ...element, isChecked: true };
  const typed = { ...element, value: element.value.trim() };
  // A phone number that the player hasn't touched stays as the back-end has it: any other would have to be proven anew.
  const left = element.phone && element.isChosen ? { ...typed, ...leavePhone(typed) } : typed;
  return element.isChecked && left.value === element.value ? element : { ...left, isChecked: true };
}
