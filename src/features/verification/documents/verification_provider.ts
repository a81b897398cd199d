import { UserProvider } from '@/account/user_provider';
import { locator } from '@/core/locator';
import { KeptAnswer } from '@/core/orbel/kept_answer';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { OrbelRequest } from '@/core/orbel/queries';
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

/** The documents that the player has sent, and what has become of them. */
export class VerificationProvider extends KeptAnswer<readonly VerificationItemModel[]> {
  constructor(orbel: Orbel, user: Pick<UserProvider, 'userModel' | 'addListener'>) {
    super(orbel, getVerificationsInfo, ({ data }) => convertVerifications(data));
    let { isVerified } = user.userModel;
    this.own(
      user.addListener(() => {
        if (isVerified === user.userModel.isVerified) return;
        isVerified = user.userModel.isVerified;
        this.growOld();
      }),
    );
  }
}

locator.register(
  VerificationProvider,
  () => new VerificationProvider(OrbelSocket, locator.get(UserProvider)),
  'player',
);
