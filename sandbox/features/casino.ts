import { answerCatalogue } from '../casino/catalogue';
import { paintGame } from '../casino/paint';
import type { Sandbox } from '../core/sandbox';

/** The catalogue of the casino, with its pictures. */
export function enter({ content, documents, painters }: Sandbox): void {
  content.set('casino', ([, , ...path], request) => {
    const { searchParams } = new URL(`http://sandbox${request.url}`);
    return answerCatalogue(path, searchParams, String(documents.geo.countryCode));
  });
  painters.set('casino', paintGame);
}
