import { CMSConfig } from '@/core/config/cms_config';
import { asList, asText, isMap, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import { Store } from '@/core/storage/store';
import { type AppColorsPalette, defaultColorsPalette, paletteFromJson } from './app_colors_palette';
import { editionColors } from './custom_colors';
import { keepFirstColors, type ThemeData, themeGen } from './theme_gen';

const DEFAULT = 'default';
const STORE_KEY = 'theme_code';

export interface Theme {
  title: string;
  palette: AppColorsPalette;
}

/** The themes that the partner offers, and the one that the player chose. */
export class ThemeChangerProvider extends ChangeNotifier {
  /** In the order in which they are offered. */
  readonly themes = new Map<string, Theme>();
  selectedThemeKey = DEFAULT;
  /** There from the start, so that the first screens have colours before any document has arrived. */
  themeData: ThemeData = themeGen(defaultColorsPalette);
  private colorScheme?: JsonMap;

  constructor() {
    super();
    this.own(Store.onChangeElsewhere(STORE_KEY, () => this.init()));
  }

  get currentPalette(): AppColorsPalette {
    return this.themes.get(this.selectedThemeKey)?.palette ?? defaultColorsPalette;
  }

  /** Takes the page styles, whose colour scheme goes before the settings' own default theme. */
  setRemoteConfig(pageStyles: unknown): void {
    if (!isMap(pageStyles) || !('colorScheme' in pageStyles)) return;
    this.colorScheme = isMap(pageStyles.colorScheme) ? pageStyles.colorScheme : undefined;
  }

  init(): void {
    const stored = Store.get(STORE_KEY, DEFAULT);
    this.loadThemes();
    if (this.themes.has(stored)) return this.apply(stored);

    // Only what the player chose is stored: the next start may know more themes than this one.
    const [first = DEFAULT] = this.themes.keys();
    this.apply(this.themes.has(DEFAULT) ? DEFAULT : first);
  }

  changeTheme(key: string): void {
    if (!this.themes.has(key)) return;
    this.apply(key);
    Store.set(STORE_KEY, key);
  }

  private apply(key: string): void {
    this.selectedThemeKey = key;
    this.themeData = themeGen(this.currentPalette, editionColors[CMSConfig.siteId]);
    keepFirstColors(this.themeData);
    this.notifyListeners();
  }

  private loadThemes(): void {
    this.themes.clear();
    const remote = this.colorScheme && paletteFromJson(this.colorScheme);
    for (const entry of asList(CMSConfig.app.themes)) {
      if (!isMap(entry)) continue;
      const key = asText(entry.theme, DEFAULT);
      const own = isMap(entry.scheme) ? paletteFromJson(entry.scheme) : undefined;
      const palette = key === DEFAULT ? (remote ?? own) : own;
      if (palette) this.themes.set(key, { title: asText(entry.title, DEFAULT), palette });
    }
    if (remote && !this.themes.has(DEFAULT))
      this.themes.set(DEFAULT, { title: 'Default Theme', palette: remote });
  }
}

locator.register(ThemeChangerProvider, () => new ThemeChangerProvider(), 'client');
