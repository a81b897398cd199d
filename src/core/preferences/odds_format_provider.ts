import { type FractionalPrices, formatOdds } from '@/values/format_odds';
import { OddsFormat } from '@/values/odds_format';
import { PartnerConfig } from '../config/partner_config';
import { locator } from '../locator';
import { ChangeNotifier } from '../notifier';
import type { Orbel } from '../orbel/orbel_hub';
import { askOrbel } from '../orbel/orbel_request';
import { OrbelSocket } from '../orbel/orbel_socket';
import { getPermissibleOddsQuery, readPermissibleOdds } from './permissible_odds';
import { SettingsProvider } from './settings_provider';

const FIRST_PAUSE_MS = 1_000;
const LONGEST_PAUSE_MS = 60_000;

/** Writes prices the way the player wants to read them. */
export class OddsFormatProvider extends ChangeNotifier {
  oddsFormatCode: number;
  fractionalPrices: FractionalPrices = new Map();
  /** True from the first table on: a reconnect must not blank every price on screen. */
  permissibleOddsLoaded = false;

  private isTableRefused = false;
  private pause = FIRST_PAUSE_MS;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private newestRequest: unknown;

  constructor(
    private readonly orbel: Orbel,
    settings: SettingsProvider,
  ) {
    super();
    this.oddsFormatCode = settings.settings.oddsFormatCode;
    this.own(settings.addListener(() => this.updateOddsFormatCode(settings.settings.oddsFormatCode)));
    this.own(orbel.channelStream.subscribe(({ rid }) => rid === 'RECONNECT' && this.load()));
    this.own(() => clearTimeout(this.timer));
    // Without a session, the first "RECONNECT" is still to come.
    if (orbel.inSession) void this.load();
  }

  /** Only fractions wait for their table, and not for one that is refused: decimals say the same. */
  get canFormat(): boolean {
    const isFractional = this.oddsFormatCode === OddsFormat.fractional.code;
    return !isFractional || this.permissibleOddsLoaded || this.isTableRefused;
  }

  getFormattedOdd(price: number): string {
    return formatOdds(price, this.oddsFormatCode, PartnerConfig.priceDecimals, this.fractionalPrices);
  }

  private updateOddsFormatCode(code: number): void {
    if (code === this.oddsFormatCode) return;
    this.oddsFormatCode = code;
    this.notifyListeners();
  }

  private async load(): Promise<void> {
    clearTimeout(this.timer);
    const request = askOrbel(this.orbel, getPermissibleOddsQuery());
    this.newestRequest = request;
    const answer = await request;
    if (request !== this.newestRequest || this.isDisposed) return;

    const prices = answer.error ? null : readPermissibleOdds(answer.data);
    if (!prices) {
      this.timer = setTimeout(() => this.load(), this.pause);
      this.pause = Math.min(2 * this.pause, LONGEST_PAUSE_MS);
      this.isTableRefused = true;
      this.notifyListeners();
      return;
    }
    this.pause = FIRST_PAUSE_MS;
    this.fractionalPrices = new Map([...this.fractionalPrices, ...prices]);
    this.permissibleOddsLoaded = true;
    this.notifyListeners();
  }
}

// Eager, since every price on screen is written by it.
locator.register(
  OddsFormatProvider,
  () => new OddsFormatProvider(OrbelSocket, locator.get(SettingsProvider)),
  { eager: true },
);
