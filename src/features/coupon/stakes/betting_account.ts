import { UserProvider } from '@/account/user_provider';
import { allowedBonusRules } from '@/bets/figures/sport_bonus_rules';
import { SportBonusRulesAnswer } from '@/bets/sport_bonus_rules_answer';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { type BettingParametersModel, GUEST } from '../domain/betting_parameters';

const isSame = <T extends object>(a: T, b: T): boolean =>
  (Object.keys(a) as (keyof T)[]).every((key) => a[key] === b[key]);

/** Account, settings and the partner's rules, as far as bets depend on them. */
export class BettingAccount extends ChangeNotifier {
  /** A new object only when something in it has changed. */
  parameters: BettingParametersModel = GUEST;
  private rulesFor: readonly unknown[] = [];

  constructor(
    private readonly user = locator.get(UserProvider),
    private readonly settings = locator.get(SettingsProvider),
    private readonly rules = locator.get(SportBonusRulesAnswer),
  ) {
    super();
    for (const source of [user, settings, rules]) this.own(source.addListener(() => this.renew()));
    void rules.load();
    this.renew();
  }

  private renew(): void {
    const { isLoggedIn, isSwitchingSession, userModel } = this.user;
    const { oddsChangesCode, oddsFormatCode } = this.settings.settings;
    // On the way to another wallet, the record is still that of the last one.
    const isAccountKnown = isLoggedIn && userModel.id !== '' && !isSwitchingSession;
    const isBonusAllowed = isAccountKnown && userModel.isBonusAllowed;
    const next: BettingParametersModel = {
      oddsAcceptMode: oddsChangesCode,
      oddsFormatCode,
      isLoggedIn,
      isAccountKnown,
      balance: userModel.mainBalance,
      isBonusAllowed,
      sportBonus: isBonusAllowed ? userModel.sportBonus : 0,
      bonusMoney: userModel.bonusMoney,
      counterOfferMinAmount: userModel.counterOfferMinAmount,
      isSuperBetAvailable: userModel.isSuperBetAvailable,
      sportBonusRules: this.allowedRules(isBonusAllowed, userModel.sportsbookProfileId),
    };
    if (isSame(next, this.parameters)) return;
    this.parameters = next;
    this.notifyListeners();
  }

  /** The bonus rules that hold for this player: one and the same list until something changes. */
  private allowedRules(isBonusAllowed: boolean, profileId: string) {
    const inputs = [this.rules.data, isBonusAllowed, profileId];
    if (this.parameters !== GUEST && inputs.every((input, i) => input === this.rulesFor[i])) {
      return this.parameters.sportBonusRules;
    }
    this.rulesFor = inputs;
    return isBonusAllowed ? allowedBonusRules(this.rules.data ?? [], profileId) : [];
  }
}

locator.register(BettingAccount, () => new BettingAccount(), 'player');
