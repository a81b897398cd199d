import { asList, asMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { DEFAULT_ERROR } from '@/core/orbel/error_keys';
import { sessionWithin } from '@/core/orbel/new_session';
import { OrbelErrorsTranslations } from '@/core/orbel/orbel_errors_translations';
import { isLeftOpen } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { type UploadLine, upload } from '@/core/orbel/upload';
import { wordsOf } from '@/core/words';
import { allElements, type Form, type FormData, makeForm } from '@/forms/engine/form_element';
import { FormElementBuilderProvider } from '@/forms/engine/form_provider';
import { getFormsConfig } from '@/forms/engine/get_form_document';
import { MainNavigator } from '@/navigation/main_navigator';
import { tellOutcome } from '@/navigation/tell_outcome';
import type { VerificationItemModel } from './verification_item';
import { sendVerification, VerificationProvider } from './verification_provider';

export interface UploadProgress {
  /** The size of the data that goes out, in bytes. */
  size: number;
  /** From 0 to 1. */
  share: number;
  /** There is no connection. The upload begins anew as soon as there is one. */
  isLost: boolean;
}

const TAKEN = '0';
const SAME_NAME = 'DublicateDocumentName';
const SESSION_MS = 60_000;
/** If this many connections break one after the other while the same file goes out, the file breaks them. */
const MOST_LOSSES = 3;

/** The back-end gives the reason as the name or number of an error, or in whole words. */
function refusalText(status: string): string {
  if (status === SAME_NAME) return tr('VERIFICATION.DUPLICATE_DOCUMENT_NAME');
  const [, code] = /^-?(\w*)$/.exec(status) ?? [];
  return code === undefined ? wordsOf(status) : tr(OrbelErrorsTranslations.get(code) ?? DEFAULT_ERROR);
}

/** Sends a document that shows who the player is: a photo or a PDF. */
export class VerifyAccountFormsProvider extends FormElementBuilderProvider {
  readonly finalButtonText = 'USER.USER_PAGE.VERIFY.ACCOUNT.SAVE';
  /** Null while nothing is under way. */
  progress: UploadProgress | null = null;
  /** Leads to the list in which the player sees for themselves what has arrived. */
  showDocuments: () => void = () => {};

  constructor(
    protected override readonly orbel: UploadLine,
    private readonly documents: VerificationProvider,
  ) {
    super(orbel);
    // Many phones end the page while the camera is open.
    this.outliveReloads('verify_account');
    void this.initializeItems();
  }

  protected getInitialItems = async (): Promise<Form> =>
    makeForm(await getFormsConfig('profile_verify_account'));

  protected async performFinalAction(
    { passportImage, selectedImageType }: FormData,
    form: Form,
  ): Promise<void> {
    const data = allElements(form).find(({ fileData }) => fileData)?.fileData;
    if (!data) return;
    const name = String(passportImage ?? '');
    this.show({ size: data.length, share: 0, isLost: false });
    // Whether there is a document of this name already. Null where nobody can say.
    const hasIt = (all: readonly VerificationItemModel[]) => all.some((document) => document.name === name);
    const wasThere = await this.documents.note(hasIt);
    const type = Number.parseInt(String(selectedImageType), 10) || 0;
    const sent = await this.send(sendVerification(data, type, name), data.length);
    if (!sent || this.isDisposed) return;
    const { answer, isRepeated } = sent;
    this.show(null);
    // The back-end may not know itself what has become of the document. Its list does.
    const isOpen = isLeftOpen(answer);
    const isThere = isOpen && (await this.documents.look(hasIt));
    if (this.isDisposed) return;
    if (answer.error && isThere === false)
      return void MainNavigator.showAlert(answer.errorText, { style: 'destructive' });

    const [first] = asList(answer.data.details).map(asMap);
    const status = String(first?.Status ?? '').trim();
    // An earlier try may have arrived under this name, and only its answer was lost.
    const isMet = isRepeated && status === SAME_NAME;
    const isTaken = status === TAKEN || ((isMet || isThere) && wasThere === false);
    this.resetRequestData();
    this.saveInitialRequestData();
    void this.documents.load();
    if (isTaken) {
      const subTitle = tr('VERIFICATION.IN_REVIEW', { page: tr('USER.USER_PAGE.VERIFY.DOCUMENTS') });
      return void MainNavigator.showAlert(tr('VERIFICATION.OK_TITLE'), { subTitle, style: 'constructive' });
    }
    if (isOpen || (isMet && wasThere === null)) {
      this.showDocuments();
      return tellOutcome({ is: 'unknown' });
    }
    void MainNavigator.showAlert(refusalText(status), {
      subTitle: String(first?.Name ?? name),
      style: 'destructive',
    });
  }

  /**
   * Sends the document, and sends it again after each lost connection, for as long as the page is open: the back-end
   * takes no name twice. It gives up if the file itself breaks the connection: too large for the way to the back-end,
   * it would go out for ever.
   */
  private async send(request: OrbelRequest, size: number) {
    let isRepeated = false;
    let losses = 0;
    while (!this.isDisposed) {
      this.show({ size, share: 0, isLost: !this.orbel.inSession });
      if (!(await sessionWithin(this.orbel, SESSION_MS)) || this.isDisposed) {
        // The player has had no network for long, as in a tunnel: the file isn't to blame.
        losses = 0;
        continue;
      }
      const answer = await upload(this.orbel, request, (share) => this.show({ size, share, isLost: false }));
      if (!answer.madeUp) return { answer, isRepeated };
      if (answer.madeUp !== 'notSent') isRepeated = true;
      // Only broken connections count. On a slow line nothing may move for a while, though the connection stands.
      if (!this.orbel.inSession && ++losses === MOST_LOSSES) {
        this.show(null);
        void MainNavigator.showAlert(tr('VERIFICATION.UPLOAD.GIVEN_UP'), { style: 'destructive' });
        return null;
      }
    }
    return null;
  }

  private show(progress: UploadProgress | null): void {
    if (this.isDisposed || JSON.stringify(progress) === JSON.stringify(this.progress)) return;
    this.progress = progress;
    this.notifyListeners();
  }
}

locator.register(
  VerifyAccountFormsProvider,
  () => new VerifyAccountFormsProvider(OrbelSocket, locator.get(VerificationProvider)),
  'page',
);
