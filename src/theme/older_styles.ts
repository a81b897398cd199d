import { log } from '@/core/log';

const MIX = 'color: color-mix(in srgb, red, red)';

/** What a browser may not know, how style sheets write that, and what comes near it. */
const ALIKE: readonly [string, RegExp, string][] = [
  [
    MIX,
    /color-mix\(in srgb, ?var\((--[\w-]+)\) ([\d.]+)%, ?transparent\)/g,
    // A colour that only a part of the page has is left out.
    'rgb(var($1-rgb, var(--background-rgb)) / $2%)',
  ],
  [
    MIX,
    /color-mix\(in srgb, ?currentcolor ([\d.]+)%, ?transparent\)/gi,
    'rgb(var(--on-background-rgb) / $1%)',
  ],
  [MIX, /color-mix\(in srgb, ?var\([^)]+\) [\d.]+%, ?var\([^)]+\)\)/g, 'var(--popup)'],
  ['overflow: clip', /overflow(-x)?: ?clip/g, 'overflow:hidden'],
  ['width: 1dvh', /(\d)dvh/g, '$1vh'],
  // Boxes that are measured so are mostly as wide as the page, and fill the half of it.
  ['width: 1cqw', /(\d)cq[iw]/g, '$1vw'],
  ['width: 1cqw', /100cqh/g, '40vh'],
];
const unknown = ALIKE.filter(([style]) => !CSS.supports(`(${style})`));

const root = document.documentElement;

/** "#ffffff" is also there as "255 255 255", which can be made fainter. */
function writeChannels(): void {
  for (const name of [...root.style]) {
    const channels = /^#(..)(..)(..)$/.exec(root.style.getPropertyValue(name).trim())?.slice(1);
    if (channels)
      root.style.setProperty(`${name}-rgb`, channels.map((hex) => Number.parseInt(hex, 16)).join(' '));
  }
}

async function translate(sheet: CSSStyleSheet | null): Promise<void> {
  if (!sheet?.href) return;
  try {
    const written = await (await fetch(sheet.href)).text();
    const known = unknown.reduce((text, [, newer, older]) => text.replace(newer, older), written);
    if (known === written) return;
    while (sheet.cssRules.length) sheet.deleteRule(0);
    sheet.insertRule(`@media all{${known}}`);
  } catch (error) {
    log('olderStyles', 'a style sheet stays as it is', error);
  }
}

writeChannels();
// Each theme that is shown sets it anew.
new MutationObserver(writeChannels).observe(root, { attributeFilter: ['data-scheme'] });

for (const sheet of document.styleSheets) void translate(sheet);
const onLoad = ({ target }: Event) => target instanceof HTMLLinkElement && void translate(target.sheet);
// The window doesn't hear of it.
document.addEventListener('load', onLoad, true);
