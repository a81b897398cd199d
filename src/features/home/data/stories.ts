import {
  CMSDeepLinkModel,
  type CMSHrefTypeEnum,
  isSwitchedOff,
  readHrefType,
} from '@/core/cms/cms_deep_link';
import { CMSUrls, whereShown } from '@/core/cms/cms_urls';
import { Config } from '@/core/config/config';
import { asInt, asText, type JsonMap } from '@/core/json';
import { getValue, readEach } from '@/core/map_parsing';
import { asWords } from '@/core/words';

/** One picture that fills the screen. */
export interface StoryModel {
  id: number;
  src: string;
  title: string;
  /** Empty: the story leads nowhere. */
  href: string;
  hrefType: CMSHrefTypeEnum;
  deepLinks: CMSDeepLinkModel | null;
}

export interface StoriesModel {
  id: number;
  title: string;
  src: string;
  stories: readonly StoryModel[];
}

/** Many hosts take two slashes in a row for another address. */
const picture = (src: unknown) => asText(src) && `${Config.cmsMediaUrl.replace(/\/$/, '')}/${asText(src)}`;

const readStory = (map: JsonMap): StoryModel => ({
  id: asInt(map.id),
  src: picture(map.src),
  title: asWords(map.title),
  href: asText(map.href),
  hrefType: readHrefType(map.href_type),
  deepLinks: CMSDeepLinkModel.orNull(getValue(map, 'deepLinks', 'deep_links')),
});

/** The groups of stories, without those that have no picture, or lead to a product which the edition doesn't have. */
export const readStories = (data: unknown): StoriesModel[] =>
  readEach('stories', data, (group) => {
    const all = readEach('stories', group.stories, readStory);
    const stories = all.filter(({ src, deepLinks }) => src && !isSwitchedOff(deepLinks?.href.type ?? ''));
    if (all.length && !stories.length) return null;
    return {
      id: asInt(group.id),
      title: asWords(group.title),
      src: picture(group.src) || (stories[0]?.src ?? ''),
      stories,
    };
  });

export const storiesUrl = (): string =>
  `${CMSUrls.baseMultiLang}/stories?use_deep_links=1&use_webp=1&${whereShown()}`;
