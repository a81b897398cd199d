import arSports from '../texts/ar/sport_names.json' with { type: 'json' };
import deSports from '../texts/de/sport_names.json' with { type: 'json' };
import { isMap } from './model';
import { COUNTRIES } from './names';
import ar from './phrases/ar.json' with { type: 'json' };
import de from './phrases/de.json' with { type: 'json' };
import type { Tree } from './shape';
import { SPORTS } from './sports';

type Texts = Record<string, string>;
type Say = (text: string) => string;

// The fields to translate: other texts are codes that clients go by. The "first team" of a race is its title.
const NAMES = new Set(['name', 'name_template', 'group_name', 'text_info', 'add_info_name', 'team1_name']);

const sportKey = (name: string): string => `LIVE_SPORT_TABS.${name.toUpperCase().replace(/\W/g, '_')}`;

const LANGUAGES: Record<string, Say> = {
  ger: speaker('de', deSports, de),
  arb: speaker('ar', arSports, ar),
};

/** What the line says in a session's language, as a copy; in English, or a language unknown here, as it stands. */
export function translate(tree: Tree, language: string): Tree {
  const say = LANGUAGES[language];
  return say ? withNames(tree, say) : tree;
}

/** Translates single names of the line. */
export const speakerOf = (language: string): Say => LANGUAGES[language] ?? ((text) => text);

/** A name of the line in all languages. */
export const namesOf = (name: string): string[] => [
  name,
  ...Object.values(LANGUAGES).map((say) => say(name)),
];

function withNames(tree: Tree, say: Say): Tree {
  const copy: Tree = {};
  for (const key in tree) {
    const value = tree[key];
    if (typeof value === 'string') copy[key] = NAMES.has(key) ? say(value) : value;
    else copy[key] = isMap(value) ? withNames(value, say) : value;
  }
  return copy;
}

/** Phrases with "*" stand for all that have something in its place. Names of clubs and people stay as they are. */
function speaker(code: string, sports: Texts, phrases: Texts): Say {
  const regions = new Intl.DisplayNames(code, { type: 'region' });
  const known = new Map([
    ...SPORTS.map(({ name }) => [name, sports[sportKey(name)] ?? name] as const),
    ...COUNTRIES.map((country) => [country.name, regions.of(country.code) ?? country.name] as const),
    ...Object.entries(phrases),
  ]);
  const patterns = Object.entries(phrases)
    .filter(([phrase]) => phrase.includes('*'))
    // A "*" in front stands for words from their first letter on: the title of a race begins with its time.
    .map(([phrase, text]) => {
      const pattern = phrase.replace(/^\*/, '(\\p{L}.*)').replaceAll(/(?<!\.)\*/g, '(.+)');
      return [new RegExp(`${pattern}$`, 'u'), text] as const;
    });

  const say: Say = (text) => {
    const whole = known.get(text);
    if (whole !== undefined) return whole;
    for (const [pattern, phrase] of patterns) {
      const parts = pattern.exec(text);
      if (!parts) continue;
      let place = 0;
      return text.slice(0, parts.index) + phrase.replaceAll('*', () => say(parts[++place] ?? ''));
    }
    return text;
  };
  return say;
}
