import { aText } from '../json';
import { flag, setting, text } from './settings';

/** The outside service that draws a running match. */
export const MATCH_ANIMATION = {
  /** Null: after the client's own theme, light or dark. */
  themeId: setting('themeId', aText, null),
  timer: flag('timer'),
  viewMode: text('viewMode', 'single'),
  header: flag('header', true),
  apiUrl: text('apiUrl'),
};
