/*
 * Loads a form document together with what the back-end knows of the player's work, makes one form
 * of both and saves occupation and salary. The page supplies the loader, the rid and the texts.
 * Loading also leaves the back-end's refusal behind, which loadingError then gives out.
 */
import {
  type ClientInfoModel,
  getClientInfo,
  readSalaries,
  updateClientInfoQuery,
} from '@/account/player_details';
import { tr } from '@/core/language/tr';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { SessionUserData } from '@/core/session/session_user_data';
import { occupationForm } from '@/forms/engine/definitions/account';
import type { FormRows } from '@/forms/engine/form_document';
import type { Form, FormData } from '@/forms/engine/form_element';
import { SavedFormProvider } from '@/forms/saved_form_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellSaved } from '@/navigation/tell_outcome';

/**
 * Gives null if the salary level can't be read, and the caller then sends nothing. A missing
 * occupation becomes an empty string instead of the word "undefined".
 */
function readClientInfo({ occupation, salary_level }: FormData): ClientInfoModel | null {
  const salaries = readSalaries(salary_level);
  return salaries && { occupation: String(occupation ?? ''), ...salaries };
}

interface OccupationTexts {
  button: string;
  saved: string;
  savedInfo: string;
}

/** What the player does for a living, and earns. */
export class UserOccupationProvider extends SavedFormProvider {
  readonly finalButtonText: string;
  private refusal = '';

  constructor(
    orbel: Orbel,
    private readonly loadDocument: () => Promise<readonly FormRows[]>,
    private readonly rid: string,
    private readonly texts: OccupationTexts,
  ) {
    super(orbel);
    this.finalButtonText = texts.button;
    // The rid also serves as the key here, so pages with different rids keep apart.
    this.outliveReloads(rid);
    // Whoever comes from another wallet goes back to the main one on this very page.
    this.own(SessionUserData.currencyChanges.addListener(() => this.renewItems()));
    void this.initializeItems();
  }

  override get loadingError(): string {
    return this.refusal;
  }

  protected getInitialItems = async () => {
    // The two requests run side by side; if either rejects, the loading fails as a whole.
    const [document, { client, refusal }] = await Promise.all([
      this.loadDocument(),
      getClientInfo(this.orbel),
    ]);
    // Stored before the throw below, so that the reason is there when the loading has failed.
    this.refusal = refusal;
    // An empty form would look as if the player had never said anything.
    if (!client) throw new Error('The back-end does not say what the player does.');
    return occupationForm(document, client);
  };

  protected async performFinalAction(data: FormData, form: Form): Promise<void> {
    const wanted = readClientInfo(data);
    const title = tr('USER.USER_PAGE.OCCUPATION.ALERT.ERROR_TITLE');
    if (!wanted) return MainNavigator.showAlert(title, { style: 'destructive' });
    // Reads the info again and compares it as JSON text. That works only if both sides list their
    // fields in the same order and with the same types, so a change to readClientInfo has to keep
    // to the shape that getClientInfo gives.
    const look = async () => {
      const { client } = await getClientInfo(this.orbel);
      return client && JSON.stringify(client) === JSON.stringify(wanted);
    };
    // If the save doesn't succeed, the method ends here, without the message of success.
    if (!(await this.save(form, updateClientInfoQuery(wanted, this.rid), { title, look }))) return;
    await tellSaved(this, tr(this.texts.saved), {
      subTitle: tr(this.texts.savedInfo),
      style: 'constructive',
    });
  }
}
