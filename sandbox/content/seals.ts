import { words } from './words';

const GREY = '#8b9098';

/** A mark of a licence: a drawing with two lines of words beside it, for light and dark pages alike. */
const seal = (path: string, width: number, ...lines: [string, string]): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="40" viewBox="0 0 ${width} 40">
    <path transform="translate(0 8)" d="${path}" fill="none" stroke="${GREY}" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round"/>
    ${lines.map((text, i) => words({ text, x: 31, y: 18 + i * 12, size: 10.5, color: GREY })).join('')}
  </svg>`;

export const SEALS = [
  seal('M12 3l8 3v6c0 5-4 8-8 9-4-1-8-4-8-9V6zM9 12l2 2 4-4', 112, 'Northern Isles', 'Gaming Office'),
  seal('M12 3v18M5 7h14M5 7l-3 7h6zM19 7l-3 7h6zM8 21h8', 92, 'Fair Play', 'Laboratory'),
  seal(
    'M12 20s-8-5-8-11a4.500 4.500 0 0 1 8-3 4.500 4.500 0 0 1 8 3c0 6-8 11-8 11z',
    98,
    'Gamble',
    'Safely Trust',
  ),
];
