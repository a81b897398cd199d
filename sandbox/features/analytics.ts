import { Body, readJson } from '../core/http';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

/** What the client counts in, as two services would take it. */
export function enter({ routes, control }: Sandbox): void {
  const reports: Json[] = [];
  routes.set('analytics', async ([service = ''], request) => {
    reports.push({ service, ...(await readJson(request)) });
    return new Body('', 'text/plain');
  });
  control.set('reports', () => reports);
}
