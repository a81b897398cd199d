import { ChangeNotifier } from '@/core/notifier';
import { type ActOptions, type ActOutcome, act } from '@/core/orbel/act';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { getDeviceFingerprint } from '@/core/session/request_hash';
import { parseUrl } from '@/platform/open_link';

export const CODE_LENGTH = 6;

/** For how many days a trusted device isn't asked again. */
export const TRUSTED_PERIODS = [30, 7, 1] as const;
export type TrustedPeriod = (typeof TRUSTED_PERIODS)[number];

/** The secret that an authenticator app is set up with. The back-end sends it in a link made for such apps. */
export const readSecret = (link: string): string => parseUrl(link)?.searchParams.get('secret') ?? '';

/** The code of an authenticator app, and for how long this device can do without the next. */
export class TwoFactorVerification extends ChangeNotifier {
  typedCode = '';
  selectedPeriod: TrustedPeriod = 30;
  isDeviceTrusted = false;

  /** `secret`: for an app that is not set up yet. */
  constructor(
    private readonly orbel: Orbel,
    readonly secret = '',
  ) {
    super();
  }

  get isComplete(): boolean {
    return this.typedCode.length === CODE_LENGTH;
  }

  change(
    changes: Partial<Pick<TwoFactorVerification, 'typedCode' | 'selectedPeriod' | 'isDeviceTrusted'>>,
  ): void {
    Object.assign(this, changes);
    this.notifyListeners();
  }

  async applyTwoFactorAuthCode(options?: ActOptions): Promise<ActOutcome> {
    const request = {
      command: 'apply_two_factor_authentication_code',
      params: {
        code: this.typedCode,
        device_fingerprint: getDeviceFingerprint(),
        trust_period: this.selectedPeriod,
        is_device_trusted: this.isDeviceTrusted,
      },
      rid: 'APPLY_TWO_FACTOR_AUTHENTICATION_CODE',
    };
    const outcome = await act(this.orbel, request, options);
    if (outcome.is === 'refused') this.change({ typedCode: '' });
    return outcome;
  }
}
