import { cmsSettings, editionSettings } from '@/core/config/feature_settings';
import { flag, memberOf, type Reader, setting, text } from '@/core/config/settings';
import { aList, aText } from '@/core/json';

const CasinoFunModeEnum = {
  disabled: 0,
  enabled: 1,
  enabledForLoggedIn: 2,
  enabledForVerified: 3,
} as const;

/**
 * The mode can also come as a switch: false is no number of a mode, and would else open what the partner has closed.
 */
const aFunMode: Reader<number> = (value, onWrong) =>
  memberOf(CasinoFunModeEnum)(typeof value === 'boolean' ? Number(value) : value, onWrong);

const DEFAULT_GAMES_SUFFIX = 'LaunchGame';
const aGamesSuffix: Reader<string> = (value) => (value === '' ? DEFAULT_GAMES_SUFFIX : aText(value));

/** "12, 34" as well as a list. */
const someIds: Reader<string[]> = (value) => {
  const ids = typeof value === 'string' ? value.split(',') : value;
  return aList(ids)
    ?.map((id) => String(id).trim())
    .filter(Boolean);
};

export const CasinoSettings = cmsSettings({
  enableFastDb: flag('cms.enableFastDb'),
  casinoFunMode: setting('casino.funModeEnabled', aFunMode, CasinoFunModeEnum.enabled),
  casinoGambcomUrl: text('casino.gambcomURL'),
  casinoGamesUrlSuffix: setting('casino.gamesUrlSuffix', aGamesSuffix, DEFAULT_GAMES_SUFFIX),
  isRandomCasinoGameEnabled: flag('casino.randomCasinoGame.enabled', true),
  randomCasinoGameCategoryIds: setting('casino.randomCasinoGame.categoryId', someIds, []),
  isLiveCasinoCategoriesFilterEnabled: flag('liveCasino.enableCategoriesFilter'),
  isVirtualSportCategoryFilterEnabled: flag('virtualSports.enableCategoriesFilter'),
});

export const CasinoEdition = editionSettings({
  /** Where the games start. Without one they lie beside the partner's site. */
  gamesUrl: text('casino.games_url'),
  /** Where the partner's other products start, each in a folder of its own. */
  productsUrl: text('casino.products_url'),
});

export const hasCasinoFunMode = (): boolean => CasinoSettings.casinoFunMode !== CasinoFunModeEnum.disabled;

/** Whether this player may try casino games without money. */
export function isCasinoFunModeEnabled(player: { isLoggedIn: boolean; isVerified: boolean }): boolean {
  switch (CasinoSettings.casinoFunMode) {
    case CasinoFunModeEnum.disabled:
      return false;
    case CasinoFunModeEnum.enabledForLoggedIn:
      return player.isLoggedIn;
    case CasinoFunModeEnum.enabledForVerified:
      return player.isVerified;
    default:
      return true;
  }
}
