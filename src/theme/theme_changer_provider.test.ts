// @vitest-environment jsdom
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { Store } from '@/core/storage/store';
import { defaultColorsPalette, paletteFromJson } from './app_colors_palette';
import { BLACK, WHITE } from './color';
import { ThemeChangerProvider } from './theme_changer_provider';

const theme = (key: string, background: string) => ({
  theme: key,
  title: `Title ${key}`,
  scheme: { b: background },
});
const A = theme('a', '#AA0000');
const B = theme('b', '#FFFFFF');

/**
 * Settings and page styles have to be there before `init`, which builds the themes from both. Each
 * call makes a new provider, so a choice passes from one start to the next through `Store` alone.
 */
function start(themes: unknown, pageStyles?: unknown) {
  CMSConfig.setFromMap({ app: { themes } });
  const provider = new ThemeChangerProvider();
  provider.setRemoteConfig(pageStyles);
  provider.init();
  return provider;
}
const offer = ({ themes }: ThemeChangerProvider) => [...themes].map(([key, { title }]) => [key, title]);

// The store outlasts a test, and a key left there would decide the first theme of the next one.
beforeEach(() => Store.delete('theme_code'));

it('reads a palette, each colour under any of its names', () => {
  expect(paletteFromJson({ b: '#FFFFFF' })).toMatchObject({
    background: WHITE,
    onBackground: BLACK,
    hero: 0xffa71f67,
    onHero: WHITE,
    header: 0xffffd700,
    tabNavigation: 0xffffd700,
  });
  // Of several names for one colour, "oc-1" goes before "--oc-1" here, and a null under a third
  // name does no harm.
  expect(paletteFromJson({ '--oc-1': '#ff0001', 'oc-1': '#ff0002', '--oc1': null }).oc1).toBe(0xffff0002);
  // Half a red on a black page.
  expect(paletteFromJson({ b: '#000000', hero: '#80FF0000' }).hero).toBe(0xff800000);
});

describe('themes on offer', () => {
  it('gives the page styles the default theme, under its own title', () => {
    const pageStyles = { colorScheme: { b: '#010203' } };
    // The settings have a default theme too: its title stays, but its #AA0000 gives way to the
    // colour scheme of the page styles.
    const named = start([theme('default', '#AA0000'), B], pageStyles);
    expect(offer(named)).toEqual([
      ['default', 'Title default'],
      ['b', 'Title b'],
    ]);
    expect(named.currentPalette.background).toBe(0xff010203);
    // Without a default theme in the settings, the one from the page styles is added after the
    // others, hence the last place.
    expect(offer(start([A, B], pageStyles)).at(-1)).toEqual(['default', 'Default Theme']);
  });

  it('skips what is no theme', () => {
    expect(offer(start(['x', { theme: 'c' }, { theme: 'd', scheme: [] }, A]))).toEqual([['a', 'Title a']]);
  });
});

describe('the choice', () => {
  it('is the first theme, then what the player chose, then the first again once that is gone', () => {
    const provider = start([A, B]);
    // The first theme is applied but not stored, so the store still gives the empty fallback.
    expect([provider.selectedThemeKey, Store.get('theme_code', '')]).toEqual(['a', '']);

    const listener = vi.fn();
    // Added after `init`, which notifies as well, so the count starts with `changeTheme`.
    provider.addListener(listener);
    provider.changeTheme('nowhere');
    expect(listener).not.toHaveBeenCalled();
    provider.changeTheme('b');
    expect(listener).toHaveBeenCalledOnce();
    expect(provider.themeData.isLight).toBe(true);

    expect(start([A, B]).selectedThemeKey).toBe('b');
    // The stored "b" is not on offer here. Falling back to "a" leaves the store as it was, which
    // is why the next start finds "b" again.
    expect(start([A]).selectedThemeKey).toBe('a');
    expect(start([A, B]).selectedThemeKey).toBe('b');
  });

  it('outlives a start without settings', () => {
    start([A, B]).changeTheme('b');
    const bare = start(undefined);
    expect([bare.selectedThemeKey, bare.currentPalette]).toEqual(['default', defaultColorsPalette]);
    // An empty colour scheme still makes a default theme, which is then selected. That must not
    // replace the stored choice either.
    start(undefined, { colorScheme: {} });
    expect(start([A, B]).selectedThemeKey).toBe('b');
  });
});
