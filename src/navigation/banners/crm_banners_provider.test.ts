/*
 * Checks that a picked banner is fetched once for a language, and again after the language
 * changes. The stubbed request answers with its own address as the picture's src, so the language
 * can be read from what ofGroup returns.
 */
import { expect, it, vi } from 'vitest';
import { Success } from '@/core/http/api_result';
import { RequestSystem } from '@/core/http/request_system';
import { LanguageSystem } from '@/core/language/language_system';
import { ChangeNotifier } from '@/core/notifier';
import { CrmBannersProvider } from './crm_banners_provider';

it('asks for a banner once in each language', async () => {
  const get = vi
    .spyOn(RequestSystem, 'get')
    .mockImplementation(
      async (url, options) => new Success(options?.decoder?.({ data: { src: url } }) as never),
    );
  const picks = [{ type: 'banner' as const, id: 5, isMobile: true, groups: ['home'], clientId: 1 }];
  const feed = Object.assign(new ChangeNotifier(), { picks });
  const provider = new CrmBannersProvider(feed);
  const address = () => provider.ofGroup('home')[0]?.src ?? '';
  await vi.waitFor(() => expect(address()).toContain('/eng/'));
  // The same picks in the same language must cause no second request.
  feed.notifyListeners();
  expect(get).toHaveBeenCalledTimes(1);
  vi.spyOn(LanguageSystem, 'getLangCode').mockReturnValue('ger');
  feed.notifyListeners();
  await vi.waitFor(() => expect(address()).toContain('/ger/'));
});
