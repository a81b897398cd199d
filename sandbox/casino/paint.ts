import { Body } from '../core/http';
import { games } from './games';

/** Twice the measure of a tile, for the screens of phones. */
const SIZE = { width: 366, height: 260 };

const painted = new Map<string, Promise<Body>>();

async function paint(svg: string): Promise<Body> {
  // `sharp` is loaded with the first picture: until somebody opens the casino, nothing needs it.
  const { default: sharp } = await import('sharp');
  const bitmap = sharp(Buffer.from(svg))
    .resize({ ...SIZE, fit: 'cover' })
    .webp({ quality: 82 });
  return new Body(await bitmap.toBuffer(), 'image/webp');
}

/** A game's picture by its file: "1001.webp". Phones scroll over thousands of bitmaps, and stumble over drawings. */
export async function paintGame(file: string): Promise<Body | undefined> {
  const known = painted.get(file);
  if (known) return known;
  const game = games.find(({ id }) => file === `${id}.webp`);
  if (!game) return undefined;
  const picture = paint(game.svg());
  painted.set(file, picture);
  return picture;
}
