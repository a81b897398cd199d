/*
 * Reads the source files as text and lists each import that leads into a room not open to the
 * importing one. Only single-quoted paths that begin with `@/` or a dot are looked at, so packages
 * don't count.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';
import { expect, it } from 'vitest';

const GROUND = ['values', 'core'];
const RULES = [...GROUND, 'line', 'account', 'bets'];
/**
 * The order matters: `DOORS` takes the first seven, eight or nine names, so a name put in between
 * shifts what those rooms may import.
 */
const VIEWS = [...RULES, 'theme', 'platform', 'components', 'navigation', 'forms'];
/** What each room may import, beside itself. */
const DOORS: Record<string, readonly string[]> = {
  values: [],
  core: ['values'],
  line: GROUND,
  account: GROUND,
  bets: RULES,
  theme: GROUND,
  platform: GROUND,
  components: VIEWS.slice(0, 7),
  navigation: VIEWS.slice(0, 8),
  forms: VIEWS.slice(0, 9),
  features: VIEWS,
};

const src = import.meta.dirname;

it('no file reaches past the door of another room', () => {
  const files = readdirSync(src, { recursive: true, encoding: 'utf8' });
  const wrong = files
    // Tests and stories may look anywhere.
    .filter((file) => /^[^.]+\.tsx?$/.test(file))
    .flatMap((file) => {
      const [room = '', feature] = file.split('/');
      const imports = readFileSync(`${src}/${file}`, 'utf8').matchAll(
        /(?:from |import\(|import )'(@\/|\.)([^']*)'/g,
      );
      return [...imports].flatMap(([, start, rest = '']) => {
        // From `platform/a.ts`, `../values/pause` becomes `values/pause`.
        const target = start === '@/' ? rest : relative(src, resolve(src, dirname(file), `.${rest}`));
        const [other = '', its, part] = target.split('/');
        // A feature may import another one's `shared` folder, but nothing else of it.
        const isOwn = other === room && (room !== 'features' || its === feature || part === 'shared');
        // Rooms without an entry in `DOORS`, and files directly in `src`, may import anything.
        return isOwn || !DOORS[room] || DOORS[room].includes(other) ? [] : `${file}: ${target}`;
      });
    });
  expect(wrong).toEqual([]);
});
