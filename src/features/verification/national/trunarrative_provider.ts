import { UserProvider } from '@/account/user_provider';
import type { PickedFile } from '@/components/fields/picked_file';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { type ActOutcome, act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { OF_PLAYER } from '@/core/storage/of_player';
import { TabStore } from '@/core/storage/tab_store';
import { MainNavigator } from '@/navigation/main_navigator';

const TYPES = 'VERIFICATION.VERIFICATION_FILE_TYPE';

/** The types of documents, by the numbers that this check has for them. Elsewhere, "other" has another number. */
export const ukFileTypes = [
  { value: 3, label: `${TYPES}.PASSPORT` },
  { value: 4, label: `${TYPES}.DRIVE_LICENSE` },
  { value: 2, label: `${TYPES}.OTHER` },
] as const;

const COUNTRY = `${OF_PLAYER}document_country`;

/** Long enough for a document of 10 MB on a line that hardly moves. */
const TIMEOUT_MS = 10 * 60_000;

const sendDoc = (docCountry: string, imageType: number, { name, data }: PickedFile): OrbelRequest => ({
  command: 'add_tru_narrative_client_docs',
  params: {
    doc_country: docCountry,
    doc_tag: 'FRONT',
    image_info: { image_data: data, image_type: imageType, name },
  },
  rid: 'SEND_TRUNARRATIVE',
});

/** The national check of who a player is: one document, and the country that has issued it. */
export class TrunarrativeProvider extends ChangeNotifier {
  /** Whether a document has been sent that the player's record doesn't know of yet. */
  isTrunarrativeSent = false;
  /** Kept for the next time that the player opens the page. Many phones end it while the camera is open. */
  selectedCountry = TabStore.get(COUNTRY, '');

  constructor(
    private readonly orbel: Orbel,
    private readonly user: Pick<UserProvider, 'userModel' | 'addListener'>,
  ) {
    super();
    this.own(
      user.addListener(() => {
        // The record knows of the document by now. If it is turned down, the player is asked again. The records of
        // their other wallets never ask for any, and so say nothing.
        const { isShowTruNarrative, ownerId } = user.userModel;
        if (!isShowTruNarrative && !ownerId) this.isTrunarrativeSent = false;
      }),
    );
  }

  selectCountry(country: string): void {
    this.selectedCountry = country;
    TabStore.set(COUNTRY, country);
    this.notifyListeners();
  }

  async sendTrunarrativeRequest(type: number, file: PickedFile): Promise<ActOutcome> {
    const request = sendDoc(this.selectedCountry, type, file);
    const outcome = await act(this.orbel, request, { timeoutMs: TIMEOUT_MS });
    // The player's record may have known of the document before this answer came.
    if (outcome.is === 'done') this.isTrunarrativeSent = this.user.userModel.isShowTruNarrative;
    return outcome;
  }
}

locator.register(
  TrunarrativeProvider,
  () => new TrunarrativeProvider(OrbelSocket, locator.get(UserProvider)),
  'player',
);

let isOpen = false;

/**
 * Asks for a document if the player's record wants one. Ends when the player has left the page. Nothing that is open is
 * covered, like the payment or the form that a reload comes back to: the next change of tab asks again.
 */
export async function openTruNarrativeIfNeeded({
  userModel,
}: Pick<UserProvider, 'userModel'>): Promise<void> {
  if (isOpen || !MainNavigator.isMainShellOnTop) return;
  if (!userModel.isShowTruNarrative || locator.get(TrunarrativeProvider).isTrunarrativeSent) return;
  isOpen = true;
  await MainNavigator.push('TrunarrativePage');
  isOpen = false;
}
