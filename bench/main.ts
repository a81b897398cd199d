import { measureAnswers } from './answers';
import { measureBigGame, measureLine } from './line';
import { measureLiveList } from './live_list';
import { measureRoughLine } from './rough_line';
import { measureStart } from './start';

/** Each measurement gives rows of one table. Numbers differ from machine to machine: compare runs on one. */
for (const measure of [
  measureLine,
  measureBigGame,
  measureStart,
  measureLiveList,
  measureAnswers,
  measureRoughLine,
])
  console.table(await measure());
