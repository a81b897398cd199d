const RIGHT_TO_LEFT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/g;

/** Which way a text runs, by all of its letters: Arabic texts often begin with a Latin name, and hold many more. */
function directionOf({ textContent }: Node): 'ltr' | 'rtl' | '' {
  const letters = textContent?.match(/\p{L}/gu)?.length ?? 0;
  const fromRight = textContent?.match(RIGHT_TO_LEFT)?.length ?? 0;
  return letters + fromRight === 0 ? '' : 3 * fromRight > letters ? 'rtl' : 'ltr';
}

/**
 * A page can begin in one script and go on in another, so each block runs as its own words do. A list is one block: its
 * items stand beside their marks. Gives the direction of the whole.
 */
export function directBlocks(text: DocumentFragment): string {
  const whole = directionOf(text);
  if (!text.textContent?.match(RIGHT_TO_LEFT)) return whole;
  const blocks = 'p, div, blockquote, h1, h2, h3, h4, h5, h6, ul, ol, dl';
  const written = '[dir="rtl"], [dir="rtl"] *';
  for (const block of text.querySelectorAll<HTMLElement>(`:is(${blocks}):not(li *, dl *, ${written})`)) {
    block.dir = directionOf(block);
  }
  return whole;
}
