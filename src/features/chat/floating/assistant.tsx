/*
 * Opens the betting assistant in a ScriptChat and acts on the messages it sends back. The way out
 * is the opening message, with the token, the language and the site's data; the way in is hear,
 * which either opens a game or adds a selection to the coupon.
 */
import { CMSConfig } from '@/core/config/cms_config';
import { Config } from '@/core/config/config';
import { anInt, asMap, type JsonMap } from '@/core/json';
import { LanguageSystem } from '@/core/language/language_system';
import { locator } from '@/core/locator';
import { CouponProvider } from '@/features/coupon/shared/coupon_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { ScriptChat } from '../presentation/script_chat';
import { ChatEdition } from '../settings';

/**
 * The token for the current language goes before the default one. With neither, the id is empty.
 */
function opening() {
  const { baseUrl, token } = ChatEdition.mainFabButton.bettingAssistanceChat;
  const language = LanguageSystem.getLangCode('short');
  const [orbel_url = ''] = Config.orbelUrls;
  return {
    type: 'open',
    service: 'assistant',
    id: token[language] ?? token.default ?? '',
    server: baseUrl,
    language,
    // Without this the assistant doesn't know whose matches to offer.
    context: { site_id: Config.partnerId, site_url: CMSConfig.partnerHost, orbel_url },
  };
}

/** A chat about bets, which can put one on the slip. It never places any, also while a tap on a price would. */
export function Assistant({ title, onClose }: { title: string; onClose: () => void }) {
  // Messages come from outside the client, so asMap and anInt give them a shape before use.
  // Unknown actions and missing ids fall through without effect.
  const hear = ({ content }: JsonMap) => {
    const { action, data } = asMap(content);
    const { event_id, game_id, market_id, region_id } = asMap(data);
    const [eventId, gameId, marketId, regionId] = [event_id, game_id, market_id, region_id].map(anInt);
    if (action === 'openGame' && gameId) {
      // The chat is closed first, so that the game isn't opened beneath it.
      onClose();
      void MainNavigator.push('Game', { gameId });
    } else if (action === 'betslip' && eventId && gameId && marketId) {
      // The price is left null, as the message's data is read for ids alone. A missing region
      // doesn't stop the selection, while the other three ids are required.
      locator.get(CouponProvider).addSelections([{ eventId, gameId, marketId, price: null, regionId }]);
    }
  };
  return <ScriptChat title={title} opening={opening} onClose={onClose} onMessage={hear} />;
}
