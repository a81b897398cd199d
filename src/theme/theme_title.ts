const TITLES: Readonly<Record<string, string>> = {
  default: 'SETTINGS.THEME.DEFAULT',
  dark: 'SETTINGS.THEME.DARK',
  '01': 'SETTINGS.THEME.DARK',
  black: 'SETTINGS.THEME.DARK',
  light: 'SETTINGS.THEME.LIGHT',
  'light theme': 'SETTINGS.THEME.LIGHT',
  blue: 'SETTINGS.THEME.BLUE',
};

/** The text key of a theme's name. Themes that partners have made up are shown by their own key. */
export const themeTitle = (key: string): string => TITLES[key.toLowerCase()] ?? key;
