import type { IconGlyph } from '@/line/tables/sports';

export const NVIcons = {
  /** Content writes an icon as the hexadecimal code of its glyph: "E905", "0xe905". */
  getByHexKey: (text: string): IconGlyph | null =>
    /^(0x)?e9(0[0-9a-f]|1[0-7b-d])$/i.test(text)
      ? { font: 'NVIcons', codePoint: Number.parseInt(text.slice(-4), 16) }
      : null,
};
