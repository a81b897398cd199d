/**
 * A message as it is shown. After an Arabic word the groups of an account number would change places, "4711-0815" to
 * "0815-4711": an invisible sign keeps them. What is copied must not have it.
 */
export const inOrder = (message: string): string =>
  message.replace(/[\u0590-\u08ff](?:<[^>]*>|&\w+;|[^a-z\d+<&\u0590-\u08ff])*(?=\+?\d)/gi, '$&\u200e');

/** What banks' apps scan or take pasted, in many countries. It can have blanks in it, and ends with a check value. */
const BANK_CODE = /000201.+6304[\dA-F]{4}/i;
/** An address of a crypto currency, in one of the three ways that these are written. */
const ADDRESS = /^(0x[\da-fA-F]{40}|[a-z]+1[a-z\d]{25,}|(?=\D*\d)[1-9A-HJ-NP-Za-km-z]{26,44})$/;
/** Some need a number or a word beside the address: who forgets that loses the money. */
const TAG = /^(.*:)?\d{4,}$|\b(memo|tag)\b/i;

/** What is copied of the words on how to pay: banks and wallets take nothing but the code or address in them. */
export function toCopy(text: string): string {
  const code = BANK_CODE.exec(text)?.[0];
  if (code) return code;
  const words = text.split(/[\s,;]+|\.(?=\s|$)/);
  const [address, other] = words.filter((word) => ADDRESS.test(word));
  return address && !other && !words.some((word) => TAG.test(word)) ? address : text;
}
