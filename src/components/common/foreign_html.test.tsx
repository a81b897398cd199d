// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { ForeignHtml } from './foreign_html';

// Cleaning and following links are tested together: an address has to survive the first to reach
// `onLink` by the second.
it('runs nothing that others have written, and hands on their links', async () => {
  const onLink = vi.fn();
  render(
    <ForeignHtml
      html={`<a href="https://team.example/rules"><b>Rules</b></a>
        <a href="javascript:alert(1)">Trap</a> <a href="anybank://pay?id=7">Pay</a>
        <img src="x" onerror="alert(1)"><script>alert(1)</script><form><input name="password"></form>`}
      onLink={onLink}
    />,
  );
  // The sanitizer comes by a dynamic import, so the cleaned text may not be there at the first
  // render.
  const rules = await screen.findByText('Rules');
  // Each word stands for one thing that must be gone: an address that runs code, a handler, an
  // element and a field.
  expect(document.body.innerHTML).not.toMatch(/javascript|onerror|script|password/);
  // Its words stay but its address is gone, so the click handler finds nothing to follow and
  // returns early.
  fireEvent.click(screen.getByText('Trap'));
  expect(onLink).not.toHaveBeenCalled();
  // This is the `<b>` within the link: the handler has to climb from what was tapped to the link
  // around it.
  fireEvent.click(rules);
  fireEvent.click(screen.getByText('Pay'));
  // The bank's scheme is unknown to the sanitizer and passes only because unknown protocols are
  // allowed.
  expect(onLink.mock.calls).toEqual([['https://team.example/rules'], ['anybank://pay?id=7']]);
});

it('leads to other places of the same text, and leaves the rest to its page', async () => {
  const onLink = vi.fn();
  const scroll = vi.fn();
  // jsdom lays nothing out and has no such method. The mock's contexts are the elements it was
  // called on, which tells where the text would have scrolled to.
  Element.prototype.scrollIntoView = scroll;
  // jsdom lacks `CSS.escape` as well. The names used here need no escaping, so turning them into
  // strings is enough.
  vi.stubGlobal('CSS', { escape: String });
  render(
    <ForeignHtml
      html={`<a href="#part2">Part 2</a> <a href="/promotions">Offers</a> <h2 id="part2">Two</h2>
        <svg><a xlink:href="https://team.example/"><text>Drawing</text></a></svg> <a href="#">Up</a>`}
      onLink={onLink}
    />,
  );
  fireEvent.click(await screen.findByText('Part 2'));
  fireEvent.click(screen.getByText('Up'));
  // "#" names no place, so the whole box is scrolled to: the parent of the heading.
  expect(scroll.mock.contexts).toEqual([screen.getByText('Two'), screen.getByText('Two').parentElement]);
  expect(onLink).not.toHaveBeenCalled();
  fireEvent.click(screen.getByText('Offers'));
  fireEvent.click(screen.getByText('Drawing'));
  // The drawing's link has only an `xlink:href`, which is read where `href` is missing.
  expect(onLink.mock.calls).toEqual([['/promotions'], ['https://team.example/']]);
});

// The second link is written as "%D0%B1" and its heading as "б". Both forms of the name are looked
// up, since either may be the one in the text.
it('leads to headings with the names of browsers’ own things, in any script, and within folds', async () => {
  const scroll = vi.fn();
  Element.prototype.scrollIntoView = scroll;
  vi.stubGlobal('CSS', { escape: String });
  render(
    <ForeignHtml
      html={`<a href="#cookie">1</a> <a href="#%D0%B1">2</a> <h2 id="cookie">Cookies</h2>
        <details><summary>More</summary><h2 id="б">Bets</h2></details>`}
      onLink={() => {}}
    />,
  );
  fireEvent.click(await screen.findByText('1'));
  fireEvent.click(screen.getByText('2'));
  expect(scroll.mock.contexts).toEqual([screen.getByText('Cookies'), screen.getByText('Bets')]);
  // A heading in a closed fold has no place to scroll to, so the folds around it are opened first.
  expect(document.querySelector('details')?.open).toBe(true);
  // Under its bare id an element could stand in for `document.cookie`. Cleaning puts a prefix
  // before it, and the link finds it by the prefixed name.
  expect(document.getElementById('cookie')).toBeNull();
});

it('keeps the colours of drawings, and the areas of pictures that can be tapped', async () => {
  const { container } = render(
    <ForeignHtml
      html={`<img src="/map.png" usemap="#map" alt="Map"><map name="map"><area href="/sports"></map>
        <svg><linearGradient id="red"/><linearGradient id="dark" xlink:href="#red"/>
        <rect fill="url(#red)" stroke="#c00"/><path style="fill: url('#dark')"/></svg>`}
      onLink={() => {}}
    />,
  );
  await screen.findByAltText('Map');
  const html = container.innerHTML;
  const references = [...html.matchAll(/(?:usemap="|href="|url\((?:'|&quot;)?)#([\w-]+)/g)].map(
    ([, name]) => name,
  );
  // These are the `usemap`, the gradient that refers to another one, the `fill`, and the `url()`
  // within a style.
  expect(references).toHaveLength(4);
  // Names and references have to carry the same prefix. Were only one side renamed, the colour or
  // the tappable area would be lost.
  for (const name of references) expect(html).toMatch(new RegExp(`(id|name)="${name}"`));
  // A colour also begins with "#", but doesn't follow `url(`, so it gets no prefix.
  expect(container.querySelector('rect')?.getAttribute('stroke')).toBe('#c00');
});

it('runs as its words do, with the items of a list beside their marks', async () => {
  render(
    <ForeignHtml
      html="<p>Sandbox يقدم لك مكافأة</p><ul><li>Cash</li><li>بطاقة مصرفية</li></ul><p>In English</p>"
      onLink={() => {}}
    />,
  );
  const last = await screen.findByText('In English');
  // A block runs from the right if more than a third of its letters do. The first has 12 of 19,
  // though it begins with a Latin name, and the list has 11 of 15.
  expect([...(last.parentElement?.children ?? [])].map((block) => block.getAttribute('dir'))).toEqual([
    'rtl',
    'rtl',
    'ltr',
  ]);
  // Items get no direction of their own, or the mark of this one would stand on the other side of
  // the list.
  expect(screen.getByText('Cash').dir).toBe('');
});

it('breaks lines between words that a text editor has tied together', async () => {
  const tied =
    'Bet&nbsp;on&nbsp;Monday.&nbsp;The&nbsp;first&nbsp;20&nbsp;€&nbsp;count,&nbsp;z.&nbsp;B.&nbsp;today';
  render(<ForeignHtml html={`<p>${tied}</p>`} onLink={() => {}} />);
  const { textContent } = await screen.findByText(/Monday/);
  // A tie is loosened only between two words of at least two letters each. So "first 20", "20 €"
  // and "z. B." stay tied, and so does "B. today", as "B" is a single letter. The underscores make
  // the ties visible.
  expect(textContent?.replaceAll('\u00a0', '_')).toBe('Bet on Monday. The first_20_€_count,_z._B._today');
});

it('has no gaps of several empty paragraphs, and none at the end', async () => {
  const blank = '<p><span>&nbsp;</span></p><p><br></p>';
  render(
    <ForeignHtml html={`<p>One</p>${blank}<p>Two</p><p><img src="a.png"></p>${blank}`} onLink={() => {}} />,
  );
  const box = (await screen.findByText('One')).parentElement;
  // A blank paragraph goes if another blank one or nothing follows. Of the first pair the second
  // stays, to part "One" from "Two"; of the last pair neither does. The last entry is the
  // picture's paragraph, which has no words but isn't blank.
  expect([...(box?.children ?? [])].map(({ textContent }) => textContent)).toEqual(['One', '', 'Two', '']);
  expect(box?.querySelector('p:last-child > img')).toBeTruthy();
});

// A parser makes an empty paragraph of each `</p>` that was never opened. Those with words right
// behind them must stay, or the lines would run together. The last one parts nothing and goes.
it('keeps lines apart where only the ends of their paragraphs are written', async () => {
  render(<ForeignHtml html="<b>Bet once</b></p>Win twice</p>Pay never</p>" onLink={() => {}} />);
  const box = (await screen.findByText('Bet once')).parentElement;
  const parts = [...(box?.childNodes ?? [])].map(({ textContent }) => textContent);
  expect(parts).toEqual(['Bet once', '', 'Win twice', '', 'Pay never']);
});

it('folds the answers below the partner’s questions', async () => {
  // Partners write the title as a label or as a plain box, and both have to fold. The check box
  // that once did the work is removed in cleaning.
  const question = (name: string, title = 'div') =>
    `<div class="spoiler"><input type="checkbox" id="a"><${title} for="a" class="spoiler-title"><b>${name}?</b></${title}>
      <div class="spoiler-content">${name}.</div></div>`;
  render(
    <ForeignHtml html={`${question('Who', 'label')}${question('When')}<p>The end</p>`} onLink={() => {}} />,
  );
  const answer = await screen.findByText('Who.');
  const fold = answer.closest('details');
  // A fold takes in only what follows the title within the same box, so the next question stays
  // outside.
  expect([fold?.open, fold?.textContent?.includes('When')]).toEqual([false, false]);
  expect(screen.getByText('Who?').closest('summary')?.parentElement).toBe(fold);
  // A label would take the taps that are to open the answer.
  expect(document.querySelector('label')).toBeNull();
  expect(screen.getByText('The end').closest('details')).toBeNull();
});

it('keeps colours where they can be read: on a ground of their own', async () => {
  render(
    <ForeignHtml
      html={`<p style="color: #333">Play <i style="color: black">well</i>,
        <b style="background: rgb(255, 215, 0)">and <u style="color: navy">long</u></b></p>
        <p style="background: #fff3cd">Gold <a href="/gold">rules</a></p>
        <p style="background: #111">Night <b style="background: white">by <u style="color: navy">day</u></b></p><p style="background: #ffffff33">Veil</p>
        <div style="background-color: #eeeeee; color: #222222">Card <a href="/more">more</a></div>
        <p><span style="background: white; color: black">Copied</span></p>`}
      onLink={() => {}}
    />,
  );
  // Reads the inline style alone: an empty string means that the words take the colour of what is
  // around them.
  const colorOf = (text: string) => screen.getByText(text).style.color;
  await screen.findByText('well');
  // "well" has no ground and loses its black. "and" has one, and takes over the #333 of its
  // paragraph, which itself may not keep it.
  expect(['well', 'and', 'long'].map(colorOf)).toEqual(['', 'rgb(51, 51, 51)', 'navy']);
  expect(screen.getByText(/Play/).style.color).toBe('');
  // A white ground on a mere piece of text counts as copied along. Once it is gone, the black has
  // nothing to stand on and goes, too.
  expect(screen.getByText('Copied').style.cssText).toBe('');
  expect(colorOf('more')).toBe('inherit');
  // Where the partner has set a ground alone, our own colour of text may be the same.
  expect(['Gold', 'rules', 'Night', 'by', 'day', 'Veil'].map(colorOf)).toEqual([
    'black',
    'inherit',
    'white',
    'black',
    'navy',
    '',
  ]);
});

it('shows films of others in frames, and leads to the rest', async () => {
  // `srcdoc` and `allow` are there to be lost: they would bring in a page of the partner's own and
  // hand it the camera.
  const film = (src: string) =>
    `<iframe src="${src}" srcdoc="<b>x</b>" allow="camera" width="4" height="3"></iframe>`;
  const { container } = render(
    <ForeignHtml
      html={`${film('//films.example/7')}${film('/promotions')}${film('javascript:1')}
        <figure><oembed url="https://films.example/watch?v=8"></oembed></figure>`}
      onLink={() => {}}
    />,
  );
  await screen.findByText('/promotions');
  // The third film lost its address in cleaning, so it leaves no link behind. An `<oembed>`
  // becomes a link whatever its address, since that is the page of a film and not the film.
  expect([...container.querySelectorAll('a')].map((link) => link.getAttribute('href'))).toEqual([
    '/promotions',
    'https://films.example/watch?v=8',
  ]);
  const frames = [...container.querySelectorAll('iframe')];
  expect(frames.map(({ src }) => src)).toEqual(['https://films.example/7']);
  // The frame is built anew and takes over only address, title and shape, so other attributes
  // can't slip through.
  expect(frames[0]?.outerHTML).not.toMatch(/srcdoc|camera/);
});

it('keeps the shape of a picture that is wider than the phone, and a line that is one as thin as it was', async () => {
  const line = '<img src="/b.png" alt="B" width="600" height="1">';
  render(
    <ForeignHtml
      html={`<img src="/a.png" alt="A" style="width: 600px; height: 300px">${line}`}
      onLink={() => {}}
    />,
  );
  const { style } = await screen.findByAltText('A');
  // Without a height the browser reckons it from the picture's shape: 600 by 300, shown 300 wide,
  // becomes 150 high.
  expect([style.width, style.height]).toEqual(['600px', '']);
  expect(screen.getByAltText('B').style.height).toBe('1px');
});

it('keeps a sum in one line where its table has the room for that', async () => {
  // Each row comes twice, so every text is found twice and the first one is looked at.
  const table = (...cells: string[]) =>
    `<table>${`<tr>${cells.map((cell) => `<td>${cell}</td>`).join('')}</tr>`.repeat(2)}</table>`;
  render(
    <ForeignHtml html={`${table('Bonus', '100 €')}${table('First', '50 €', 'x40')}`} onLink={() => {}} />,
  );
  await screen.findAllByText('Bonus');
  const linesOf = (text: string) => screen.getAllByText(text)[0]?.style.whiteSpace;
  // "Bonus" has no digit and is no figure. "50 €" is one, but its table has three columns, which
  // need the room.
  expect(['Bonus', '100 €', '50 €'].map(linesOf)).toEqual(['', 'nowrap', '']);
});

it('leaves out what was made for a wide page, and words for the list of letters', async () => {
  render(
    <ForeignHtml
      html={`<p style="position: fixed; min-width: 900px; line-height: 5px; font-weight: bold">Over</p>
        <p style="margin-left: 80px; color: var(--theirs)">Drawn in</p><p style="margin-left: -5pt">Pulled out</p>
        <p style="text-indent: -18pt">1. Item</p><div style="opacity:0.5;max-height:0">Letter 7</div>
        <p style="display: flex; backface-visibility: hidden">Columns</p>
        <a href="/a" style="background-color: transparent">Link</a> <a href="/b" style="background: red">Button</a>`}
      onLink={() => {}}
    />,
  );
  await screen.findByText('Over');
  const styles = ['Over', 'Drawn in', 'Pulled out', '1. Item', 'Columns'].map(
    (text) => screen.getByText(text).style.cssText,
  );
  // A negative indent comes with a padding of the same size, so that the number before an item
  // isn't cut off at the edge. "Columns" must stay although its style contains the word "hidden".
  expect(styles).toEqual([
    'font-weight: bold;',
    'margin-left: calc(28px);',
    'margin-left: calc(0px);',
    'text-indent: -1.5em; padding-inline-start: 1.5em;',
    'display: flex; flex-wrap: wrap;',
  ]);
  // Words in a box without height are taken out of the document, not merely left unseen.
  expect(screen.queryByText('Letter 7')).toBeNull();
  // Only a link with a visible ground is laid out as a button. A transparent one counts as none.
  expect(['Link', 'Button'].map((text) => screen.getByText(text).style.display)).toEqual([
    '',
    'inline-block',
  ]);
});
