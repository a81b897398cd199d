/** Where the open tab of each side is kept, by the word of the partner's menu. */
export const TABS_OF_SIDES = { live: 'liveTabsScreenIndex', pre_match: 'prematchTabsScreenIndex' } as const;
