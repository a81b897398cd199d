/*
 * Checks what the forms repository asks for, how it unpacks the answer, and how a request made
 * ahead is used up. `post` comes in through the constructor, so no network is needed.
 */
import { expect, it, vi } from 'vitest';
import { Failure, Success } from '../http/api_result';
import type { RequestSystem } from '../http/request_system';
import { FormsConfigRepository } from './forms_config_repository';

it.each([
  ['the steps', { data: { forms: { registration: [['email']] } } }, [['email']]],
  ['nothing for a form without steps', { data: { forms: { registration: [] } } }, null],
  ['nothing for another answer', { data: 'none' }, null],
  ['nothing without an answer', undefined, null],
])('gives %s', async (_, answer, expected) => {
  let asked: unknown;
  const post: typeof RequestSystem.post = async (_url, body, options) => {
    asked = body;
    // The answer goes through the repository's own decoder, so the cases also cover the walk
    // through `data.forms.registration`.
    return answer ? new Success(options?.decoder?.(answer) as never) : new Failure(new Error('no network'));
  };
  expect(await new FormsConfigRepository({ post }).getConfigBySlug('registration')).toEqual(expected);
  expect(asked).toEqual({ slugs: ['registration'], default: 999 });
});

it('asks once for a form that was asked for ahead, and again when that got lost', async () => {
  // Used up in order: the first `askAhead` gets the failure, so the first `getConfigBySlug` has to
  // ask again and gets 'name'. The second `askAhead` gets 'email', which is handed over without a
  // fourth request.
  const answers = [new Failure(new Error('no network')), new Success([['name']]), new Success([['email']])];
  const post = vi.fn(async () => answers.shift()) as unknown as typeof RequestSystem.post;
  const forms = new FormsConfigRepository({ post });
  forms.askAhead('login');
  expect(await forms.getConfigBySlug('login')).toEqual([['name']]);
  forms.askAhead('login');
  expect(await forms.getConfigBySlug('login')).toEqual([['email']]);
  expect(post).toHaveBeenCalledTimes(3);
});
