/*
 * Compares whole strings before and after `SvgCssInliner.inline`: class rules become attributes,
 * old link names lose their prefix, and a picture with neither comes back unchanged.
 */
import { expect, it } from 'vitest';
import { SvgCssInliner } from './svg_css_inliner';

it('turns the rules of classes into attributes', () => {
  const draw = (css: string, tag: string) =>
    SvgCssInliner.inline(`<style type="text/css">${css}</style>${tag}`);
  // In the second case both classes set `fill`: `b` is named last in the tag, so green wins, while
  // the blue stroke of `a` stays. In the last, `font-size` isn't carried over and `c` has no rule.
  const cases: [css: string, tag: string, drawn: string][] = [
    [
      '.a, g .b { FILL: red; stroke-width: 2px }',
      '<g class="b"/>',
      '<g class="b" fill="red" stroke-width="2"/>',
    ],
    [
      '.a{fill:red;stroke:blue}.b{fill:green}',
      '<g class="a b">',
      '<g class="a b" fill="green" stroke="blue">',
    ],
    ['.a{fill:red}', '<g fill="blue" class="a" id="x"/>', '<g class="a" id="x" fill="red"/>'],
    ['.a{fill:url("#x")}', "<g class='a'/>", `<g class='a' fill="url(&quot;#x&quot;)"/>`],
    ['.a{font-size:2px}', '<g class="a"/><g class="c"/>', '<g class="a"/><g class="c"/>'],
  ];
  for (const [css, tag, drawn] of cases) expect(draw(css, tag), css).toBe(drawn);
});

it('renames old links, and leaves everything else as it is', () => {
  expect(SvgCssInliner.inline('<use xlink:href="#a"/>')).toBe('<use href="#a"/>');
  // The path has a class but there is no rule for it, so nothing is added.
  const plain = '<svg viewBox="0 0 1 1"><path class="a" d="M0 0"/></svg>';
  expect(SvgCssInliner.inline(plain)).toBe(plain);
});
