export interface TextPiece {
  text: string;
  href?: string;
}

// The last character of an address is none that ends the sentence around it.
const LINK = /(?:https?:\/\/|www\.)[^\s<>"]*[^\s<>".,:;!?'’)\]]|[\w.+-]+@(?:[\w-]+\.)+[a-z]{2,}/gi;

const hrefOf = (text: string): string => {
  if (/^https?:/i.test(text)) return text;
  return text.includes('@') && !/^www\./i.test(text) ? `mailto:${text}` : `https://${text}`;
};

/** Splits a text at its web and e-mail addresses. */
export function linkify(text: string): TextPiece[] {
  const pieces: TextPiece[] = [];
  let end = 0;
  for (const { 0: found, index } of text.matchAll(LINK)) {
    if (index > end) pieces.push({ text: text.slice(end, index) });
    pieces.push({ text: found, href: hrefOf(found) });
    end = index + found.length;
  }
  if (end < text.length) pieces.push({ text: text.slice(end) });
  return pieces;
}
