/*
 * Finds the address of a flag's picture for a region's name or a country's code. The rows are
 * parsed once, when the module loads, into a map from names to files, and a second map holds the
 * flags that are imported one by one. A name is looked up in both and may give null, for which
 * `Flag` draws the globe instead. A code never touches these maps: it becomes a file name
 * directly, so nothing tells whether such a flag exists.
 */
import { mdiWeb } from '@mdi/js';
import natoUrl from 'circle-flags/flags/other/nato.svg?url';
import chineseTaipeiUrl from './chinese_taipei.svg?url';

// Regions as the back-end writes them, in lower case, each with the file of its flag.
const ROWS = `
abkhazia ge-ab
afghanistan af
aland-islands ax
albania al
algeria dz
american-samoa as
andorra ad
angola ao
anguilla ai
antigua-and-barbuda ag
argentina ar
armenia am
aruba aw
australia au
austria at
azerbaijan az
azores-islands pt-20
bahamas bs
bahrain bh
balearic-islands es-ib
bangladesh bd
barbados bb
basque-country es-pv
belarus by
belgium be
belize bz
benin bj
bermuda bm
bhutan-2 bt
bhutan bt
bolivia bo
bonaire bq-bo
bosnia-and-herzegovina ba
botswana bw
brazil br
british-columbia ca-bc
british-indian-ocean-territory io
british-virgin-islands vg
brunei-darussalam bn
bulgaria bg
burkina-faso bf
burundi bi
cambodia kh
cameroon cm
canada ca
canary-islands es-cn
cape-verde cv
cayman-islands ky
central-african-republic cf
ceuta es-ce
chad td
chile cl
china cn
christmas-island cx
cocos-island cc
colombia co
comoros km
cook-islands ck
corsica fr-20r
costa-rica cr
croatia hr
cuba cu
curacao cw
cyprus cy
czech-republic cz
democratic-republic-of-congo cd
denmark dk
djibouti dj
dominica dm
dominican-republic do
east-timor tl
ecuador ec
egypt eg
el-salvador sv
england gb-eng
equatorial-guinea gq
eritrea er
estonia ee
ethiopia et
european-union eu
europe eu
falkland-islands fk
faroe-islands fo
fiji fj
finland fi
france fr
french-polynesia pf
gabon ga
galapagos-islands ec-w
gambia gm
georgia ge
germany de
ghana gh
gibraltar gi
greece gr
greenland gl
grenada gd
great-britain gb
guam gu
guatemala gt
guernsey gg
guinea-bissau gw
guinea gn
guyana gy
haiti ht
hawaii us-hi
honduras hn
hong-kong hk
hungary hu
iceland is
india in
indonesia id
iran ir
iraq iq
ireland ie
isle-of-man im
israel il
italy it
ivory-coast ci
jamaica jm
japan jp
jersey je
jordan jo
kazakhstan kz
kenya ke
kiribati ki
kosovo xk
kuwait kw
kyrgyzstan kg
laos la
latvia lv
lebanon lb
lesotho ls
liberia lr
libya ly
liechtenstein li
lithuania lt
luxembourg lu
macao mo
madagascar mg
madeira pt-30
malawi mw
malaysia my
maldives mv
mali ml
malta mt
marshall-island mh
martinique mq
mauritania mr
mauritius mu
melilla es-ml
mexico mx
micronesia fm
moldova md
monaco mc
mongolia mn
montenegro me
montserrat ms
morocco ma
mozambique mz
myanmar mm
namibia na
nauru nr
nepal np
netherlands nl
new-zealand nz
nicaragua ni
niger ne
nigeria ng
niue nu
norfolk-island nf
north-korea kp
northern-cyprus northern_cyprus
northern-marianas-islands mp
northern-ireland gb
norway no
oman om
orkney-islands gb-ork
ossetia south_ossetia
pakistan pk
palau pw
palestine ps
panama pa
papua-new-guinea pg
paraguay py
peru pe
philippines ph
pitcairn-islands pn
poland pl
portugal pt
puerto-rico pr
qatar qa
rapa-nui easter_island
north-macedonia mk
republic-of-the-congo cg
romania ro
rwanda rw
saba-island bq-sa
sahrawi-arab-democratic-republic eh
saint-kitts-and-nevis kn
samoa ws
san-marino sm
sao-tome-and-prince st
sardinia it-88
saudi-arabia sa
scotland gb-sct
senegal sn
serbia rs
seychelles sc
sierra-leone sl
singapore sg
sint-eustatius bq-se
sint-maarten sx
slovakia sk
slovenia si
solomon-islands sb
somalia so
somaliland somaliland
south-africa za
south-korea kr
south-sudan ss
spain es
sri-lanka lk
st-barts bl
st-lucia lc
st-vincent-and-the-grenadines vc
sudan sd
suriname sr
swaziland sz
sweden se
switzerland ch
syria sy
taiwan tw
tajikistan tj
united-republic-of-tanzania tz
thailand th
tibet cn-xz
togo tg
tokelau tk
tonga to
transnistria transnistria
trinidad-and-tobago tt
tunisia tn
turkey tr
turkmenistan tm
turks-and-caicos tc
tuvalu tv
uganda ug
ukraine ua
uae ae
united-kingdom gb
united-nations un
usa us
uruguay uy
uzbekistan uz
vanuatu vu
vatican-city va
venezuela ve
vietnam vn
virgin-islands vi
wales gb-wls
yemen ye
zambia zm
zimbabwe zw`;

/** Stands for whatever has no flag. Comes with the flags, which tell when it is needed. */
export const globe = mdiWeb;

/** The build puts the flags beside the client. */
const FOLDER = import.meta.env.DEV ? '/node_modules/circle-flags/flags' : '/flags';

/**
 * Without `trim`, the line break before the first row would add an empty name to the map and to
 * `regionsWithFlag`. One space parts name and file, so names need hyphens: "abkhazia ge-ab" gives
 * the key "abkhazia" and the file "ge-ab". Of two rows with the same name, the later would win.
 */
const files = new Map(
  ROWS.trim()
    .split('\n')
    .map((row) => row.split(' ') as [string, string]),
);

/**
 * The values are whole addresses from the bundler, not file names, so `FOLDER` must not be put
 * before them.
 */
const drawn = new Map([
  ['nato', natoUrl],
  ['_chinese-taipei', chineseTaipeiUrl],
]);

/**
 * Names in the form of the keys, in lower case and with hyphens, first those of the rows. Each can
 * be given to `getFlagFromCountryName` as it is, also the one with an underscore.
 */
export const regionsWithFlag: readonly string[] = [...files.keys(), ...drawn.keys()];

/** The address of a region's flag; null where it has none. */
export function getFlagFromCountryName(name: string): string | null {
  // Keys have this form, so "Bosnia and Herzegovina" is looked up as "bosnia-and-herzegovina" and
  // ends at "ba.svg". Nothing is trimmed, and accents stay: a name written in another way finds no
  // flag.
  const key = name.replaceAll(' ', '-').toLowerCase();
  // The rows come first, then the imported flags, with and without an underscore: "Chinese Taipei"
  // misses as "chinese-taipei" and is found as "_chinese-taipei".
  const file = files.get(key);
  if (file) return `${FOLDER}/${file}.svg`;
  return drawn.get(key) ?? drawn.get(`_${key}`) ?? null;
}

/** Codes of our own table of countries whose flags have another name. */
const FLAGS_BY_CODE: Partial<Record<string, string>> = { chs: 'cn', ku: 'iq-kr' };

/** The flag of a country, by its code in our own table. Services write codes large or small. */
export const getFlagFromCountryCode = (code: string): string => {
  // Lower case has to come before the lookup, as the exceptions and the files are written so:
  // "CHS" becomes "chs", and then "cn".
  const name = code.toLowerCase();
  // A code that is no exception names its file itself, as "AE" does "ae.svg". An unknown code gets
  // an address, too, and its disc stays empty.
  return `${FOLDER}/${FLAGS_BY_CODE[name] ?? name}.svg`;
};
