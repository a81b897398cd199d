// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { outlineOf } from './text_outline';

test('leaves only words in their blocks', () => {
  const box = document.createElement('div');
  // `style` and `script` go with their contents, `b` loses only its tag, and `img` has no words to
  // leave.
  box.append(
    outlineOf(
      '<style>p { color: red }</style><p onclick="pay()">One <b>day</b><br>later</p><img src="x" onerror="pay()"><script>pay()</script>',
    ),
  );
  expect(box.innerHTML).toBe('<p>One day<br>later</p>');
});
