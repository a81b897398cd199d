import {
  mdiBasketball,
  mdiBike,
  mdiBilliards,
  mdiBoxingGlove,
  mdiBullseyeArrow,
  mdiCardsPlayingSpade,
  mdiChessKnight,
  mdiCrown,
  mdiDiceMultiple,
  mdiFootball,
  mdiHockeySticks,
  mdiHorseVariantFast,
  mdiRacingHelmet,
  mdiSoccer,
  mdiTennis,
} from '@mdi/js';

interface Avatar {
  path: string;
  /** The hue of the background, in degrees. */
  hue: number;
}

/** The pictures that players can have in place of a photo, by the word that is stored. */
export const avatars: Readonly<Record<string, Avatar>> = {
  soccer: { path: mdiSoccer, hue: 145 },
  basketball: { path: mdiBasketball, hue: 25 },
  tennis: { path: mdiTennis, hue: 80 },
  football: { path: mdiFootball, hue: 10 },
  hockey: { path: mdiHockeySticks, hue: 205 },
  racing: { path: mdiRacingHelmet, hue: 355 },
  boxing: { path: mdiBoxingGlove, hue: 335 },
  horse: { path: mdiHorseVariantFast, hue: 165 },
  bike: { path: mdiBike, hue: 50 },
  billiards: { path: mdiBilliards, hue: 225 },
  darts: { path: mdiBullseyeArrow, hue: 185 },
  cards: { path: mdiCardsPlayingSpade, hue: 245 },
  dice: { path: mdiDiceMultiple, hue: 265 },
  chess: { path: mdiChessKnight, hue: 290 },
  crown: { path: mdiCrown, hue: 310 },
};
