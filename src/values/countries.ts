/**
 * Turns a text table with one country to a row into objects, once, when the module loads, and
 * offers them as a list and through lookups by country code and by calling code. Both lookups are
 * filled in the order of the rows, so that order decides which country a shared key finds. The
 * list keeps each row, also where a code is repeated. List and lookups hand out the same objects,
 * so a change to one would show in all of them.
 */
export interface Country {
  /** Lower case; two letters, but for "chs" and "ge-ab". */
  countryCode: string;
  /**
   * Digits without a plus, with the area code where the row has one, as 1684 for "as". Not unique:
   * "kz" and "ru" both have 7. It is 0 for "ku".
   */
  callingCode: number;
  /** The back-end's number of the country; 0 where it has none. */
  countryId: number;
  /**
   * Null where the row ends before it, as for "aq" and "bv".
   */
  languageCode: string | null;
  /**
   * Null for a "-" in the row, or where the row ends after the language. A code given here has to
   * be known to `CurrencyEnum` too, which the test checks.
   */
  currencyCode: string | null;
  /**
   * Null says no more than that the row names none, as for "kp".
   */
  capital: string | null;
  /** The 0 before a number belongs to it, also for callers from abroad. */
  isZeroDialled: boolean;
}

/**
 * Compared with the whole country code, so an entry has to be spelt exactly as in its row to have
 * an effect.
 */
const ZERO_DIALLED = ['it', 'sm', 'va', 'ci', 'bj', 'bf', 'cg'];

// Code, calling code, id, language, currency, capital. Of two rows that share a key, the lower one is found.
const ROWS = `
af 93 8 ps - Kabul
ax 358 9 sv - Mariehamn
al 355 10 sq EUR Tirana
dz 213 11 ar - Algiers
as 1684 12 en USD Apia
ad 376 13 ca EUR Andorra la Vella
ao 244 14 pt - Luanda
ai 1264 15 en - The Valley
aq 672 0
ag 1268 17 en - Saint Johns
ar 54 18 es ARS Buenos Aires
am 374 19 hy AMD Yerevan
aw 297 20 nl AWG Oranjestad
au 61 21 en AUD Canberra
at 43 22 de EUR Vienna
az 994 23 az AZN Baku
bs 1242 24 en BSD Nassau
bh 973 25 ar - Manama
bd 880 26 bn - Dhaka
bb 1 27 en BBD Bridgetown
by 375 28 be - Minsk
be 32 29 nl EUR Brussels
bz 501 30 en - Belmopan
bj 229 31 fr - Porto-Novo
bm 1441 32 en BMD Hamilton
bt 975 33 dz - Thimphu
io 246 40 en - Camp Justice
bo 591 34 es - La Paz
bq 5997 35 nl USD Kralendijk
ba 387 36 bs EUR Sarajevo
bw 267 37 en - Gaborone
bv 47 38
br 55 39 pt BRL Brasilia
bn 673 41 ms - Bandar Seri Begawan
bg 359 42 bg EUR Sofia
bf 226 43 fr - Ouagadougou
bi 257 44 rn - Bujumbura
kh 855 45 km - Phnom Penh
cm 237 46 fr - Yaounde
ca 1 47 en CAD Ottawa
cv 238 48 pt - Praia
ky 1345 49 en - George Town
cf 236 50 fr - Bangui
td 235 51 fr - N'Djamena
cc 6189162 55 en - West Island
cl 56 52 es CLP Santiago
cn 86 53 zh CNY Beijing
chs 86 53 zh CNY Beijing
co 57 56 es COP Bogota
cx 6189164 54 en - Flying Fish Cove
km 269 57 ar - Moroni
cd 243 59 fr - Kinshasa
cg 242 58 fr - Brazzaville
ck 682 60 en - Avarua
cr 506 61 es - San José
ci 225 62 fr - Yamoussoukro
hr 385 63 hr EUR Zagreb
cu 53 64 es - Havana
cw 5999 65 nl - Willemstad
cy 357 66 el EUR Nicosia
cz 420 67 cs - Prague
dk 45 68 da DKK Copenhagen
cd 243 59 fr - Kinshasa
dj 253 69 fr - Djibouti
dm 1767 70 en - Roseau
do 1809 71 es DOP Santo Domingo
ec 593 72 es USD Quito
eg 20 73 ar - Cairo
sv 503 74 es SVC San Salvador
gq 240 75 es - Malabo
er 291 76 ti - Asmara
ee 372 77 et EUR Tallinn
et 251 78 am - Addis Ababa
fo 298 80 fo
fk 500 79 en
gf 594 84 fr
pf 689 85 fr
fj 679 81 en
fi 358 82 fi EUR Helsinki
fr 33 83 fr EUR Paris
ga 241 87 fr
gm 220 88 en
ge 995 89 ka GEL
ge-ab 7840 0 ab
de 49 90 de EUR Berlin
gh 233 91 en GHS Accra
gi 350 92 en
gl 299 94 kl
gr 30 93 el EUR Athens
gd 1473 95 en
gp 590 96 fr EUR
gu 1671 97 en USD Hagatña
gg 44 99 en
gt 502 98 es GTQ Guatemala City
gn 224 100 fr
gw 245 101 pt
gy 592 102 en
ht 509 103 fr
hm 672 104 en
hn 504 106 es HNL Tegucigalpa
hk 852 107 zh
hu 36 108 hu HUF Budapest
is 354 109 is ISK Reykjavik
in 91 110 hi INR New Delhi
id 62 111 id IDR Jakarta
ir 98 112 fa IRR Tehran
iq 964 113 ar IQD Baghdad
ie 353 114 en EUR Dublin
im 44 115 en
il 972 116 he
it 39 117 it EUR Rome
jm 1876 118 en
jp 81 119 ja JPY Tokyo
je 44 120 en
jo 962 121 ar
kz 7 122 kk KZT Nur-Sultan
ke 254 123 en KES Nairobi
ki 686 124 en
kw 965 127 ar
kg 996 128 ky KGS Bishkek
la 856 129 lo LAK Vientiane
lv 371 130 lv EUR Riga
lb 961 131 ar
ls 266 132 en
lr 231 133 en
ly 218 134 ar
li 423 135 de CHF
lt 370 136 lt EUR Vilnius
lu 352 137 lb EUR Luxembourg City
mo 853 138 zh
mg 261 140 mg
mw 265 141 en
my 60 142 ms
mv 960 143 dv
ml 223 144 fr
mt 356 145 mt EUR
mh 692 146 en USD
mq 596 147 fr EUR
mr 222 148 ar
mu 230 149 en
mx 52 151 es MXN
fm 691 152 en
md 373 153 ro
mc 377 154 fr EUR
mn 976 155 mn
me 382 156 sr EUR
ms 1664 157 en
ma 212 158 ar
mz 258 159 pt
mm 95 160 my
mk 389 139 mk MKD Skopje
na 264 161 en
nr 674 162 en
np 977 163 ne
nl 31 164 nl EUR
nc 687 165 fr XPF
nz 64 166 en NZD
ni 505 167 es
ne 227 168 fr
ng 234 169 en NGN
no 47 173 no NOK
kp 850 125 ko
ku 0 0 ku
om 968 174 ar
pk 92 175 ur PKR
pw 680 176 en
ps 970 177 ar
pa 507 178 es
pg 675 179 en
py 595 180 es PYG
pe 51 181 es PEN
ph 63 182 en
pl 48 184 pl PLN
pt 351 185 pt EUR
pr 1787 186 es USD
qa 974 187 ar
re 262 188 fr
ro 40 189 ro EUR
ru 7 190 ru RUB Moscow
rw 250 191 rw
kn 1869 194 en
lc 1758 195 en
vc 1784 198 en
ws 685 199 en
sm 378 200 it EUR
st 239 201 pt
sa 966 202 ar
sn 221 203 fr
rs 381 204 sr EUR
sc 248 205 fr
sl 232 206 en
sg 65 207 en
sk 421 209 sk EUR
si 386 210 sl EUR
sb 677 211 en
so 252 212 so
za 27 213 en ZAR
kr 82 126 ko KRW
es 34 215 es EUR
lk 94 216 si
sd 249 217 ar
sr 597 218 nl SRD
sz 268 220 en
se 46 221 sv SEK
ch 41 222 de CHF
sy 963 223 ar
tw 886 224 zh TWD
tj 992 225 tg
tz 255 226 sw
th 66 227 th THB
tl 670 228 pt
tg 228 229 fr
tk 690 230 en
to 676 231 to
tt 1868 232 en
tn 216 233 ar
tr 90 234 tr TRY
tm 993 235 tk
tc 1649 236 en
tv 688 237 en
ug 256 238 en
ua 380 239 uk
ae 971 240 ar
gb 44 241 en GBP
us 1 242 en USD
uy 598 244 es UYU
uz 998 245 uz
vu 678 246 bi
va 379 105 it EUR
ve 58 247 es VEF
vn 84 248 vi VND
vg 1284 249 en
vi 1340 250 en
wf 681 251 fr
eh 212 252 ar
ye 967 253 ar
zm 260 254 en
ht 509 103 ht
zw 263 255 en`;

/**
 * Fields are parted by exactly one space, and a second one would shift all that follow. The first
 * three are required, since a missing number would become NaN; the others may be left off from the
 * end.
 */
function readRow(row: string): Country {
  // The capital takes all remaining words: "ad 376 13 ca EUR Andorra la Vella" leaves three,
  // joined again below. A capital without a currency needs the "-" before it, or its first word
  // would be read as the currency.
  const [countryCode = '', callingCode, countryId, language = '-', currency = '-', ...capital] =
    row.split(' ');
  return {
    countryCode,
    callingCode: Number(callingCode),
    countryId: Number(countryId),
    languageCode: language === '-' ? null : language,
    currencyCode: currency === '-' ? null : currency,
    capital: capital.join(' ') || null,
    isZeroDialled: ZERO_DIALLED.includes(countryCode),
  };
}

/**
 * The template starts with a line break. Without `trim` the first row would be empty and become a
 * country with no code and NaN for its numbers.
 */
const countries: readonly Country[] = ROWS.trim().split('\n').map(readRow);

/**
 * A later entry replaces an earlier one with the same key. "ht" has two rows, with the languages
 * "fr" and "ht", and the lower one is found. Sorting the table could therefore change results.
 */
const byCode = new Map(countries.map((country) => [country.countryCode, country]));
/**
 * Here shared keys are common: 44 belongs to "gg", "im", "je" and "gb", and "gb" is found because
 * it comes last. A new row with a shared code has to stand above the country that should be found.
 */
const byCallingCode = new Map(countries.map((country) => [country.callingCode, country]));

export const CountryEnum = {
  values: countries,
  // The code must be in lower case: "US" gives undefined.
  fromCountryCode: (code: string): Country | undefined => byCode.get(code),
  // Takes a whole calling code as a number, not the beginning of a phone number: 1684 finds "as",
  // and a code that no row has gives undefined.
  fromCallingCode: (code: number): Country | undefined => byCallingCode.get(code),
};
