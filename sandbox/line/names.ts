/*
 * Makes up the names of countries' towns, clubs and people, and of squads and runners, by drawing
 * words at random from fixed lists. A country carries the key of a tongue, and the tongue holds
 * the word lists from which towns, clubs and people are put together; squads and runners have
 * lists of their own and need no country. The lists are plain strings, split at each draw. Nothing
 * here remembers what was drawn, so a name can come up twice and a caller that needs different
 * ones has to check for that itself.
 */
import type { Random } from './random';

/** Beginnings and ends of invented towns, forms of clubs, and names of people. */
interface Tongue {
  /**
   * Words are parted by exactly one space here and in the other lists but the clubs; two spaces in
   * a row would add an empty word to the draw.
   */
  towns: string;
  ends: string;
  /**
   * Parted by commas, since a form may hold spaces itself. Each form has one asterisk, where the
   * town goes.
   */
  clubs: string;
  first: string;
  last: string;
}

/**
 * With satisfies each tongue is checked for all five lists, while the keys stay literal, so that
 * the type of tongue names can be taken from them.
 */
const TONGUES = {
  english: {
    towns:
      'Ashen Brind Corn Dray Elm Fenn Glass Harl Kestr Lorn Marr Otter Pell Quarr Rusk Strand Thrup Wexl',
    ends: 'bury combe dale fold gate hurst ley mere minster port stow wick',
    clubs: '* Town,* Rovers,* Harriers,* Vale,* Old Boys,* Park',
    first: 'Alfie Callum Dean Elliot Gareth Harvey Jude Kieran Lewis Miles Owen Toby',
    last: 'Abbercroft Brindlow Cattermere Dunsley Eddlestone Fairholt Garsby Hexwell Kettleby Larkmoor Pennifold Wickstead',
  },
  german: {
    towns: 'Ahren Birken Dorn Eichel Falken Grün Hasel Kalten Linden Mühl Roden Silber Tannen Wolken',
    ends: 'au bach berg brück feld hagen heim kirchen stedt tal',
    clubs: 'SV *,TuS *,Eintracht *,VfR *,Union *',
    first: 'Bastian Clemens Emil Fabio Hannes Jonas Lennart Moritz Oskar Ruben Till Veit',
    last: 'Amselbach Birkhahn Dornauer Eichstädt Falkner Grünholz Haselried Kaltwasser Lindhorst Mühlbrand Rabental',
  },
  spanish: {
    towns: 'Alba Bella Campo Fuente Mira Monte Pedra Puerto Río Torre Valde Villa',
    ends: 'blanca clara dorada hermosa lobos luna mar serena plata sierra',
    clubs: 'Deportivo *,Atlético *,CD *,Unión *,Real *',
    first: 'Adrián Bruno Dario Elías Facundo Gael Ignacio Joaquín Leandro Mateo Nicolás Tomás',
    last: 'Albarrín Bermellón Castrovera Duarteca Escalante Fuentelva Garmendor Lozaral Montaluz Peñaclara Quintavera',
  },
  italian: {
    towns: 'Acqua Borgo Castel Civita Fonte Monte Pietra Ponte Rocca Valle',
    ends: 'chiara doro fiorita grande lupo lunga marina nera rossa serena',
    clubs: 'AC *,US *,Virtus *,Sporting *,Olimpia *',
    first: 'Alessio Dario Elio Fabrizio Giacomo Iacopo Lorenzo Nicolò Pietro Sandro Tommaso Valerio',
    last: 'Acquaviva Borgonesi Castellari Dorighetto Fontanesco Grandulli Lupinetti Marinaccio Pietralta Roccasera',
  },
  french: {
    towns: 'Aigue Beau Bois Clair Font Mont Pont Roche Saint-Aure Val Vieux',
    ends: 'belle brune court fort lac mont rive val vert ville',
    clubs: 'AS *,FC *,Stade *,Étoile *,US *',
    first: 'Aurélien Bastien Clément Damien Étienne Florian Gaspard Jules Loïc Mathis Rémi Théo',
    last: 'Aubrecourt Beaulieux Chantelaube Desrivages Fontbrune Grandclair Lavallière Montferrat Pierrelac Rochebois',
  },
  portuguese: {
    towns: 'Água Alto Boa Campo Fonte Monte Pedra Porto Serra Lagoa',
    ends: 'alva bela branca clara dourada funda mansa verde',
    clubs: 'SC *,União *,Desportivo *,Clube *,Académico *',
    first: 'Afonso Caio Davi Enzo Gonçalo Hugo Leandro Martim Otávio Rafael Tiago Vasco',
    last: 'Alvarenga Belmiroz Camposol Fontanal Lagoaça Montalvar Pedravelha Ribafonte Serraluz Valverdino',
  },
  nordic: {
    towns: 'Alm Björk Dal Ek Fjell Gran Havn Klipp Lund Nord Ras Stor',
    ends: 'by dal fors holm lunda næs sund torp vik åsen',
    clubs: '* IF,* BK,IK *,* SK',
    first: 'Aksel Birk Eskil Filip Halvor Isak Joakim Linus Magnus Oskar Sander Viggo',
    last: 'Almqvik Bjerkeli Dalstrand Ekeberget Fjellheim Granlund Havnström Klippvall Nordhavn Storfjäll',
  },
  slavic: {
    towns: 'Bela Bystra Dubro Gora Jasna Kamen Lipo Novo Rado Stara Voda Zlato',
    ends: 'brod gora grad kova lesi mir polje reka slav vice',
    clubs: 'FK *,Slavoj *,Sparta *,Zarya *,* 1921',
    first: 'Bogdan Danilo Filip Goran Ilja Jakub Kamil Lukas Marek Pavel Stefan Vojtech',
    last: 'Belogradek Bystrov Dubravin Gorodenko Jasenak Kamenski Lipovar Novogor Radoslavek Zlatogor',
  },
  turkic: {
    towns: 'Ak Altın Deniz Gök Gül Kara Kaya Sarı Taş Yeşil',
    ends: 'bulak çam dağ göl kavak pınar söğüt tepe bağ',
    clubs: '*spor,* SK,* Gençlik,* Birlik',
    first: 'Alper Baran Cem Deniz Emre Kaan Levent Mert Onur Serkan Tolga Yiğit',
    last: 'Akpınarlı Altıntepe Denizhan Gökbulak Gülersoy Karahisar Kayaalp Sarıgöl Taşyurt Yeşilsu',
  },
  asian: {
    towns: 'Hana Kawa Mizu Naga Sora Tama Yama Han Jin Seo Dae Bai',
    ends: 'dori hama jima mori no saka sato shan zawa yang',
    clubs: '* Cranes,* Waves,* Comets,* Blossoms',
    first: 'Daichi Haru Itsuki Jae-min Kenta Min-jun Ren Shun Tae-yang Wei Yuto Zhen',
    last: 'Hanamori Kawazato Minegishi Nagahama Sorayama Tamazawa Hwangbo Seomun Baishan Jinhai',
  },
} satisfies Record<string, Tongue>;

/**
 * Grows by itself when a tongue is added above.
 */
type TongueName = keyof typeof TONGUES;

/**
 * One place that competitions belong to, with the tongue in which its names are made.
 */
export interface Country {
  /** A region's id is this number, then the sport's id in four digits. */
  number: number;
  /**
   * Two capital letters, empty for WORLD. The racing countries and the names of football's first
   * leagues are looked up by it.
   */
  code: string;
  /** Clients find the flag by it, in lower case and with hyphens. */
  name: string;
  tongue: TongueName;
}

// The first countries have every sport, the others only the greater ones.
const ROWS =
  '241 GB England english,72 DE Germany german,205 ES Spain spanish,118 IT Italy italian,83 FR France french,' +
  '242 US USA english,39 BR Brazil portuguese,182 PT Portugal portuguese,155 NL Netherlands german,' +
  '211 SE Sweden nordic,228 TR Turkey turkic,120 JP Japan asian,181 PL Poland slavic,19 AR Argentina spanish,' +
  '21 AU Australia english,164 NO Norway nordic,64 HR Croatia slavic,119 KR South-Korea asian,66 CY Cyprus turkic,' +
  '151 MX Mexico spanish,67 CZ Czech-Republic slavic,69 DK Denmark nordic,22 AT Austria german,114 IE Ireland english,' +
  '195 RS Serbia slavic,82 FI Finland nordic,58 CO Colombia spanish,47 CA Canada french,54 CL Chile spanish,' +
  '212 CH Switzerland german,20 AM Armenia turkic,157 NZ New-Zealand english,186 RO Romania italian,55 CN China asian';

/**
 * Keeps the order of the rows, and that order matters: a sport takes its countries from the front,
 * so one of weight 3 gets the first five, England to France. A new row in the middle shifts which
 * countries the smaller sports have.
 */
export const COUNTRIES: Country[] = ROWS.split(',').map((row) => {
  // The four parts are split at spaces, which is why a name of two words is written with a hyphen
  // in its row.
  const [number, code = '', name = '', tongue] = row.split(' ');
  // The hyphen turns back into a space here, so South-Korea becomes "South Korea"; only the first
  // one in a name is replaced. The cast isn't checked by the compiler: a tongue that is no key of
  // TONGUES would fail only later, when a name is drawn for that country.
  return { number: Number(number), code, name: name.replace('-', ' '), tongue: tongue as TongueName };
});

/**
 * Stands for sports that aren't split by country. It isn't part of COUNTRIES, so a random pick
 * from there never returns it.
 */
export const WORLD: Country = { number: 256, code: '', name: 'World', tongue: 'english' };

/**
 * Each word of the list is equally likely only as far as the generator's pick is even; a word
 * written twice would count twice.
 */
const word = (random: Random, words: string): string => random.pick(words.split(' '));

/**
 * Joins a beginning and an end without a space: "Birken" and "tal" give "Birkental". The english
 * lists allow 18 * 12 = 216 such pairs.
 */
export function townName(random: Random, { tongue }: Country): string {
  const { towns, ends } = TONGUES[tongue];
  return word(random, towns) + word(random, ends).replace('-', ' ');
}

/**
 * The form is drawn before the town, and the town then replaces the asterisk: "SV *" with
 * "Birkental" gives "SV Birkental", and "*spor" puts its ending straight onto the town.
 */
export const clubName = (random: Random, country: Country): string =>
  random.pick(TONGUES[country.tongue].clubs.split(',')).replace('*', townName(random, country));

/**
 * First and last name come from the same tongue, so they fit each other.
 */
export function personName(random: Random, { tongue }: Country): string {
  const { first, last } = TONGUES[tongue];
  return `${word(random, first)} ${word(random, last)}`;
}

/**
 * 14 words here and 6 ends make 84 squads, well above the 14 different ones that a league asks
 * for.
 */
const SQUADS =
  'Nimbus Ember Cobalt Lynx Static Parallax Borealis Quartz Onyx Drift Pixel Vertex Mirage Halcyon';
const SQUAD_ENDS = 'Gaming Squad Esports Collective Five Academy';

export const squadName = (random: Random): string => `${word(random, SQUADS)} ${word(random, SQUAD_ENDS)}`;

/**
 * 12 starts and 12 ends make 144 runners. A list cut down too far would leave a league unable to
 * fill up with different names.
 */
const RUNNER_STARTS = 'Amber Silent Copper Midnight Lucky Velvet Windy Golden Marble Rolling Crimson Paper';
const RUNNER_ENDS =
  'Lantern Harbour Thunder Biscuit Compass Meadow Whistle Duchess Anchor Parade Riddle Orchard';

export const runnerName = (random: Random): string =>
  `${word(random, RUNNER_STARTS)} ${word(random, RUNNER_ENDS)}`;
