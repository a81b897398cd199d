/*
 * Checks generated usernames against site names and field rules, generated passwords against the
 * kinds of characters they need, and the text in which both are written down. The generators are
 * random, so patterns are compared, not values.
 */
import { expect, it } from 'vitest';
import { CMSConfig } from '@/core/config/cms_config';
import { generatePassword, generateUsername } from './credentials_generator';
import { credentialsText } from './export_credentials';
import { oneClickDocument } from './one_click_form';

/**
 * Begins with the rules of the default one-click form and replaces those that a row names, so `{}`
 * stands for the defaults.
 */
const rules = (own: Record<string, string | number>) => ({
  ...(oneClickDocument(undefined)[0]?.[0]?.[0]?.rules as never as object),
  ...Object.fromEntries(
    Object.entries(own).map(([name, value]) => [name, { value, message: '', dependencies: new Map() }]),
  ),
});

// With at most 8 characters "MySite24_" is too long by itself, so "User_" takes its place with 3
// random ones. A length of 12 leaves 9 after "Ab_". A limit of 0 counts as none, and rules that
// can't be met give an empty name.
it.each([
  ['My Site 24', {}, /^MySite24_[a-z0-9]{6}$/],
  ['24/7', {}, /^User247_/],
  ['7 Stars', {}, /^Stars_/],
  ['', {}, /^User_/],
  ['My Site 24', { maxLength: 8 }, /^User_[a-z0-9]{3}$/],
  ['Ab', { length: 12 }, /^Ab_[a-z0-9]{9}$/],
  ['Ab', { pattern: '^[a-z]+$', length: 5 }, /^$|^[a-z]{5}$/],
  ['Ab', { length: 1 }, /^$/],
  ['Ab', { length: 0, maxLength: 0 }, /^Ab_[a-z0-9]{6}$/],
])('names a player of "%s" with the rules %j', (siteName, own, expected) => {
  CMSConfig.setFromMap({ app: { siteName } });
  expect(generateUsername(rules(own) as never)).toMatch(expected);
});

it('puts something of every kind into a password, and nothing that is mistaken for something else', () => {
  const passwordOptions = { useSymbol: true, length: 4 };
  CMSConfig.setFromMap({ userAuthentication: { oneClickRegistration: { passwordOptions } } });
  // One random password could pass by luck.
  for (let tries = 0; tries < 50; tries++) {
    // Four kinds in four characters leave one place for each. `_` is named apart because `\w`
    // includes it.
    expect(generatePassword()).toMatch(/^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)(?=.*[^\w]|.*_)[^Il1O0]{4}$/);
  }
});

it('writes a password down so that no label of another direction can turn its digits round', () => {
  expect(credentialsText({ username: 'anna', password: '82jw' }).split('\n')).toContain('82jw');
});
