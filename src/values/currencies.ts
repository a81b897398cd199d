/**
 * Builds currency records from a text table once, when the module loads, and indexes them by their
 * own code and by the back-end's. Lookups read these two maps, compare codes exactly ("eur" finds
 * nothing) and give undefined where there is no record. The sign beside amounts takes another
 * path: the small map of usual signs goes before the table, so it can differ from the record's
 * `symbol`.
 */
export interface Currency {
  iso: string;
  /** What the back-end calls the currency. */
  isoLong: string;
  symbol: string;
}

/**
 * A row is a code, one blank and a sign. A sign can't hold a blank itself: what follows a second
 * one would be dropped.
 */
const SYMBOLS = `
AED د.إ
AFN ؋
ALL L
AMD ֏
ANG ƒ
AOA Kz
ARS $
AUD $
AWG ƒ
AZN ₼
BAM KM
BBD $
BDT ৳
BGN лв
BHD .د.ب
BIF FBu
BMD $
BND $
BOB Bs.
BOV BOV
BRL R$
BSD $
BTN Nu.
BWP P
BYN Br
BZD BZ$
CAD $
CDF FC
CFA CFA
CHF CHF
CLF UF
CLP $
CNY ¥
COP $
COU COU
CRC ₡
CUC CUC
CUP $MN
CVE $
CZK Kč
DJF Fdj
DKK kr
DOP RD$
DZD د.ج
EGP E£
ERN Nfk
ETB Br
EUR €
FJD $
FKP £
FOK FOKI
GBP £
GEL ₾
GGP £
GHS GH₵
GIP £
GMD D
GNF FG
GTQ Q
GYD $
HKD $
HNL L
HRK kn
HTG G
HUF Ft
IDR Rp
ILS ₪
IMP £
INR ₹
IQD ع.د
IRR ﷼
ISK kr
JEP £
JMD J$
JOD د.ا
JPY ¥
KES KSh
KGS с
KHR ៛
KMF CF
KPW ₩
KRW ₩
KWD د.ك
KYD $
KZT ₸
LAK ₭
LBP ل.ل
LKR රු
LRD $
LSL L
LYD ل.د
MAD د.م.
MDL L
MGA Ar
MKD ден
MMK K
MNT ₮
MOP MOP$
MRO UM
MUR ₨
MVR ރ.
MWK MK
MXN $
MYR RM
MZN MT
NAD $
NGN ₦
NIO C$
NOK kr
NPR ₨
NZD $
OMR ر.ع.
PAB B/.
PEN S/
PGK K
PHP ₱
PKR ₨
PLN zł
PYG ₲
QAR ر.ق
RON lei
RSD РСД
RUB ₽
RWF FRw
SAR ر.س
SBD $
SCR ₨
SDG ج.س.
SEK kr
SGD $
SHP £
SLL Le
SOS S
SRD $
SSP £
STN Db
SVC ₡
SYP £S
SZL E
THB ฿
TJS ЅМ
TMT T
TND د.ت
TOP T$
TOM TOM
TRY ₺
TTD TT$
TWD NT$
TZS TSh
UAH ₴
UGX USh
USD $
USN USN
UYI UYI
UYU $U
UZS лв
VEF Bs.
VND ₫
VUV Vt
WST WS$
XAF ₣
XCD $
XOF CFA
XPF ₣
YER ﷼
ZAR R
ZMW K
NVT NVT
NSP NSP
ZWD Z$
TRX TRX
USDT USDT
TUS USDT
IRT IRT
TON TON`;

/** The signs that players with these currencies are used to. */
const USUAL_SYMBOLS = new Map([
  ['XAF', 'xaf'],
  ['GHS', '₵'],
  ['RON', 'Lei'],
]);

/**
 * Without `trim`, the line break after the backtick would make a first record with an empty code.
 */
const currencies: readonly Currency[] = SYMBOLS.trim()
  .split('\n')
  .map((row) => {
    const [iso = '', symbol = ''] = row.split(' ');
    return { iso, isoLong: iso === 'TUS' ? 'USDT' : iso, symbol };
  });

const byIso = new Map(currencies.map((currency) => [currency.iso, currency]));
/**
 * USDT and TUS share the long code "USDT", and the later row wins: `fromIsoLong('USDT')` gives
 * TUS, while `fromIso('USDT')` gives USDT. Swapping the rows would change that.
 */
const byIsoLong = new Map(currencies.map((currency) => [currency.isoLong, currency]));

export const CurrencyEnum = {
  values: currencies,
  fromIso: (code: string): Currency | undefined => byIso.get(code),
  fromIsoLong: (code: string): Currency | undefined => byIsoLong.get(code),
  // Made from the code alone, so an unknown code gets a path too.
  getCurrencyImage: (code: string): string => `assets/images/currency/${code.toLowerCase()}.png`,
};

/** The sign that stands beside amounts; empty for an unknown currency. */
export const currencySymbol = (code: string): string =>
  USUAL_SYMBOLS.get(code) ?? byIso.get(code)?.symbol ?? '';
