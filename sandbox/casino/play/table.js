import { facts, fill, isBusy, onPlay, play, say, sleep, words } from './game.js';

// One of a few spots is drawn. A light runs over them, and stays on the drawn one.
const box = document.getElementById('board');
// The spot called "left" stands on the left, whichever way the words run.
box.dir = 'ltr';
const nameOf = (choice) => words[choice] ?? choice;
const spots = Object.entries(facts.pays).map(([choice, times]) => {
  const spot = box.appendChild(document.createElement('button'));
  spot.className = 'spot';
  spot.dataset.choice = choice;
  spot.ariaPressed = 'false';
  spot.append(nameOf(choice), Object.assign(document.createElement('i'), { textContent: `× ${times}` }));
  spot.onclick = () => {
    if (isBusy()) return;
    for (const other of spots) other.ariaPressed = String(other === spot);
    say('');
  };
  return spot;
});

onPlay(() => {
  const chosen = spots.find((spot) => spot.ariaPressed === 'true');
  if (!chosen) return say('', words.choose);
  return play(chosen.dataset.choice, async ({ drawn, times }) => {
    const end = spots.findIndex((spot) => spot.dataset.choice === drawn);
    const steps = spots.length * Math.ceil(12 / spots.length) + end;
    for (let step = 0; step <= steps; step++) {
      for (const [i, spot] of spots.entries()) spot.toggleAttribute('data-lit', i === step % spots.length);
      // Slower towards the end, 1.6 seconds in all.
      await sleep((3200 * (step + 1)) / ((steps + 1) * (steps + 2)));
    }
    return fill(times ? words.drawn : words.notDrawn, { name: nameOf(drawn), times });
  });
});
