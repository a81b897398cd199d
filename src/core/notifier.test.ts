/*
 * Checks who hears a notification, what happens at disposal and when a value counts as changed.
 */
import { expect, it, vi } from 'vitest';
import { ChangeNotifier, ValueNotifier } from './notifier';

it('tells every listener, also after one that throws', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const notifier = new ChangeNotifier();
  const heard = vi.fn();
  // It has to join first: listeners run in the order in which they were added, so `heard` comes
  // after the throw.
  notifier.addListener(() => {
    throw new Error('broken');
  });
  notifier.addListener(heard);
  notifier.notifyListeners();
  expect(heard).toHaveBeenCalledOnce();
});

it('ends what it owns, last first, and at once what comes after its own end', () => {
  const ended: string[] = [];
  class Owner extends ChangeNotifier {
    keep(name: string) {
      this.own(() => ended.push(name));
    }
  }
  const owner = new Owner();
  owner.keep('first');
  owner.keep('second');
  owner.dispose();
  owner.keep('late');
  // `dispose` goes through the list from its end. 'late' finds the owner disposed, so `own` ends
  // it on the spot.
  expect(ended).toEqual(['second', 'first', 'late']);
});

it('keeps quiet when a value stays what it is', () => {
  const value = new ValueNotifier('EUR');
  const heard = vi.fn();
  value.addListener(heard);
  value.value = 'EUR';
  value.value = 'USD';
  expect(heard).toHaveBeenCalledOnce();
});
