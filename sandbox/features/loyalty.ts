import { merge } from '../core/documents';
import type { Sandbox } from '../core/sandbox';

/** Three levels each. The numbers are the points at which they begin. */
const GROUPS = [
  { title: 'Bronze', color: '#c58a5c', from: [0, 250, 600] },
  { title: 'Silver', color: '#9db4c9', from: [1_200, 2_000, 3_000] },
  { title: 'Gold', color: '#d9b24c', from: [5_000, 8_000, 12_000] },
];
const HIGHEST = 20_000;

/** The levels that players climb with what they stake. */
export function enter({ content, documents }: Sandbox): void {
  merge(documents.session.partner_config, { is_using_loyalty_program: true, is_loyalty_v2: true });
  const steps = GROUPS.flatMap(({ from }) => from);
  const groups = GROUPS.map(({ title, color, from }, group) => ({
    id: group + 1,
    title,
    levelColor: color,
    order: group,
    items: from.map((min_point, i) => {
      const order = group * from.length + i + 1;
      return {
        id: order,
        alias: String(i + 1),
        title: `${title} ${i + 1}`,
        order,
        min_point,
        max_point: steps[order] ?? HIGHEST,
      };
    }),
  }));
  content.set('loyalty-program', ([list]) => (list === 'groups' ? { data: groups } : undefined));
}
