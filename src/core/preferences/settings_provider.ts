import { asInt, type JsonMap } from '../json';
import { LanguageChangeHelper } from '../language/language_change_helper';
import { LanguageSystem } from '../language/language_system';
import { locator } from '../locator';
import { ChangeNotifier } from '../notifier';
import type { OrbelHub } from '../orbel/orbel_hub';
import { OrbelSocket } from '../orbel/orbel_socket';
import { playerStorage } from '../player';
import { HiveService } from '../storage/hive_service';
import { OF_PLAYER, OF_PLAYER_OPEN } from '../storage/of_player';
import { Store } from '../storage/store';
import { type TimeFormatEnum, timeFormat } from '../time/time_format';
import { getOddFormatCode } from './get_odds_format_code';
import { TimeFormatHelper } from './time_format_helper';

/**
 * Belongs to the player, and waits for them after a logout: at which prices a bet may be placed is their word, and
 * nobody else's.
 */
const USER_SETTINGS = `${OF_PLAYER_OPEN}USER_SETTINGS`;
/** Where earlier versions have kept the same. */
const OLD_SETTINGS = `${OF_PLAYER}USER_SETTINGS`;

export interface AppSettingsModel {
  /** Codes of `availableCashoutChangeModes` and `availableOddsChangeModes`. */
  cashoutChangesCode: number;
  oddsChangesCode: number;
  language: string;
  timeFormatCode: TimeFormatEnum;
  oddsFormatCode: number;
}

function readStored() {
  const old = HiveService.getFromMain<JsonMap>(OLD_SETTINGS, {});
  const stored: JsonMap = { ...old, ...Store.get(USER_SETTINGS, {}) };
  return {
    cashoutChangesCode: asInt(stored.cashout_mode),
    oddsChangesCode: asInt(stored.odds_mode),
    oddsFormatCode: getOddFormatCode(),
  };
}

/** What the player has chosen for this device. Each change is stored at once. */
export class SettingsProvider extends ChangeNotifier {
  settings: AppSettingsModel;

  constructor(private readonly orbel: Pick<OrbelHub, 'closeSocket'>) {
    super();
    TimeFormatHelper.init();
    this.settings = {
      ...readStored(),
      // Not the stored language: the content configuration may have dropped it since.
      language: LanguageSystem.getCurrentLang(),
      timeFormatCode: timeFormat.value,
    };
    this.own(
      TimeFormatHelper.onChangeElsewhere(() => {
        TimeFormatHelper.init();
        this.change({ timeFormatCode: timeFormat.value });
      }),
    );
    this.own(
      LanguageSystem.onChangeElsewhere(
        (locale) => void LanguageChangeHelper.apply(this.changeUserAppLanguage, locale),
      ),
    );
    const renew = () => this.change(readStored());
    this.own(playerStorage.addListener(renew));
    this.own(Store.onChangeElsewhere(USER_SETTINGS, renew));
    this.own(HiveService.onChangeElsewhere('ODDS_FORMAT', renew));
  }

  changeOddsChangesCode(oddsChangesCode: number): void {
    this.changeUserSettings({ oddsChangesCode });
  }

  changeCashoutChangesCode(cashoutChangesCode: number): void {
    this.changeUserSettings({ cashoutChangesCode });
  }

  /** The language system speaks the new language already; the back-end does from the next session on. */
  readonly changeUserAppLanguage = (language: string): void => {
    this.changeUserSettings({ language });
    this.orbel.closeSocket();
  };

  changeOddsFormatCode(oddsFormatCode: number): void {
    void HiveService.putToMain('ODDS_FORMAT', oddsFormatCode);
    this.change({ oddsFormatCode });
  }

  changeTimeFormatCode(timeFormatCode: TimeFormatEnum): void {
    TimeFormatHelper.saveToStore(timeFormatCode);
    this.change({ timeFormatCode });
  }

  private changeUserSettings(changes: Partial<AppSettingsModel>): void {
    const { oddsChangesCode, cashoutChangesCode, language } = { ...this.settings, ...changes };
    const stored = { odds_mode: oddsChangesCode, cashout_mode: cashoutChangesCode, lang_code: language };
    Store.set(USER_SETTINGS, stored);
    this.change(changes);
  }

  private change(changes: Partial<AppSettingsModel>): void {
    this.settings = { ...this.settings, ...changes };
    this.notifyListeners();
  }
}

// Eager, since every time on screen is written by it.
locator.register(SettingsProvider, () => new SettingsProvider(OrbelSocket), 'client', { eager: true });
