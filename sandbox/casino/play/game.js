// What all games share: the stake, the round that is asked for until there is an answer, and the ways out.
const find = (id) => document.getElementById(id);
export const facts = JSON.parse(find('facts').textContent);
export const { words } = facts;
const query = new URLSearchParams(location.search);
const isFun = query.get('openType') === 'fun';
export const sleep = (ms) => new Promise((resolve) => setTimeout(resolve, ms));
export const fill = (text, values) => text.replace(/\{(\w+)\}/g, (_, name) => values[name]);
/** The currency's sign stands behind the sum in every language. */
const money = (sum) => `\u2066${sum.toFixed(facts.decimals)} ${facts.currency}\u2069`;

for (const element of document.querySelectorAll('[data-text]'))
  element.textContent = words[element.dataset.text];
for (const element of document.querySelectorAll('[data-label]'))
  element.ariaLabel = words[element.dataset.label];

const LINKS = { exitURL: 'bet://app/casino/slots/', depositURL: 'bet://app/wallet/deposit/' };

/** Goes to the address that the client has given for this way out. Without one, the client is asked by message. */
function leaveFor(name) {
  const address = query.get(name) ?? '';
  // Anybody could have written this page's address, with a script in place of a way out.
  if (/^https?:/i.test(address)) location.replace(address);
  else parent.postMessage({ type: 'open', link: LINKS[name] }, '*');
}
find('leave').onclick = () => leaveFor('exitURL');
find('real').onclick = () => leaveFor('open_game');
find('real').hidden = !isFun;

const state = { stake: 2, isBusy: false, playMoney: 50 * facts.stakes.at(-1), spins: facts.spins };
const stake = () => facts.stakes[state.stake];
function choose(place) {
  state.stake = place;
  find('stake').textContent = money(stake());
  find('less').disabled = place === 0;
  find('more').disabled = place === facts.stakes.length - 1;
}
find('less').onclick = () => choose(state.stake - 1);
find('more').onclick = () => choose(state.stake + 1);
// Free spins pay only the lowest stake: players who have some begin with it.
choose(facts.spins ? 0 : state.stake);

export function say(title, text = '', way = '') {
  const [bold, small] = find('prize').children;
  bold.textContent = title;
  small.textContent = text;
  if (!way) return;
  const button = small.appendChild(document.createElement('button'));
  button.className = way;
  button.textContent = words[way];
  button.onclick = () => leaveFor(`${way}URL`);
}

if (facts.spins) say('', fill(words.spins, { count: facts.spins }));

/** What the round was paid with, where that isn't the player's own money. */
function purse({ spins, bonus }) {
  if (isFun) return `${words.demo}: ${money(state.playMoney)}`;
  if (spins !== undefined) return fill(words.spins, { count: spins });
  return bonus === undefined ? '' : fill(words.bonus, { sum: money(bonus) });
}

/** Asks for a round with the same number until there is an answer: the house plays each round once. */
async function ask(choice) {
  const body = {
    token: query.get('token'),
    game: facts.game,
    round: crypto.getRandomValues(new Uint32Array(4)).join('-'),
    stake: stake(),
    choice,
    isFun,
    isFree: !isFun && state.spins > 0 && state.stake === 0,
  };
  for (;;) {
    const signal = AbortSignal.timeout(8000);
    const request = fetch('/casino_rounds', { method: 'POST', body: JSON.stringify(body), signal });
    const answer = await request.then((got) => got.ok && got.json()).catch(() => null);
    if (answer) return answer;
    say('', words.offline);
    await sleep(1500);
  }
}

/** `show` moves what there is to see, and gives a line about how the round has ended. */
export async function play(choice, show) {
  if (state.isBusy) return;
  state.isBusy = true;
  document.body.dataset.busy = 'true';
  say('');
  state.playMoney -= stake();
  const answer = await ask(choice);
  state.spins = answer.ended === 'spinsOver' ? 0 : (answer.spins ?? state.spins);
  if (answer.ended) {
    say('', words[answer.ended], answer.ended === 'funds' ? 'deposit' : '');
  } else {
    say('');
    const line = await show(answer);
    state.playMoney += answer.prize;
    if (answer.prize) find('won').textContent = money(answer.prize);
    say(answer.prize ? money(answer.prize) : '', [line, purse(answer)].filter(Boolean).join(' · '));
  }
  state.isBusy = false;
  document.body.dataset.busy = 'false';
}

export const onPlay = (run) => {
  find('play').onclick = run;
};
export const isBusy = () => state.isBusy;
