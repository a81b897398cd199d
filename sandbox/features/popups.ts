import type { Sandbox } from '../core/sandbox';

/** The partner's pop-ups: none, until `setPopups` puts some in place. */
export function enter({ content, control }: Sandbox): void {
  let popups: unknown = [];
  content.set('popups', () => ({ data: popups }));
  control.set('setPopups', (changes) => {
    popups = changes.popups;
  });
}
