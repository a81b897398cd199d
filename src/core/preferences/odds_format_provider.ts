import { type FractionalPrices, formatOdds } from '@/values/format_odds';
import { OddsFormat } from '@/values/odds_format';
import { PartnerBasics } from '../config/partner_basics';
import { locator } from '../locator';
import { ChangeNotifier } from '../notifier';
import { KeptAnswer } from '../orbel/kept_answer';
import type { Orbel } from '../orbel/orbel_hub';
import { OrbelSocket } from '../orbel/orbel_socket';
import { getPermissibleOddsQuery, readPermissibleOdds } from './permissible_odds';
import { SettingsProvider } from './settings_provider';

/**
 * How long fractions wait for their table. After that they are shown as decimals: a price that
 * can be tapped has to be seen.
 */
const TABLE_MS = 2_500;

const NO_FRACTIONS: FractionalPrices = new Map();

/** Writes prices the way the player wants to read them. */
export class OddsFormatProvider extends ChangeNotifier {
  oddsFormatCode: number;
  private isLate = false;
  private readonly table: KeptAnswer<FractionalPrices>;

  constructor(orbel: Orbel, settings: SettingsProvider) {
    super();
    this.oddsFormatCode = settings.settings.oddsFormatCode;
    this.own(settings.addListener(() => this.updateOddsFormatCode(settings.settings.oddsFormatCode)));
    this.table = this.own(
      new KeptAnswer(
        orbel,
        getPermissibleOddsQuery(),
        (data) => {
          const prices = readPermissibleOdds(data);
          return prices && new Map([...this.fractionalPrices, ...prices]);
        },
        'everybody',
      ),
    );
    this.own(this.table.addListener(() => this.notifyListeners()));
    void this.table.load();
    const timer = setTimeout(() => {
      const isWaiting = !this.canFormat;
      this.isLate = true;
      if (isWaiting) this.notifyListeners();
    }, TABLE_MS);
    this.own(() => clearTimeout(timer));
  }

  get fractionalPrices(): FractionalPrices {
    return this.table.data ?? NO_FRACTIONS;
  }

  /** True from the first table on, also after a reconnect, which must not blank every price on screen. */
  get permissibleOddsLoaded(): boolean {
    return this.table.data !== null;
  }

  /** Only fractions wait for their table, and not for long, nor for a refused one: decimals say the same. */
  get canFormat(): boolean {
    const isAwaited = !this.isLate && ['idle', 'loading'].includes(this.table.status);
    return this.oddsFormatCode !== OddsFormat.fractional.code || !isAwaited;
  }

  getFormattedOdd(price: number, isCombined = false): string {
    const { oddsFormatCode, fractionalPrices } = this;
    return formatOdds(price, oddsFormatCode, PartnerBasics.priceDecimals, fractionalPrices, isCombined);
  }

  private updateOddsFormatCode(code: number): void {
    if (code === this.oddsFormatCode) return;
    this.oddsFormatCode = code;
    this.notifyListeners();
  }
}

// Eager, since every price on screen is written by it.
locator.register(
  OddsFormatProvider,
  () => new OddsFormatProvider(OrbelSocket, locator.get(SettingsProvider)),
  'client',
  { eager: true },
);
