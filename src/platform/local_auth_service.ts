import { CMSConfig } from '@/core/config/cms_config';
import { log } from '@/core/log';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';

const KEY = `${OF_PLAYER}biometric`;

/** Nobody but this device checks the answer, so any challenge will do. */
const newChallenge = () => crypto.getRandomValues(new Uint8Array(32));

const toText = (bytes: ArrayBuffer): string => btoa(String.fromCharCode(...new Uint8Array(bytes)));
const toBytes = (text: string) => Uint8Array.from(atob(text), (sign) => sign.charCodeAt(0));

/** Has the device recognise its owner by finger or face. It may fall back to its own PIN. */
export const LocalAuthService = {
  async isDeviceSupporBiometric(): Promise<boolean> {
    try {
      return await PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable();
    } catch {
      return false;
    }
  },

  isBiometricActive: (): boolean => Store.get(KEY, '') !== '',

  /** Asks the player at once. False when they don't want to, or can't. */
  async enableBiometric(userId: string, userName: string): Promise<boolean> {
    try {
      const credential = await navigator.credentials.create({
        publicKey: {
          challenge: newChallenge(),
          rp: { name: CMSConfig.siteName || document.title },
          user: { id: new TextEncoder().encode(userId), name: userName, displayName: userName },
          pubKeyCredParams: [
            { type: 'public-key', alg: -7 },
            { type: 'public-key', alg: -257 },
          ],
          authenticatorSelection: { authenticatorAttachment: 'platform', userVerification: 'required' },
        },
      });
      if (!(credential instanceof PublicKeyCredential)) return false;
      Store.set(KEY, toText(credential.rawId));
      return true;
    } catch (error) {
      log('LocalAuthService', 'could not be switched on', error);
      return false;
    }
  },

  disableBiometric: (): void => Store.delete(KEY),

  async authenticateUser(signal: AbortSignal): Promise<boolean> {
    const id = toBytes(Store.get(KEY, ''));
    try {
      const proof = await navigator.credentials.get({
        signal,
        publicKey: {
          challenge: newChallenge(),
          allowCredentials: [{ type: 'public-key', id, transports: ['internal'] }],
          userVerification: 'required',
        },
      });
      return proof !== null;
    } catch {
      // Called off, not recognised, or refused without a tap: browsers don't tell which. The passcode is still there.
      return false;
    }
  },
};
