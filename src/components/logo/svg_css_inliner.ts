type Styles = Record<string, string>;

const STYLE_BLOCK = /<style[^>]*>([\s\S]*?)<\/style>/gi;
const RULE = /([^{}@]+)\{([^}]*)\}/g;
const DECLARATION = /([a-z-]+)\s*:\s*([^;]+)/gi;
const CLASS = /\.([a-z_][\w-]*)/gi;
const TAG_WITH_CLASS = /<[a-z][^<>]*?\sclass\s*=\s*(["'])(.*?)\1[^<>]*>/gi;
const XLINK = /\sxlink:href\s*=/gi;

const CARRIED = new Set([
  'fill',
  'stroke',
  'stroke-width',
  'opacity',
  'fill-opacity',
  'stroke-opacity',
  'fill-rule',
  'stroke-linecap',
  'stroke-linejoin',
]);

function readDeclarations(text: string): Styles {
  const styles: Styles = {};
  for (const [, name = '', written = ''] of text.matchAll(DECLARATION)) {
    const property = name.toLowerCase();
    const value = written.trim();
    if (!CARRIED.has(property) || !value) continue;
    styles[property] = property === 'stroke-width' ? value.replace(/px$/, '') : value;
  }
  return styles;
}

function readClasses(svg: string): Map<string, Styles> {
  const classes = new Map<string, Styles>();
  for (const [, css = ''] of svg.matchAll(STYLE_BLOCK)) {
    for (const [, selector = '', declarations = ''] of css.matchAll(RULE)) {
      const styles = readDeclarations(declarations);
      for (const [, name = ''] of selector.matchAll(CLASS)) {
        classes.set(name, { ...classes.get(name), ...styles });
      }
    }
  }
  return classes;
}

/** Replaces an attribute: a class counts for more, and an element that had the same attribute twice would be no XML. */
function setAttribute(tag: string, [name, value]: [string, string]): string {
  const rest = tag.replace(new RegExp(`\\s${name}\\s*=\\s*(["']).*?\\1`, 'i'), '');
  return rest.replace(/\s*\/?>$/, (end) => ` ${name}="${value.replaceAll('"', '&quot;')}"${end}`);
}

/**
 * Turns the class rules of an SVG into attributes. Put into a page, a picture's style block would colour every other
 * picture that has classes of the same names.
 */
export const SvgCssInliner = {
  inline(svg: string): string {
    const classes = readClasses(svg);
    return svg
      .replace(STYLE_BLOCK, '')
      .replace(XLINK, ' href=')
      .replace(TAG_WITH_CLASS, (tag, _quote, names: string) => {
        const styles: Styles = Object.assign({}, ...names.split(/\s+/).map((name) => classes.get(name)));
        return Object.entries(styles).reduce(setAttribute, tag);
      });
  },
};
