/*
 * Keeps what the client posts to the analytics route in memory, tagged with the service from the
 * path, for the control command `reports` to return.
 */
import { Body, readJson } from '../core/http';
import type { Json } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';

/** Takes the client's reports, as two analytics services would. */
export function enter({ routes, control }: Sandbox): void {
  const reports: Json[] = [];
  routes.set('analytics', async ([service = ''], request) => {
    reports.push({ service, ...(await readJson(request)) });
    return new Body('', 'text/plain');
  });
  control.set('reports', () => reports);
}
