import { isInRecord } from '@/account/player_details';
import { PartnerConfig } from '@/core/config/partner_config';
import { Channel, SmsRestrictionEnum } from '@/core/config/sms_restrictions';
import type { JsonMap } from '@/core/json';
import { tr } from '@/core/language/tr';
import { ChangeNotifier } from '@/core/notifier';
import { type ActOutcome, act } from '@/core/orbel/act';
import { Busy } from '@/core/orbel/busy';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { md5 } from '@/core/session/md5';
import { OF_PLAYER } from '@/core/storage/of_player';
import { Store } from '@/core/storage/store';
import { now } from '@/core/time/now';
import { phoneText } from '@/values/phone_number';
import { LoginRules } from '../settings';

export interface CodeReceiver {
  phoneNumber?: string;
  email?: string;
  username?: string;
}

/** For these purposes the request names the address: the back-end may not know it yet. */
const WITH_ADDRESS: readonly SmsRestrictionEnum[] = [
  SmsRestrictionEnum.registration,
  SmsRestrictionEnum.personalDataUpdate,
  SmsRestrictionEnum.promoCode,
  SmsRestrictionEnum.customRestrictionConfirmationChange,
];

/** For these purposes the player has typed the phone number, perhaps without its calling code. */
const BEFORE_LOGIN: readonly SmsRestrictionEnum[] = [
  SmsRestrictionEnum.login,
  SmsRestrictionEnum.reset,
  SmsRestrictionEnum.forgotPassword,
];

/** The back-end has no phone number of the player's. Its own text sends them to their profile, or to a field. */
const NO_NUMBER = ['2473', '2534'];

/** Codes that the back-end checks by a command of their own. All others are sent with what they confirm. */
const CHECKS = [
  {
    purpose: SmsRestrictionEnum.optional,
    channel: Channel.sms,
    command: 'verify_phone_number',
    proof: { is_phone_verified: true },
  },
  {
    purpose: SmsRestrictionEnum.emailVerification,
    channel: Channel.email,
    command: 'verify_email',
    proof: { is_email_verified: true },
  },
];

const SECOND_MS = 1_000;

const addressAt = (channel: Channel, { phoneNumber = '', email = '' }: CodeReceiver): string =>
  channel === Channel.sms ? phoneNumber : email;

/** The channels that the partner offers and the player has an address for. */
export const channelsTo = (receiver: CodeReceiver): readonly Channel[] =>
  Object.values(Channel).filter(
    (channel) => PartnerConfig.verificationChannelTypes.includes(channel) && addressAt(channel, receiver),
  );

/** One code that a player is asked for, from "send it" to "this is it". */
export class CodeRequest extends ChangeNotifier {
  private readonly busy = this.handOn(new Busy<'code'>());
  readonly channels: readonly Channel[];
  /**
   * Where the moment is stored until which no other code is sent. It outlives the page, since the back-end keeps
   * count, too.
   */
  private readonly endKey: string;

  constructor(
    private readonly orbel: Orbel,
    readonly purpose: SmsRestrictionEnum,
    private readonly receiver: CodeReceiver,
  ) {
    super();
    // A player who has mistyped their number gets a code at the right one without waiting.
    const addresses = md5(JSON.stringify(Object.entries(receiver).sort()));
    this.endKey = `${OF_PLAYER}sms_timer_${purpose}_${addresses}`;
    this.channels = channelsTo(receiver);
    // Also past the end, which a phone can sleep through.
    this.every(SECOND_MS, () => this.notifyListeners());
  }

  /** In seconds; at 0 a new code can be asked for. By the clock: timers of a hidden page stand still. */
  get remaining(): number {
    const seconds = Math.ceil((Store.get(this.endKey, 0) - now()) / SECOND_MS);
    // The device's clock was ahead when the end was stored. The player doesn't have to wait for that.
    return seconds > LoginRules.smsCodeActivePeriod ? 0 : Math.max(0, seconds);
  }

  addressOf = (channel: Channel): string => addressAt(channel, this.receiver);

  /** In the middle of a login the client knows only the player's name, which stands in for both addresses. */
  private get isOnlyNamed(): boolean {
    return this.purpose === SmsRestrictionEnum.login || this.receiver.phoneNumber === this.receiver.email;
  }

  /** The address as players write it. Empty where digits may be the player's name, and no phone number. */
  shownAddressOf(channel: Channel): string {
    if (channel === Channel.sms && this.isOnlyNamed) return '';
    const address = this.addressOf(channel);
    return channel === Channel.sms && !BEFORE_LOGIN.includes(this.purpose) ? phoneText(address) : address;
  }

  /**
   * Has a code sent. Only a code that may be on its way starts the countdown. Null while that runs, and for a player who
   * has gone on meanwhile: a code can come before the answer, and they would take that for news of what they confirm.
   */
  async ask(channel: Channel): Promise<ActOutcome | null> {
    if (this.remaining > 0) return null;
    return this.busy.run('code', async () => {
      const outcome = await act(this.orbel, this.requestFor(channel));
      if (outcome.is === 'done' || outcome.is === 'unknown')
        Store.set(this.endKey, now() + LoginRules.smsCodeActivePeriod * SECOND_MS);
      if (this.isDisposed) return null;
      const isWithoutNumber = outcome.is === 'refused' && NO_NUMBER.includes(outcome.code);
      return isWithoutNumber && (this.isOnlyNamed || BEFORE_LOGIN.includes(this.purpose))
        ? { ...outcome, text: tr('SMS.NO_NUMBER') }
        : outcome;
    });
  }

  /** Null where the code is checked later, with what it confirms. */
  async check(channel: Channel, code: string): Promise<ActOutcome | null> {
    const check = CHECKS.find((one) => one.purpose === this.purpose && one.channel === channel);
    if (!check) return null;
    const { command, proof } = check;
    const request = { command, params: { verification_code: code }, rid: command.toUpperCase() };
    return act(this.orbel, request, { look: () => isInRecord(this.orbel, proof), mayBeDone: true });
  }

  private requestFor(channel: Channel) {
    const { email, username = '' } = this.receiver;
    const address = this.addressOf(channel);
    const isDirect = WITH_ADDRESS.includes(this.purpose) && address;
    const to: JsonMap = channel === Channel.sms ? { phone_number: address } : { email: address };
    return {
      command: isDirect ? 'send_verification_code' : 'send_verification_code_with_username',
      params: {
        action_type: this.purpose,
        channel_type: channel,
        ...(isDirect ? to : { login: email || username || address }),
      },
      rid: 'ASKING_FOR_SMS',
    };
  }
}
