import { picture } from '../core/http';
import type { Sandbox } from '../core/sandbox';

const BALL =
  '<circle cx="20" cy="20" r="16" fill="#c6f135"/><path d="M11 25l6-6 5 5 8-9" fill="none" stroke="#0d0f12" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>';

const PICTURES: Record<string, string> = {
  logo: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 -4 136 48">${BALL}<text x="44" y="27" textLength="84" lengthAdjust="spacingAndGlyphs" font-family="system-ui, sans-serif" font-size="20" font-weight="700" fill="#fff">sandbox</text></svg>`,
  launcher: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">${BALL}</svg>`,
};

/** The partner's own pictures. */
export function enter({ routes, documents }: Sandbox): void {
  documents.logos.data = { logo: { src: 'logo.svg' }, launcher_screen: { src: 'launcher.svg' } };
  routes.set('media', ([file = '']) => {
    const svg = PICTURES[file.replace('.svg', '')];
    return svg && picture(svg);
  });
}
