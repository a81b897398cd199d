import {
  mdiBadminton,
  mdiBaseball,
  mdiBasketball,
  mdiBoxingGlove,
  mdiBullseyeArrow,
  mdiControllerClassic,
  mdiCricket,
  mdiFootball,
  mdiHandball,
  mdiHockeyPuck,
  mdiRugby,
  mdiTableTennis,
  mdiTennisBall,
  mdiVolleyball,
} from '@mdi/js';
import { byCodePoint } from './by_code_point';
import { shellIcons } from './shell_icons';

/** The glyphs of "SportIcons" that nearly every list shows. Sports without a picture of their own share one of their kind. */
export const sportIcons = byCodePoint([
  [shellIcons.sport, [59406, 59434, 59438, 59441, 59445, 59446, 59463, 59474, 59501, 59525, 59534]],
  [mdiHockeyPuck, [59393, 59459, 59461, 59497]],
  [mdiBasketball, [59404, 59405, 59433]],
  [mdiTennisBall, [59435, 59524, 59538]],
  [mdiTableTennis, [59521]],
  [mdiBadminton, [59401]],
  [mdiVolleyball, [59408, 59539]],
  [mdiFootball, [59395]],
  [mdiRugby, [59500]],
  [mdiBaseball, [59403]],
  [mdiCricket, [59420]],
  [mdiHandball, [59407, 59453]],
  [mdiBoxingGlove, [59414, 59475, 59529, 59546]],
  [mdiBullseyeArrow, [59425]],
  [
    mdiControllerClassic,
    [
      59392, 59415, 59418, 59419, 59421, 59427, 59428, 59447, 59452, 59454, 59455, 59456, 59466, 59468, 59469,
      59476, 59478, 59486, 59493, 59494, 59495, 59498, 59507, 59513, 59514, 59515, 59516, 59523, 59530, 59531,
      59540, 59544, 59545,
    ],
  ],
]);
