import { measureAnswers } from './answers';
import { measureDoubleTaps } from './double_taps';
import { measureEventPage } from './event_page';
import { measureForm } from './form';
import { measureLateTaps } from './late_taps';
import { measureBigGame, measureLine } from './line';
import { measureLiveList } from './live_list';
import { loseAnswers } from './lost_answers';
import { measureRoad } from './road';
import { measureRoughLine } from './rough_line';
import { measureSlips } from './slip';
import { measureSlipTaps } from './slip_taps';
import { measureStart } from './start';
import { measureVisits } from './visits';

/** Each measurement gives rows of one table. Numbers differ from machine to machine: compare runs on one. */
for (const measure of [
  measureLine,
  measureBigGame,
  measureStart,
  measureVisits,
  measureRoad,
  measureLiveList,
  measureAnswers,
  measureSlips,
  measureEventPage,
  measureForm,
  measureRoughLine,
  measureSlipTaps,
  measureDoubleTaps,
  // Takes longer than all others together.
  measureLateTaps,
])
  console.table(await measure());

// Bets that are reported wrongly, and money that is missing: 0 on every machine.
console.table([await loseAnswers(1000)]);
