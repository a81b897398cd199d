/*
 * Draws the picture of a virtual sport as the text of an SVG. A scene named in `own` is put
 * together here from a ground and a thing lying on it, and any other is left to `art`, seen from
 * closer and turned. Both ways then lay a veil in the colour of the ink over the scene and set the
 * title on top. The pen's definitions are written last, after the steps that are handed the pen.
 */
import { art, type Scene } from '../../content/art';
import { at, INKS, letters, Pen, ring, words } from './pen';
import { H, W } from './scenes';

/** Virtual sports: the grounds of the home page's banners, from straight above, with one thing and its long shadow. */
type Own = 'turf' | 'tarmac' | 'boards';
/**
 * Each entry gives the ground and then the thing. The thing is drawn around the origin, because
 * `ground` moves it into place together with its shadow. The ground begins at negative coordinates
 * and runs wide, so that turning it by 18 degrees doesn't bare the corners.
 */
const own: Record<Own, (p: Pen) => [string, string]> = {
  turf: (p) => [
    `${Array.from({ length: 12 }, (_, i) => `<rect x="${i * 46 - 120}" y="-120" width="46" height="480" fill="${i % 2 ? '#2c7a35' : '#256b2e'}"/>`).join('')}<path d="M-120 30H460M-120 38H460" stroke="#fff" stroke-width="5" opacity=".9"/>${Array.from({ length: 8 }, (_, i) => `<rect x="${i * 70 - 100}" y="22" width="7" height="22" fill="#fff"/>`).join('')}`,
    `<g fill="none" stroke-linecap="round"><path d="M-34 52Q-62 -58 0 -60Q62 -58 34 52" stroke="#2a2f38" stroke-width="31"/><path d="M-34 52Q-62 -58 0 -60Q62 -58 34 52" stroke="${p.lin('#eef3fa', '#76839a')}" stroke-width="25"/><path d="M-34 46Q-58 -50 0 -52Q58 -50 34 46" stroke="#4a5568" stroke-width="5" stroke-dasharray="2 19"/></g>`,
  ],
  tarmac: () => [
    `<rect x="-120" y="-120" width="580" height="500" fill="#3a3f4a"/>${Array.from({ length: 60 }, (_, i) => `<rect x="${170 + (i % 3) * 20}" y="${Math.floor(i / 3) * 20 - 100}" width="20" height="20" fill="${(i + Math.floor(i / 3)) % 2 ? '#fff' : '#14161c'}"/>`).join('')}${Array.from({ length: 12 }, (_, i) => `<rect x="-30" y="${i * 42 - 120}" width="22" height="42" fill="${i % 2 ? '#fff' : '#d8222e'}"/>`).join('')}`,
    `<circle r="62" fill="#15171d"/><circle r="62" fill="none" stroke="#0a0b0f" stroke-width="6" stroke-dasharray="7 5"/><circle r="50" fill="none" stroke="#ffcf2a" stroke-width="4" stroke-dasharray="54 24"/><circle r="38" fill="#c3ccdc"/>${ring(7, (t) => `<path d="M-6 -8L-3 -37H3L6 -8Z" fill="#5a6478" transform="rotate(${t})"/>`)}<circle r="11" fill="#d8222e" stroke="#3a0a10" stroke-width="3"/><path d="M-46 -24A52 52 0 0 1 -20 -48" stroke="#fff" stroke-opacity=".5" stroke-width="5" fill="none" stroke-linecap="round"/>`,
  ],
  boards: () => [
    `${Array.from({ length: 22 }, (_, i) => `<rect x="-120" y="${i * 20 - 100}" width="580" height="19" fill="${['#c48a4c', '#b97f43', '#cb9256'][i % 3]}"/>`).join('')}<path d="M-120 34H460" stroke="#d8222e" stroke-width="7"/><path d="M-120 190H460" stroke="#1f5ac8" stroke-width="9"/><path d="M-120 60H460" stroke="#14161c" stroke-width="5"/>`,
    `<circle r="60" fill="none" stroke="#14161c" stroke-width="10"/><circle r="53" fill="none" stroke="#1fd0c0" stroke-width="4"/>${ring(18, (t) => `<path d="M0 0V-52" stroke="#eef3fa" stroke-width="1.800" transform="rotate(${t})"/>`)}<circle r="9" fill="#eef3fa" stroke="#14161c" stroke-width="3"/>`,
  ],
};
/**
 * Gives each call a prefix of its own, g0_, g1_ and so on, to keep the names inside one drawing
 * apart from those in another.
 */
let count = 0;
/**
 * With side 1 the thing lies on the right, at 226, and the words start at 16. With -1 it lies at
 * 84 and the words have the box from 154 to 294. `ink` has to be a key of INKS, which the type
 * doesn't check: the veil reads its third colour, and an unknown name throws.
 */
export function ground(title: string, scene: Scene | Own, ink: string, side: 1 | -1 = 1): string {
  const id = `g${count++}_`;
  const p = new Pen(id);
  const x = side === 1 ? 226 : 84;
  const text = words(p, title.toUpperCase().split('|'), 'block', ink, {
    x: side === 1 ? 16 : 154,
    y: 134,
    w: 140,
    h: 62,
    align: side === 1 ? 0 : 1,
  });
  const open = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${W} ${H}" preserveAspectRatio="xMidYMid slice">`;
  const veil = `<rect width="${W}" height="${H}" fill="${p.lin('#00000000', (INKS[ink] as string[])[2] as string)}" opacity=".72"/>`;
  if (scene in own) {
    const [under, thing] = own[scene as Own](p);
    const shadow = `<g transform="rotate(32)"><path d="M0 -60H210V60H0Z" fill="${p.lin('#04070c99', '#04070c00', true)}"/></g>`;
    return `${open}<g transform="rotate(-18 155 110)">${under}</g>${veil}${at(x, 96, shadow + thing, 1.1)}${text}<defs>${p.defs}</defs></svg>`;
  }
  // On the track the ball is sent far out of the picture, to -900. The digits that `art` writes as
  // text are replaced by outlines, which need no font. Each is centred on its old place: at a
  // scale of 1.6, half of its width is width * 0.8, so a digit 50 wide at x 100 starts at 60.
  const under = art(scene as Scene, {
    width: W,
    height: H,
    zoom: 0.34,
    at: [x - 20, 100],
    turn: -24,
    ball: scene === 'track' ? { x: -900, y: 0, r: 1 } : { x, y: 92, r: 66 },
  }).replace(/<text x="(-?\d+)" y="80">(\d)<\/text>/g, (_, left, n) => {
    const [width, d] = letters.block?.[n] ?? [0, ''];
    return `<path d="${d}" transform="translate(${left - width * 0.8} 80) scale(1.6)"/>`;
  });
  return `${open}${under}<g style="mix-blend-mode:multiply">${veil}</g>${text}<defs>${p.defs}</defs></svg>`;
}
/**
 * The order matters to the categories in the catalogue, which tell racing from ball games by even
 * and odd positions. The first race has the even position 3048, so races and ball games have to
 * take turns here.
 */
export const races: [string, Scene | Own, string, (1 | -1)?][] = [
  ['Turf|Derby', 'turf', 'lime'],
  ['Arena|Football', 'football', 'silver', -1],
  ['Grand|Circuit', 'tarmac', 'fire'],
  ['Clay|Masters', 'tennis', 'gold', -1],
  ['Track|Riders', 'boards', 'mint', -1],
  ['Hoop|League', 'basketball', 'candy'],
  ['Sprint|Finals', 'track', 'rose', -1],
  ['Ice|League', 'hockey', 'ice'],
];
