import { CMSUrls } from '@/core/cms/cms_urls';
import { RequestSystem } from '@/core/http/request_system';
import { asMap } from '@/core/json';
import { ValueNotifier } from '@/core/notifier';
import { readSportDrawRule, type SportDrawRuleModel } from './sport_draw_rule';

/** The prize draw of the moment; null without one, and until it is known. */
export const sportDraw = new ValueNotifier<SportDrawRuleModel | null>(null);

let isAsked = false;

/** Asks only once: a draw lasts for weeks. */
export async function loadSportDraw(): Promise<void> {
  if (isAsked) return;
  isAsked = true;
  const { data, error } = await RequestSystem.get(CMSUrls.settings, {
    decoder: (body) => readSportDrawRule(asMap(body)),
  });
  isAsked = !error;
  sportDraw.value = data ?? null;
}
