/*
 * Registers operations that disturb connections, answers and HTTP paths, and a route that runs any
 * registered operation by name. The map is read at each request, so operations added by other
 * features work as well.
 */
import { readJson, requireOwn } from '../core/http';
import type { Sandbox } from '../core/sandbox';

/** The door through which a test or a developer steers the back-end. */
export function enter({ orbel, accounts, control, routes, httpFaults }: Sandbox): void {
  control.set('dropConnections', () => orbel.dropAll());
  control.set('acceptConnections', ({ accept }) => {
    orbel.accepting = accept !== false;
  });
  control.set('cutOffConnections', () => orbel.cutOffAll());
  control.set('readConnections', ({ read }) => orbel.readAll(read !== false));
  control.set('answerLate', ({ command, ms }) => {
    const name = String(command);
    // Appends to the command's list, so repeated calls line up several delays instead of replacing
    // the first.
    orbel.delays.set(name, [...(orbel.delays.get(name) ?? []), Number(ms)]);
  });
  control.set('failNext', ({ command, code }) => {
    const name = String(command);
    // A code that isn't a number is stored as null, which keeps its place in the list.
    orbel.faults.set(name, [...(orbel.faults.get(name) ?? []), typeof code === 'number' ? code : null]);
  });
  control.set('breakDown', ({ command }) => void orbel.breakdowns.add(String(command)));
  control.set('writeNumbers', ({ on }) => {
    orbel.writesNumbers = on !== false;
  });
  // Leaving out `status` lifts the fault from that path.
  control.set('failHttp', ({ path, status }) => {
    if (typeof status === 'number') httpFaults.set(String(path), status);
    else httpFaults.delete(String(path));
  });
  control.set('createAccount', (account) => accounts.create({ username: 'test', ...account }));

  routes.set('control', async ([name = ''], request) => {
    const operation = control.get(name);
    // An unknown name is answered with the list of operations, whatever the method.
    if (!operation) return { operations: [...control.keys()] };
    // With GET, any page that a developer has open could steer the back-end by a mere picture.
    if (request.method !== 'POST') throw new Error('Send it as POST.');
    requireOwn(request);
    return (await operation(await readJson(request))) ?? {};
  });
}
