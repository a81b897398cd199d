/*
 * Turns two compact text tables into the lookups by which a sport's name key, icon, image and
 * colour are found. It is all built once, while the module loads: the rows become a list of
 * options, the colour table becomes a map, and both are joined in the index by id. The index by
 * alias holds the list's own objects, which carry no colour. As these constants feed one another
 * during loading, each has to stand below the ones it reads. A lookup that misses returns a shared
 * fallback, a default colour or null.
 */
import { toTextKey } from '@/values/text';

/** A glyph of an icon font, by which the services name icons. */
export interface IconGlyph {
  font: string;
  /**
   * Means something only together with `font`: 59403 is baseball in `SportIcons` and the popular
   * tab in `NavIcons`.
   */
  codePoint: number;
}

export interface SportOption {
  /**
   * -1 for the popular tab; null only in the fallback for an unknown sport.
   */
  id: number | null;
  /** The key of its name. */
  name: string | null;
  /** As the back-end writes it: "Soccer", "IceHockey". */
  alias: string | null;
  /**
   * Not unique to a sport: 36, 37 and 95 share the glyph 59500.
   */
  icon: IconGlyph;
  /** For the cards of top games. */
  image: string | null;
  /** Its live games can be watched as an animation. */
  animationAvailable: boolean;
  /**
   * Set only on options found by id. In `sportsOptionsList` and in options found by alias it is
   * null.
   */
  color: string | null;
}

// Id, icon, alias and, where it isn't the alias, the name in the key of its text.
const ROWS = `
1 59441 Soccer FOOTBALL
2 59459 IceHockey
3 59404 Basketball
4 59524 Tennis
5 59539 Volleyball
6 59395 AmericanFootball
7 59397 Athletics
8 59398 AustralianFootball AUSSIE_RULES
9 59401 Badminton
10 59402 BallHockey BANDY
11 59403 Baseball
12 59406 BeachFootball
13 59407 BeachHandball
14 59408 BeachVolleyball
15 59411 Biathlon
16 59413 Bowls
17 59414 Boxing
18 59417 Chess
19 59420 Cricket
20 59423 Curling
21 59424 Cycling
22 59425 Darts
23 59426 Diving
24 59440 Floorball
25 59442 Formula1 FORMULA_1
26 59445 Futsal
27 59448 Golf
28 59451 Gymnastics
29 59453 Handball
30 59437 Hockey FIELD_HOCKEY
31 59457 HorseRacing
32 59479 Motorsport MOTORBIKES
33 59481 Nascar
34 59492 Pool
35 59496 Rally
36 59500 RugbyLeague
37 59500 RugbyUnion
38 59503 Shooting
39 59508 Snooker
40 59519 Swimming
41 59521 TableTennis
42 59541 WaterPolo
43 59428 ElectronicSports
44 59475 Mma
47 59537 VirtualSports
54 59536 VirtualHorseRacing
55 59535 VirtualGreyhoundRacing VIRTUAL_GREYHOUNDS
56 59538 VirtualTennis
57 59534 VirtualFootball
69 59446 GaelicFootball
70 59458 Hurling
71 59434 CyberFootball E_FOOTBALL
72 59518 Surfing
73 59433 EBasketball
74 59415 CallOfDuty
75 59419 CounterStrike COUNTER_STRIKE_GO
76 59427 Dota2 DOTA_2
77 59468 LeagueOfLegends
78 59454 Hearthstone
79 59456 HeroesOfTheStorm
80 59486 Overwatch
81 59507 Smite
82 59513 StarCraft STARCRAFT
83 59514 StarCraft2 STARCRAFT_2
84 59545 WorldOfWarcraft
85 59544 WorldOfTanks
86 59517 Sumo
87 59511 Speedway
88 59512 Squash
89 59491 Politics
90 59510 SpecialBets
91 59429 Entertainment
92 59485 Oscar
93 59431 Eurovision
94 59543 WhatWhereWhen
95 59500 RugbySevens
96 59422 CrossCountrySkiing
97 59504 ShortTrackSpeedSkating
98 59443 FreestyleSkiing
99 59473 Luge
100 59439 FigureSkating
101 59400 AutoRacing
102 59394 AlpineSkiing
103 59509 Snowboarding
104 59488 Pesapallo
105 59432 ExtremeSport
106 59506 SkiJumping
107 59526 Triathlon
108 59482 Netball
109 59490 Poker
110 59467 Lacross LACROSSE
111 59499 Rowing
112 59502 Yachting SAILING
113 59546 WWE
114 59444 FreestyleWrestling
115 59449 GrecoRomanWrestling
116 59497 RinkHockey
117 59461 InlineHockey
118 59533 VirtualCarRacing
119 59484 Olympics
120 59530 Vainglory
121 59542 Weightlifting
122 59520 SynchronizedSwimming SYNCHRONISED_SWIMMING
123 59455 - HEROES_OF_NEWERTH
124 59396 Archery
125 59472 Lottery
126 59416 Canoeing
127 59430 Equestrian
128 59436 Fencing
129 59464 Judo
130 59477 ModernPentathlon
131 59522 Taekwondo
132 59501 InspiredRush2Football RUSH_2_FOOTBALL
133 59462 InspiredHorseRacing
134 59480 InspiredMotorRacing MOTOR_RACING
135 59511 InspiredSpeedway
136 59424 InspiredCycling
137 59450 InspiredGreyhoundRacing GREYHOUND_RACING
138 59527 InspiredTrotting
139 59435 - E_TENNIS
140 59421 CrossFire CROSSFIRE
141 59452 Halo
142 59438 - FIFA
143 59483 NordicCombined
144 59447 GearsOfWar
145 59460 IndoorHockey
146 59418 ClashRoyale
147 59528 TVShowsAndMovies
148 59474 MixedFootball
149 59516 StreetFighterV
150 59532 VirtualBicycle
151 59505 Skeleton
152 59412 Bobsleigh
155 59527 Trotting
156 59478 MortalKombatXL
157 59498 RocketLeague
158 59466 KingOfGlory
159 59410 - BETONPOKER
160 59409 - BETONBLACKJACK
161 59471 - LIVEBETONPOKER
162 59470 - LIVEBETONBACCARAT
163 59494 - QUAKE
164 59493 - PUBG
165 59465 Kabaddi
166 59529 - UFC_2
167 59515 - STREET_FIGHTER
168 59523 Tekken7 TEKKEN_7
169 59540 - WARCRAFT_III
170 59463 - INTERNATIONAL_RULES
185 59495 - RAINBOW_SIX
190 59404 - BASKETBALL_3X3
201 59393 - AIR_HOCKEY
205 59405 - BASKETBALL_SHOTS
208 59531 - VALORANT
210 59396 - ARCHERY_SHOOTING
211 59525 - TEQBALL
215 59476 - MOBILE_LEGENDS
219 59489 - PISTOL_SHOOTING
240 59469 - LEAGUE_OF_LEGENDS_WILD_RIFT
260 59392 - AGE_OF_EMPIRES
264 59487 - PELOTA
184 59450 -`;

/**
 * A colour, then the ids that use it: `#0b5b99 7 129` colours 7 and 129. An id may stand here
 * without a row in `ROWS`, as 45 does. If an id stood in two rows, the later one would win.
 */
const COLORS = `
#1a7051 1
#50a2c6 2
#fca601 3
#8c893a 4
#e5e795 5
#e7685c 6
#0b5b99 7 129
#119a18 8
#70c2a7 9
#168763 10 30 110
#5caaa7 11
#bfaf7e 12
#ccbb87 13
#d9c68f 14 21
#bedbed 15 96
#2a8c4c 16
#d32939 17 22
#edbd6f 18
#1bab7d 19
#76bbef 20
#118be9 23 40
#72cddb 24
#8555a1 25 47 54 55 56 57 150
#65b5c2 26
#189946 27 70
#03b5a5 28
#42777f 29
#6d5e4d 31
#8d612e 32
#b92f93 33
#a155a0 34
#c28540 35
#799755 36 37 95
#d5d345 38
#37b764 39
#839d24 41
#338fd6 42
#868686 44 45
#358014 69
#308231 71
#3598e4 72
#b04913 73
#564a37 74
#cc581f 75
#9b1013 76
#01586c 77
#9d7337 78
#655e8a 79
#f68720 80
#ac7311 81
#326d5d 82
#005895 83
#d09214 84
#464a37 85
#b0a174 86
#aca696 87
#e1b93f 88
#e8bc08 92
#b1cdde 97 100
#99c4de 99
#ac9afd 101
#93c6e5 102
#db8e48 104
#c4dae8 106
#a1c4c6 107
#b71b1b 108 121
#116b4f 109
#edbe13 114
#e3bb6d 116
#9c5f50 120
#a43e8a 124
#829d24 138
#926b25 139
#0a61a5 140
#efb724 141
#a2191d 144
#225199 146
#f94d4b 148
#a76812 156
#04477f 157
#73588e 158
#744428 163
#d6751c 164
#c63a20 167`;
/**
 * For an id that `COLORS` doesn't list, such as 184 or the popular tab's -1.
 */
const OTHER_COLOR = '#bb7013';

const WITH_ANIMATION = new Set([1, 2, 3, 4, 5, 6, 11, 19, 22, 29, 36, 42, 76, 77]);

/**
 * Bare file names, to which `readSport` adds folder and extension: 75 becomes
 * `assets/images/top_games/cStrike.png`. A sport without an entry gets a null image.
 */
const IMAGES = new Map([
  [1, 'football'],
  [2, 'ice_hockey'],
  [3, 'basketball'],
  [4, 'tennis'],
  [5, 'volleyball'],
  [6, 'american_football'],
  [9, 'badminton'],
  [11, 'baseball'],
  [29, 'handball'],
  [41, 'table_tennis'],
  [44, 'mma'],
  [75, 'cStrike'],
  [76, 'dota2'],
]);

/**
 * The tables begin with a line break. Without `trim`, `ROWS` would yield an empty first row, read
 * as a sport with id 0 and a code point of NaN. Fields are split at single spaces, so a doubled
 * space would shift the columns.
 */
const rowsOf = (table: string) =>
  table
    .trim()
    .split('\n')
    .map((row) => row.split(' '));

function readSport([idText, codePoint, aliasText, nameText]: string[]): SportOption {
  const id = Number(idText);
  // "-" holds the place of a missing alias, so that a name after it is still read as the fourth
  // field.
  const alias = aliasText === '-' || !aliasText ? null : aliasText;
  // A name in the row wins over the alias: 1 gives `FOOTBALL`, not a key made from "Soccer", while
  // 2 has only "IceHockey" and gives `ICE_HOCKEY`. Row 184 has neither, so its name stays null and
  // gets no prefix below.
  const name = nameText ?? (alias && toTextKey(alias));
  const image = IMAGES.get(id);
  return {
    id,
    name: name && `LIVE_SPORT_TABS.${name}`,
    alias,
    icon: { font: 'SportIcons', codePoint: Number(codePoint) },
    image: image ? `assets/images/top_games/${image}.png` : null,
    animationAvailable: WITH_ANIMATION.has(id),
    color: null,
  };
}

/**
 * One object serves every miss, so callers must not change it. The null id marks the miss: 184 has
 * no name or alias either, but keeps its id.
 */
const unknownSport: SportOption = {
  id: null,
  name: null,
  alias: null,
  icon: { font: 'AppIcons', codePoint: 59498 },
  image: null,
  animationAvailable: false,
  color: null,
};

/** A tab beside the sports, not a sport of the back-end. */
const popular: SportOption = {
  ...unknownSport,
  id: -1,
  name: 'LIVE_SPORT_TABS.POPULAR',
  alias: 'Popular',
  icon: { font: 'NavIcons', codePoint: 59403 },
};

/**
 * The popular tab comes first, then the sports in the order of `ROWS`, which isn't strictly by id:
 * 184 is last.
 */
export const sportsOptionsList: readonly SportOption[] = [popular, ...rowsOf(ROWS).map(readSport)];

/**
 * Has to be filled before `byId`, which calls `getSportColor` while the module loads.
 */
const colors = new Map(
  rowsOf(COLORS).flatMap(([color = '', ...ids]) => ids.map((id) => [Number(id), color])),
);

export const getSportColor = (id: number): string => colors.get(id) ?? OTHER_COLOR;

/**
 * Copies each option to add its colour, so the objects of the list keep `color: null`. The `?? 0`
 * only satisfies the type, as no option in the list has a null id.
 */
const byId = new Map(
  sportsOptionsList.map((sport) => [sport.id, { ...sport, color: getSportColor(sport.id ?? 0) }]),
);
/**
 * Sports without an alias all land on the key null, where the last one stays. Lookups pass a
 * string and don't reach it.
 */
const byAlias = new Map(sportsOptionsList.map((sport) => [sport.alias, sport]));

export const getSportOptionFromId = (id: number): SportOption => byId.get(id) ?? unknownSport;

/** Gives no colour: where only a sport's alias is known, it is shown plain. */
export const getSportOptionFromAlias = (alias: string): SportOption => byAlias.get(alias) ?? unknownSport;

/**
 * Null for an unknown id, unlike `getSportOptionFromId`, whose fallback brings an icon of its own.
 */
export const getSportIcon = (id: number | null): IconGlyph | null => byId.get(id)?.icon ?? null;
