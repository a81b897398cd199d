import { keptLogin } from '@/account/login/kept_login';
import { returnAddress } from '@/components/frame/frame_address';
import { CMSConfig } from '@/core/config/cms_config';
import { CMSLogosConfig } from '@/core/config/cms_logos_config';
import { Config } from '@/core/config/config';
import { LanguageSystem } from '@/core/language/language_system';
import { CasinoEdition, CasinoSettings } from '../settings';
import type { CasinoFrameProps } from '../shared/open_casino_game';

/** What a game asks for by opening a page of ours. */
export type GameWish = 'exit' | 'deposit' | 'real';

const wishAddress = (game: GameWish) => returnAddress({ game });
export const readWish = (query: URLSearchParams): string | null => query.get('game');

/** The host of the games. Empty for a partner without one. */
export const gamesHost = (): string =>
  CasinoEdition.gamesUrl || (CMSConfig.partnerHost && `https://games.${CMSConfig.partnerHost}`);

/** Device functions for games: one that waits for its player keeps the screen lit. */
export const GAME_MAY = 'autoplay; fullscreen; screen-wake-lock';

/** The address that starts a game. For real money it holds the player's token: nothing may log, show or keep it. */
export function launchAddress({
  gameId,
  openType,
  gameOptions = '',
}: Pick<CasinoFrameProps, 'gameId' | 'openType'> & { gameOptions?: string | undefined }): string {
  const host = gamesHost();
  if (!host) return '';
  const [deposit, exit] = [wishAddress('deposit'), wishAddress('exit')];
  const { casinoGambcomUrl, casinoGamesUrlSuffix } = CasinoSettings;
  const pieces = [
    `?partnerId=${Config.partnerId}&gameId=${gameId}&devicetypeid=4`,
    `&language=${LanguageSystem.getLangCode('short')}&openType=${openType}`,
    `&deposit_iframe_url=${deposit}&depositURL=${deposit}&deposit_url=${deposit}`,
    `&lobbyurl=${exit}&exitURL=${exit}`,
    `&isMobile=true&is_reality_check_enabled=false${gameOptions}`,
    `&open_game=${wishAddress('real')}&realModeSwitcher=1&logoSource=${CMSLogosConfig.logo}`,
    openType === 'real' ? `&token=${keptLogin.read()?.authToken ?? ''}` : '',
    casinoGambcomUrl && `&gambcomURL=${casinoGambcomUrl}`,
  ];
  return `${host}/${casinoGamesUrlSuffix}${pieces.join('')}`;
}
