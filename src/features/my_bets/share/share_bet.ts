import type { BetHistoryModel } from '@/bets/record/bet_history_model';
import { CMSConfig } from '@/core/config/cms_config';
import { RequestSystem } from '@/core/http/request_system';
import { asMap, asText } from '@/core/json';
import { tr } from '@/core/language/tr';
import { locator } from '@/core/locator';
import { SettingsProvider } from '@/core/preferences/settings_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { ThemeChangerProvider } from '@/theme/theme_changer_provider';
import { shareBetRequest, shareConfigs } from './bet_share_request';

/** Where the pictures are made, if not beside the client. */
const HOST: string = import.meta.env.VITE_SHARE_HOST || '';

/** Opens this client, or the partner's own site, with the bet. */
const linkTo = (betId: number): string => {
  const { partnerHost } = CMSConfig;
  const site = partnerHost ? `https://m.${partnerHost}` : location.origin;
  return `${site}/?sharedBetId=${betId}`;
};

/** Has a picture of the bet made, and offers the link to it. */
export async function shareBet(bet: BetHistoryModel): Promise<void> {
  const { currentPalette } = locator.get(ThemeChangerProvider);
  const { oddsFormatCode } = locator.get(SettingsProvider).settings;
  const request = shareBetRequest(bet, shareConfigs(currentPalette, oddsFormatCode), linkTo(bet.id));
  const { data } = await RequestSystem.post(`${HOST}/image-creator/share-bet/`, request, {
    decoder: (body) => decodeURIComponent(asText(asMap(body).link)),
  });
  if (data) void MainNavigator.showDialog('ShareLinkDialog', { link: data });
  else MainNavigator.showToast(tr('BOOKING.DIALOG.SHARE_ERROR'), { type: 'error' });
}
