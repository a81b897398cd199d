/*
 * Keeps the list of documents the player has sent, fetched with one fixed request and turned into
 * items by convertVerifications, and builds the request that uploads another. The list grows old
 * when the player's verified flag changes, and is loaded anew after the alert about a check
 * elsewhere. That alert starts from a message on the shared channel, not from a request made here.
 */
import { UserProvider } from '@/account/user_provider';
import { asMap, asText } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { onChangeOf } from '@/core/on_change_of';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { CustomOrbelAnswer } from '@/core/orbel/orbel_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
import { openOutside } from '@/navigation/links/open_outside';
import { MainNavigator } from '@/navigation/main_navigator';
import { parseUrl } from '@/platform/open_link';
import { convertVerifications, type VerificationItemModel } from './verification_item';

const getVerificationsInfo: OrbelRequest = {
  command: 'get_images',
  params: {},
  rid: 'GET_VERIFICATIONS_INFO',
};

export const sendVerification = (imageData: string, imageType: number, name: string): OrbelRequest => ({
  command: 'add_or_update_client_image_v2',
  params: { image_objects: [{ image_data: imageData, image_type: imageType, name }] },
  rid: 'SEND_VERIFICATION',
});

/** The rid of what the back-end sends unasked when a player has to be checked elsewhere. */
const OUTSIDE_CHECK = 'SEND_DIA_VERIFICATION';

/** The documents that the player has sent, and what has become of them. */
export class VerificationProvider extends KeptAnswer<readonly VerificationItemModel[]> {
  constructor(orbel: Orbel, user: Pick<UserProvider, 'userModel' | 'addListener'>) {
    super(orbel, getVerificationsInfo, ({ data }) => convertVerifications(data));
    const isVerified = () => user.userModel.isVerified;
    this.own(onChangeOf(user, isVerified, () => this.growOld()));
    // The channel carries other answers too, so the rid decides which of them lead the player on.
    this.own(orbel.channelStream.subscribe((answer) => answer.rid === OUTSIDE_CHECK && this.follow(answer)));
  }

  /** Leads the player on to the outside service that checks them. */
  private follow({ error, errorText, data }: CustomOrbelAnswer): void {
    if (error) {
      return void MainNavigator.showAlert(tr('USER.USER_PAGE.VERIFY_ERROR_DIALOG'), {
        subTitle: errorText,
        style: 'destructive',
      });
    }
    const url = parseUrl(asText(asMap(data.details).Url));
    // A message without a usable address ends here: no alert, and so no reload of the list either.
    if (!url) return;
    // Browsers open another tab only for a tap.
    const go = { title: tr('VERIFICATION.ELSEWHERE.OPEN'), onTap: () => openOutside(url.href) };
    // The list is read again once the alert's promise resolves, whichever button was tapped,
    // because the result isn't looked at.
    void MainNavigator.showAlert(tr('VERIFICATION.ELSEWHERE.TITLE'), {
      subTitle: tr('VERIFICATION.ELSEWHERE.TEXT', { host: url.hostname }),
      confirmButton: { ...go, style: 'constructive' },
      cancelButton: { title: tr('NAVIGATION.CLOSE'), style: 'cancel' },
      isUnasked: true,
    }).then(() => this.load());
  }
}

locator.register(
  VerificationProvider,
  () => new VerificationProvider(OrbelSocket, locator.get(UserProvider)),
  'player',
);
