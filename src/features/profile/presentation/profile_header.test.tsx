// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { readUser } from '@/account/user_model';
import { UserProvider } from '@/account/user_provider';
import { CMSConfig } from '@/core/config/cms_config';
import { locator } from '@/core/locator';
import { ProfileHeader } from './profile_header';

afterEach(cleanup);

// The last row has no bonus pages, so no label is expected even though the player is allowed
// bonuses.
it.each([
  [['sport'], true, 'ALLOWED'],
  [['sport'], false, 'NOT_ALLOWED'],
  [[], true, undefined],
])(
  'where the partner has the bonuses %j, a player for whom they are %s reads %s',
  (pages, isAllowed, text) => {
    CMSConfig.setFromMap({ accountNavigation: { bonuses: { order: 1, pages } } });
    const user = locator.get(UserProvider);
    vi.spyOn(user, 'isLoggedIn', 'get').mockReturnValue(true);
    user.userModel = readUser({ id: 7, is_verified: true, is_bonus_allowed: isAllowed });
    render(<ProfileHeader />);
    // The pattern fits both ALLOWED and NOT_ALLOWED, but not the title's key. Without a label the
    // query gives null, so `said` is undefined and so is the last part that is compared below.
    const said = screen.queryByText(/BONUS_ELIGIBLE\.\w*ALLOWED/)?.textContent;
    expect(said?.split('.').at(-1)).toBe(text);
  },
);
