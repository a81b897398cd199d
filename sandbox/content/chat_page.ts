/*
 * Builds a complete chat page as one HTML text with its style and script inside. The script shows
 * the given lines, then on each submit shows the written text at once and hands it to send. The
 * extra script comes after the default send, in the same scope, so it can replace send and use say
 * and offer. The lines are written as JSON with each "less than" sign escaped, since a closing
 * script tag in one of them would otherwise end the script.
 */
import { webPage } from '../core/http';

/**
 * The list takes the spare height and scrolls, which keeps the form at the bottom. The form is a
 * flex box only while it is not hidden, because a plain display rule would override the hidden
 * attribute.
 */
const STYLE = `
  :root { color-scheme: light dark; font: 1rem/1.4 system-ui, sans-serif }
  html, body { height: 100%; margin: 0 }
  body { display: flex; flex-direction: column }
  ol { flex: 1; overflow: auto; margin: 0; padding: 1rem; list-style: none }
  li { width: fit-content; max-width: 80%; margin-block: .5rem; padding: .6rem .9rem; border-radius: 1rem; background: #8883 }
  li.own { margin-inline-start: auto; background: #12a071; color: #fff }
  form:not([hidden]) { display: flex; gap: .5rem; padding: .75rem }
  input { flex: 1; min-width: 0; padding: .7rem 1rem; border: 1px solid #8886; border-radius: 1.5rem; background: none;
    color: inherit; font: inherit }
  button { padding: 0 1.2rem; border: 0; border-radius: 1.5rem; background: #12a071; color: #fff; font: inherit; font-weight: 600 }`;

/** What every chat page does: it shows what was said, and sends what is written. `extra` is its part of the protocol. */
export const chatPage = (extra: string, lines: readonly string[]) =>
  webPage(`<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Chat</title><style>${STYLE}</style>
<ol aria-live="polite"></ol>
<form><input aria-label="Message" placeholder="Write a message" required><button>Send</button></form>
<script>
const list = document.querySelector('ol');
const form = document.querySelector('form');
const say = (text, own) => {
  const line = document.createElement('li');
  line.textContent = text;
  if (own) line.className = 'own';
  list.append(line);
  line.scrollIntoView();
};
for (const line of ${JSON.stringify(lines).replaceAll('<', '\\u003c')}) say(line);
const offer = (text, onclick) => {
  const button = Object.assign(document.createElement('button'), { textContent: text, onclick });
  const line = document.createElement('li');
  line.append(button);
  list.append(line);
};
form.onsubmit = (event) => {
  event.preventDefault();
  const [field] = form;
  say(field.value, true);
  send(field.value);
  field.value = '';
};
let send = (text) => setTimeout(() => say('Thank you. We are looking into “' + text + '”.'), 400);
${extra}
</script>`);
