/** Pages of text, by slug or number. A raised version makes players accept the terms anew. */
interface Page {
  /**
   * Has to differ from page to page, as a page can be asked for by it. The numbers follow no order
   * and have gaps.
   */
  id: number;
  title: string;
  version: number;
  /**
   * HTML, with the title as its first heading.
   */
  content: string;
}

/**
 * Each section becomes a heading and one paragraph, in the order given; without sections only the
 * title is left. Title, headings and texts go in unescaped, which is what lets a text hold a link,
 * so a literal ampersand or angle bracket has to be written as an HTML entity. Each page starts at
 * version 1, and there is no parameter for another.
 */
const page = (id: number, title: string, ...sections: [heading: string, text: string][]): Page => ({
  id,
  title,
  version: 1,
  content: `<h2>${title}</h2>${sections.map(([heading, text]) => `<h3>${heading}</h3><p>${text}</p>`).join('')}`,
});

/**
 * Builds new objects at each call, so a version that is raised in one set of pages doesn't reach
 * another set. The keys are the slugs: renaming one breaks the links that use it, even if the
 * number stays.
 */
export const createContents = (): Record<string, Page> => ({
  'general-terms-and-conditions': page(
    1,
    'General terms and conditions',
    [
      'Who may play',
      'You must be at least 18 years old, live in a country where we may offer bets, and hold one account only. We may ask for proof at any time.',
    ],
    [
      'Your account',
      'Keep your password to yourself. Whatever is done with it counts as done by you. Tell us at once if somebody else knows it.',
    ],
    [
      'Bets',
      'A bet stands once we have confirmed it. Odds can change until then. Plainly wrong odds are corrected, and the stake is returned.',
    ],
    [
      'Deposits and payouts',
      'We pay out to the method that you have paid in with, to the name on your account. See also our <a href="https://example.com/payments">page on payments</a>.',
    ],
    [
      'Limits and breaks',
      'You can set limits for deposits, losses and stakes, take a break or close your account for good in your profile.',
    ],
  ),
  'privacy-policy': page(
    2,
    'Privacy policy',
    ['What we keep', 'Your name, address, date of birth, payments and bets, as the law asks of us.'],
    [
      'What for',
      'To run your account, to keep minors and fraud out, and to notice when play gets out of hand.',
    ],
    [
      'Your rights',
      'Ask us any time what we know of you, and have it corrected. We delete it as soon as the law lets us.',
    ],
  ),
  'safer-gambling': page(
    4,
    'Safer gambling',
    [
      'Play for fun',
      'Only bet what you can afford to lose, and never to win back what you have lost. Nobody can make a living from betting.',
    ],
    [
      'Set limits',
      'You can limit deposits, losses and time in your profile, or take a break from a day to for ever.',
    ],
    ['Talk to somebody', 'If playing is no longer fun, free and confidential help is there day and night.'],
  ),
  'aml-policy': page(3, 'Anti-money laundering policy', [
    'What we do',
    'We check who our players are and where large sums come from, and report what looks wrong.',
  ]),
  'loyalty-programme': page(411_027, 'Loyalty programme', [
    'Points',
    'Each stake of your own money brings points. They decide your status for a month, and you can spend them in the shop.',
  ]),
});
