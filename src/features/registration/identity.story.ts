/*
 * Plays a registration that goes on at an outside service: a login with a made-up proof is turned
 * down, one that comes back from a begun flow is taken, and an unknown service is never offered.
 * The proofs build on each other, since each return uses up the one it carries.
 */
import { expect, test } from '../../../e2e/fixture';

test('an identity service hands over a login to the client that has sent the player, and to no other', async ({
  page,
  sandbox,
}) => {
  const service = sandbox.framesOrigin;
  const profile = page.getByRole('button', { name: 'My profile' });
  const stranger = sandbox.accounts.create({ username: 'stranger' });
  const login = `AuthToken=${sandbox.accounts.createToken(stranger)}&UserId=${stranger.id}`;
  // The token is a real one, yet no flow has begun here, so `endFlow` finds no such proof and the
  // token goes unused.
  await page.goto(`/?${login}&flowProof=guessed`);
  const notice = page.getByRole('alertdialog', { name: 'Go back to where you began' });
  await notice.getByRole('button').tap();
  await expect(page.getByRole('button', { name: 'Log in' }).first()).toBeVisible();
  await expect(profile).toBeHidden();

  await page.goto(`/?flowUri=${encodeURIComponent(`${service}/identity`)}`);
  await page.getByRole('button', { name: 'Continue' }).tap();
  const back = await page.getByRole('link', { name: 'Yes, go on' }).getAttribute('href');
  // Who breaks off there comes back to where they began.
  await page.goto(back?.replace(/&AuthToken=.*/, '') ?? '');
  // Coming back without a token has spent the first proof. Continuing begins a new flow, so only
  // `next` can still log in, not `back`.
  await page.getByRole('button', { name: 'Continue' }).tap();
  const next = await page.getByRole('link', { name: 'Yes, go on' }).getAttribute('href');
  // Banks' apps lead back in a new tab.
  const tab = await page.context().newPage();
  // Tabs of one context share their storage, where the proof lies.
  await tab.goto(next ?? '');
  await expect(tab.getByRole('button', { name: 'My profile' }).first()).toBeVisible();
  expect(tab.url()).not.toContain('AuthToken');

  await page.goto(`/?flowUri=${encodeURIComponent('https://elsewhere.example/identity')}`);
  await expect(page.getByRole('alert')).toContainText('a service that we don’t know');
});
