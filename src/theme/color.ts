import { log } from '@/core/log';

/** A colour as one number: alpha, red, green and blue, eight bits each (0xFFRRGGBB is opaque). */
export type Color = number;

export const BLACK: Color = 0xff000000;
export const WHITE: Color = 0xffffffff;

const alphaOf = (color: Color) => color >>> 24;
const channels = (color: Color) => [(color >> 16) & 255, (color >> 8) & 255, color & 255] as const;
const join = (alpha: number, channels: readonly number[]): Color =>
  channels.reduce((color, channel) => color * 256 + Math.round(channel), alpha);

/** "#RGB", "#RRGGBB", "#AARRGGBB" or a whole number. */
export function parseColor(text: unknown, fallback: Color): Color {
  if (typeof text !== 'string' || !text) return fallback;
  const full = text.replace(/^#([0-9a-f])([0-9a-f])([0-9a-f])$/i, '#$1$1$2$2$3$3');
  const value = Number(full.replace('#', '0xFF'));
  if (Number.isInteger(value)) return value >>> 0;
  log('Theme', `"${text}" is no colour. Write it like #0D0F12`);
  return fallback;
}

export const toCss = (color: Color): string =>
  `#${(color % 0x1000000).toString(16).padStart(6, '0')}${alphaOf(color) === 255 ? '' : alphaOf(color).toString(16).padStart(2, '0')}`;

export const withAlpha = (color: Color, alpha: number): Color =>
  join(Math.round(alpha * 255), channels(color));

/** What is seen where `top` lies on an opaque `bottom`. */
export function over(top: Color, bottom: Color): Color {
  const alpha = alphaOf(top) / 255;
  const below = channels(bottom);
  return join(
    255,
    channels(top).map((channel, i) => channel * alpha + (below[i] ?? 0) * (1 - alpha)),
  );
}

/** Relative luminance as WCAG defines it: 0 for black, 1 for white. */
function luminance(color: Color): number {
  const [red, green, blue] = channels(color).map((channel) => {
    const part = channel / 255;
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  }) as [number, number, number];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

export const isLight = (color: Color): boolean => alphaOf(color) > 0 && luminance(color) > 0.5;

/** Whether a colour looks light on this page. For a translucent colour, the background decides. */
export const isLightColor = (color: Color, background: Color): boolean =>
  isLight(alphaOf(color) === 255 ? color : background);

/** Black or white, whichever belongs on the colour. */
export const contentOn = (color: Color): Color => (luminance(color) > 0.5 ? BLACK : WHITE);

/** Like `contentOn`, for buttons, where white gives way sooner: it is hard to read on orange. */
export const labelOn = (color: Color): Color => (contrast(WHITE, color) < 3 ? BLACK : WHITE);

export function contrast(one: Color, other: Color): number {
  const [dark, light] = [luminance(one), luminance(other)].sort((a, b) => a - b) as [number, number];
  return (light + 0.05) / (dark + 0.05);
}

/** The colour itself, or the nearest step towards `content` that reaches the contrast on `surface`. */
export function legible(color: Color, surface: Color, content: Color, ratio: number): Color {
  for (let step = 0; step < 1; step += 0.05) {
    const mixed = over(withAlpha(content, step), color);
    if (contrast(mixed, surface) >= ratio) return mixed;
  }
  return content;
}
