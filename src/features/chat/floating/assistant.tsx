import { useState } from 'react';
import { Frame } from '@/components/frame/frame';
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { anInt, asMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { locator } from '@/core/locator';
import { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { assistantContext, configSet, isFarewell, readLoaded } from '../domain/conversation';
import { ChatEdition } from '../settings';

function assistantAddress(): string {
  const { baseUrl, token } = ChatEdition.main_fab_config.bettingAssistanceChat;
  const locale = LanguageSystem.getLangCode('short');
  const query = new URLSearchParams({ website_token: token[locale] ?? token.default ?? '', locale });
  return `${baseUrl}/widget?${query}`;
}

/** Talks about bets, and can put one on the slip. It never places any, also while a tap on a price would. */
export function Assistant({ title, onClose }: { title: string; onClose: () => void }) {
  const [url] = useState(assistantAddress);
  const hear = (message: unknown, answer: (data: unknown) => void) => {
    if (readLoaded(message) !== null) {
      const [orbel_url = ''] = Config.ORBEL_URLS;
      answer(assistantContext({ site_id: Config.PARTNER_ID, site_url: CMSConfig.partnerHost, orbel_url }));
      answer(configSet(LanguageSystem.getLangCode('short')));
      return;
    }
    if (isFarewell(message)) return onClose();
    const { content_type, content } = asMap(message);
    if (content_type !== 'require_action') return;
    const { action, data } = asMap(content);
    const { event_id, game_id, market_id, region_id } = asMap(data);
    const [eventId, gameId, marketId, regionId] = [event_id, game_id, market_id, region_id].map(anInt);
    if (action === 'closeWindow') onClose();
    else if (action === 'openGame' && gameId) {
      onClose();
      void MainNavigator.push('Game', { gameId });
    } else if (action === 'betslip' && eventId && gameId && marketId) {
      // Its price comes from the line.
      locator.get(CouponProvider).addSelections([{ eventId, gameId, marketId, price: -1, regionId }]);
    }
  };
  return <Frame title={title} url={url} onMessage={hear} allow="microphone; fullscreen" />;
}
