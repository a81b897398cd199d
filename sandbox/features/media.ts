/*
 * Draws the logo and the launcher icon as SVG text and answers the `media` route for all features.
 * Stored pictures come first, then the painters; both are looked up at each request, so entries
 * added later are found too.
 */
import { picture } from '../core/http';
import type { Sandbox } from '../core/sandbox';

const tick = (color: string) =>
  `<path d="M11 25l6-6 5 5 8-9" fill="none" stroke="${color}" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>`;

// Dark on its own ground, so that it stands on light and dark themes alike.
const LOGO = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 -8 128 56">
  <rect width="128" height="40" rx="12" fill="#c6f135"/>${tick('#0d0f12')}
  <text x="38" y="26.5" textLength="80" lengthAdjust="spacingAndGlyphs" font-family="system-ui, sans-serif" font-size="19" font-weight="700" fill="#0d0f12">sandbox</text>
</svg>`;

const LAUNCHER = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
  <circle cx="20" cy="20" r="16" fill="#c6f135"/>${tick('#0d0f12')}
</svg>`;

/** The partner's own pictures. */
export function enter({ routes, documents, painters, pictures }: Sandbox): void {
  // Each `src` has to match a key set on the next line.
  documents.logos.data = { logo: { src: 'logo.svg' }, launcher_screen: { src: 'launcher.svg' } };
  pictures.set('logo.svg', LOGO).set('launcher.svg', LAUNCHER);
  routes.set('media', (path) => {
    // For `teams/12.svg` without a stored picture, the painter `teams` is given `12.svg`.
    const [folder = '', ...name] = path;
    const svg = pictures.get(path.join('/'));
    return svg ? picture(svg) : painters.get(folder)?.(name.join('/'));
  });
}
