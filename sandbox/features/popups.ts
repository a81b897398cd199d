import { art } from '../content/art';
import type { Sandbox } from '../core/sandbox';

/** The partner's pop-ups: none, until `setPopups` puts some in place. A picture for them is at /media/popups/clay.svg. */
export function enter({ content, control, pictures }: Sandbox): void {
  pictures.set('popups/clay.svg', art('tennis', { width: 680, height: 416 }));
  let popups: unknown = [];
  content.set('popups', () => ({ data: popups }));
  control.set('setPopups', (changes) => {
    popups = changes.popups;
  });
}
