import { expect, it } from 'vitest';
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
    return answer ? new Success(options?.decoder?.(answer) as never) : new Failure(new Error('no network'));
  };
  expect(await new FormsConfigRepository({ post }).getConfigBySlug('registration')).toEqual(expected);
  expect(asked).toEqual({ slugs: ['registration'], default: 999 });
});
