/*
 * Pads the UTF-8 bytes of a text to whole blocks of 64 and mixes them block by block into four
 * running words, whose bytes are the digest. Numbers are read and written little-endian
 * throughout, as MD5 demands.
 */
import { toHex } from '@/values/text';

const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21] as const;
const SINES = Array.from({ length: 64 }, (_, step) => Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32));

type Words = [number, number, number, number];

/** MD5 in hexadecimal, for the protocol's check values. A library would take five times as much of the start. */
export function md5(text: string): string {
  const bytes = new TextEncoder().encode(text);
  // Makes room for the text, the mark 0x80 and eight bytes of length: 55 bytes of text fit into
  // one block, 56 need two.
  const size = (((bytes.length + 8) >> 6) + 1) << 6;
  const padded = new Uint8Array(size);
  padded.set(bytes);
  padded[bytes.length] = 0x80;
  const words = new DataView(padded.buffer);
  words.setUint32(size - 8, bytes.length * 8, true);

  const state: Words = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
  for (let block = 0; block < size; block += 64) {
    let [a, b, c, d] = state;
    for (let step = 0; step < 64; step++) {
      const round = step >> 4;
      const [mixed, word] =
        round === 0
          ? [(b & c) | (~b & d), step]
          : round === 1
            ? [(d & b) | (~d & c), 5 * step + 1]
            : round === 2
              ? [b ^ c ^ d, 3 * step + 5]
              : [c ^ (b | ~d), 7 * step];
      // The sum can outgrow 32 bits, but a double holds it exactly, and the shifts below use its
      // low 32 bits.
      const sum = a + mixed + (SINES[step] ?? 0) + words.getUint32(block + (word % 16) * 4, true);
      const shift = SHIFTS[round * 4 + (step % 4)] ?? 0;
      [a, b, c, d] = [d, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0, b, c];
    }
    state[0] += a;
    state[1] += b;
    state[2] += c;
    state[3] += d;
  }
  // `words` views the same buffer as `padded`, so this overwrites the first 16 bytes. It has to
  // wait until all blocks are read.
  state.forEach((part, index) => void words.setUint32(index * 4, part, true));
  return toHex(padded.subarray(0, 16));
}
