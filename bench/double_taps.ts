/*
 * Taps buttons that spend, discard or open something twice, the way an impatient finger would, and
 * reports which double taps did too much and which did nothing. A table says how to reach each
 * button and what one tap must bring about: a command, or something in sight. Every entry gets its
 * own page and a new player, who is given bonuses and a bet beforehand. The sandbox's command
 * handlers are wrapped to write their names into one shared list, which is emptied just before the
 * taps and read after them, so entries have to run one at a time.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { Locator, Page } from '@playwright/test';
import { logIn } from '../e2e/log_in';
import type { Player } from '../sandbox/core/accounts';
import type { Sandbox } from '../sandbox/core/sandbox';
import { startWithClient } from '../sandbox/core/start';
import { openBrowser, openPhone } from './browser';

/** Commands that cost money, throw something away or end the login. */
const ACTS = [
  ...['create_bets', 'cashout', 'deposit_v2', 'withdraw_v2', 'withdraw_cancel', 'transfer', 'logout'],
  ...['claim_bonus', 'cancel_bonus', 'convert_free_bet_to_money', 'apply_promo_codes', 'create_shop_order'],
  ...['claim_loyalty_benefit', 'join_to_tournament', 'client_opt_in', 'client_opt_out'],
  ...['delete_user_message', 'delete_player_payment_wallet', 'set_client_self_exclusion', 'set_user_limits'],
];

/**
 * How much later the second tap is sent in odd rounds. With a pause of 200 ms it goes out after
 * about 1,200 ms, but its timestamp still says 200.
 */
const LATE_MS = 1_000;

/**
 * An entry names either `does` or `shows`. Without `does`, any command heard from `ACTS` counts as
 * unmeant; without both, a tap that did nothing would pass unnoticed.
 */
interface Deed {
  /** The page that the client opens with. */
  at: string;
  /** The button, once it is in sight. */
  find(page: Page): Promise<Locator> | Locator;
  /** The one command that a tap on the button sends; none where it opens or asks something first. */
  does?: string;
  /** What has to be in sight after the tap. */
  shows?: string;
}

/**
 * `first()` is there because several cards can carry the same button, and Playwright refuses to
 * act on a locator with more than one match. `exact` matters for strings only, not for patterns.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first();
/** A price that isn't on the slip. */
const price = (page: Page) =>
  page
    .locator('article:not(:has([aria-pressed=true])) button[data-id]:not([aria-disabled=true])')
    .filter({ visible: true })
    .first();

async function openTab(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) await page.getByRole('tab', { name, exact: true }).tap();
}

/**
 * The price is looked up anew for each tap, past cards that already have a pressed one. Waiting
 * for the counter keeps the next lookup from running before the last tap has shown. With a count
 * of 3 it waits for 1, 2 and 3, then opens the slip and enters the stake.
 */
async function fillSlip(page: Page, count = 1): Promise<void> {
  for (let taken = 1; taken <= count; taken++) {
    await price(page).tap();
    await button(page, `Bet slip, ${taken}`).waitFor();
  }
  await button(page, `Bet slip, ${count}`).tap();
  await page.getByRole('textbox', { name: 'Stake' }).fill('2');
}

/**
 * Stops short of the last tap and returns the OK button, so that one entry can measure that very
 * button while another taps it once and goes on to a price.
 */
async function fillQuickBet(page: Page): Promise<Locator> {
  await page.getByRole('switch', { name: 'Quick bet' }).tap();
  await page.getByRole('textbox', { name: 'Stake, min' }).fill('1');
  await button(page, 'Save').tap();
  return button(page, 'OK');
}

async function fillWithdrawal(page: Page): Promise<Locator> {
  await openTab(page, 'Withdraw');
  // Kept to the Withdraw panel, so that a button of the same name elsewhere on the page isn't
  // taken.
  await page.getByRole('tabpanel', { name: 'Withdraw' }).getByRole('button', { name: 'Bank card' }).tap();
  await page.getByLabel('Amount').fill('20');
  await page.getByLabel('Card number').fill('4000123412341234');
  return button(page, 'Withdraw');
}

const DIALOG = 'dialog';

/**
 * The keys are the names in the report. Buttons that only open a dialog belong here too, since the
 * second tap could land on a button in the dialog that the first has opened.
 */
const DEEDS: Record<string, Deed> = {
  'the slip’s button': {
    at: 'LivePage',
    // `fillSlip` leaves the slip open, so it is closed again: here the opening is what is
    // measured.
    async find(page) {
      await fillSlip(page);
      await button(page, 'Close').tap();
      return button(page, 'Bet slip, 1');
    },
    shows: 'dialog input',
  },
  'Place bet': {
    at: 'LivePage',
    async find(page) {
      await fillSlip(page);
      return button(page, 'Place bet');
    },
    does: 'create_bets',
  },
  'OK under a question': { at: 'LivePage', find: fillQuickBet, shows: '[data-testid=quick_bet_bar]' },
  'a price, with quick bet on': {
    at: 'LivePage',
    async find(page) {
      await (await fillQuickBet(page)).tap();
      return price(page);
    },
    does: 'create_bets',
  },
  'Cash out, on a card': {
    at: 'BetHistoryPage',
    // The digit tells the card's button, which names an amount, from the plain “Cash out” in the
    // dialog.
    find: (page) => button(page, /^Cash out \d/),
    shows: DIALOG,
  },
  'Cash out': {
    at: 'BetHistoryPage',
    async find(page) {
      await button(page, /^Cash out \d/).tap();
      return page.getByRole('dialog').getByRole('button', { name: 'Cash out', exact: true });
    },
    does: 'cashout',
  },
  'Claim, for a bonus': { at: 'BonusesPage', find: (page) => button(page, 'Claim'), shows: DIALOG },
  'Cancel bonus': { at: 'BonusesPage', find: (page) => button(page, 'Cancel bonus'), shows: DIALOG },
  'Apply, for a promo code': {
    at: 'BonusesPage',
    async find(page) {
      await openTab(page, 'Promo code');
      await page.getByRole('textbox', { name: 'Enter your promo code' }).fill('GOAL10');
      return button(page, 'Apply');
    },
    does: 'apply_promo_codes',
  },
  'Buy, for points': {
    at: 'BonusesPage',
    async find(page) {
      await openTab(page, 'Exchange shop');
      return button(page, 'Buy');
    },
    shows: DIALOG,
  },
  'Activate, for a reward': {
    at: 'BonusesPage',
    async find(page) {
      await openTab(page, 'Loyalty programme');
      return button(page, 'Activate');
    },
    does: 'claim_loyalty_benefit',
  },
  Withdraw: { at: 'WalletsPage', find: fillWithdrawal, does: 'withdraw_v2' },
  'Cancel, for a withdrawal': {
    at: 'WalletsPage',
    async find(page) {
      await (await fillWithdrawal(page)).tap();
      await button(page, 'OK').tap();
      // A dialog that has just closed still goes back in the browser's history, which would take the reload away.
      await wait(1_000);
      await page.reload();
      await openTab(page, 'Status');
      return button(page, 'Cancel');
    },
    does: 'withdraw_cancel',
  },
  Deposit: {
    at: 'WalletsPage',
    async find(page) {
      await button(page, 'Larkpay').tap();
      await page.getByRole('textbox', { name: 'Amount' }).fill('20');
      // Looks inside the form only, and without `exact`, so a longer name that contains the word
      // fits too.
      return page.locator('form').getByRole('button', { name: 'Deposit' });
    },
    does: 'deposit_v2',
  },
  Transfer: {
    at: 'WalletsPage',
    async find(page) {
      await openTab(page, 'Transfer');
      await page.getByRole('textbox', { name: 'Amount' }).fill('20');
      return button(page, 'Transfer');
    },
    does: 'transfer',
  },
  'Join, for a tournament': { at: 'TournamentsPage', find: (page) => button(page, 'Join'), shows: DIALOG },
  'Opt in': { at: 'Promotions', find: (page) => button(page, 'Opt in'), does: 'client_opt_in' },
  'Delete, for a message': {
    at: 'MessagesPage',
    find: (page) => button(page, /^Delete “/),
    shows: DIALOG,
  },
  'Log out': { at: 'MyProfilePage', find: (page) => button(page, 'Log out'), shows: DIALOG },
  'Remove, for a selection': {
    at: 'LivePage',
    // No command in `ACTS` tells of a removal, so the number left does: the selector fits only a
    // selection that is both the second and the last child. Of three, one removal leaves two and
    // matches; two removals leave one, and it doesn't.
    async find(page) {
      await fillSlip(page, 3);
      return button(page, /^Delete: /);
    },
    shows: '[data-testid=selection]:nth-child(2):last-child',
  },
};

/** Gives the player something of all that can be spent or thrown away. */
function prepare({ control, world }: Sandbox, { profile: { username } }: Player): void {
  control.get('offerBonuses')?.({ username });
  control.get('giveBonusMoney')?.({ username, amount: 20, wallet: 'sport_bonus', times: 5 });
  // A new player has no bets, so one is placed for the Cash out entries, on the first selection of
  // a game whose first market is open.
  const coming = [...world.games.values()].find(({ data, markets }) => data.type === 0 && markets[0]?.open);
  const { id, price } = coming?.markets[0]?.events[0] ?? {};
  const Events = [{ SelectionId: id, Coeficient: price }];
  control.get('placeBets')?.({ username, bets: [{ Type: 1, AcceptTypeId: 0, Amount: 50, Events }] });
}

/** Notes the name of each command from `ACTS` that the back-end carries out. */
function hearActs({ orbel }: Sandbox): string[] {
  const done: string[] = [];
  for (const name of ACTS) {
    const carryOut = orbel.commands.get(name);
    // Without this stop, a command that is no longer there would never be heard, and its double
    // taps would look harmless.
    if (!carryOut) throw new Error(`There is no ${name}`);
    // The name is noted before the handler runs, so a command that the handler then refuses counts
    // too.
    orbel.commands.set(name, (params, client) => {
      done.push(name);
      return carryOut(params, client);
    });
  }
  return done;
}

/** Buttons that spend or throw away are tapped twice: the second tap must do nothing, and the first must count. */
export async function measureDoubleTaps(rounds = 3) {
  const sandbox = await startWithClient(0, { world: { seed: 5, live: 30, coming: 100 } });
  sandbox.world.freeze(true);
  // Withdrawals would ask for a code first.
  sandbox.control.get('changeDocument')?.({ name: 'partner', sms_restrictions: [] });
  const done = hearActs(sandbox);
  const browser = await openBrowser();
  const count = { taps: 0, unmeant: [] as string[], lost: [] as string[] };
  for (let round = 0; round < rounds; round++) {
    for (const [what, { at, find, does, shows }] of Object.entries(DEEDS)) {
      const { page, cdp } = await openPhone(browser);
      // The running number makes each player new, so nothing spent in one entry is missing in the
      // next. In the end it is also the number of double taps reported.
      const player = await logIn(page, sandbox, {
        username: `tapper${count.taps++}`,
        ...{
          balance: 500,
          casino_balance: 50,
          loyalty_level_id: 7,
          loyalty_level_name: '7',
          loyalty_point: 7_000,
        },
      });
      prepare(sandbox, player);
      await page.goto(`${sandbox.origin}/#/${at}`);
      const target = await find(page);
      // The trial waits until the button is visible, at rest and uncovered, without tapping it.
      // The raw touches below check none of that, so the place is measured only afterwards.
      await target.tap({ trial: true });
      const { x, y, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
      const place = { x: x + width / 2, y: y + height / 2 };
      // Drops what the way to the button has caused, such as the withdrawal made in order to
      // cancel it. The array must be emptied, not replaced, because the wrapped handlers hold on
      // to this one.
      done.length = 0;
      // Playwright's own tap takes no timestamp, so the touch goes straight to the browser, which
      // expects the time in seconds.
      const touch = async (timestamp: number) => {
        await cdp.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [place], timestamp });
        await cdp.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
      };
      const start = Date.now();
      const pauseMs = 100 + Math.random() * 350;
      await touch(start / 1_000);
      // Every other time on a phone so busy that it tells of the second tap late.
      await wait(pauseMs + (round % 2) * LATE_MS);
      // The timestamp tells when the finger tapped, 100 to 450 ms after the first time, even when
      // the event is sent a second later.
      await touch((start + pauseMs) / 1_000);
      await wait(1_500);
      const [first, ...more] = done;
      // For “Cash out”, one `cashout` is right, two are unmeant and none is lost. For “Log out”,
      // which should only open a dialog, a single `logout` is already unmeant.
      if (more.length || (first && first !== does)) count.unmeant.push(`${what}: ${done}`);
      else if (does ? !first : shows && !(await page.locator(shows).filter({ visible: true }).count()))
        count.lost.push(what);
      await page.context().close();
    }
  }
  await browser.close();
  await sandbox.stop();
  return [
    { what: `of ${count.taps} double taps, did what wasn’t meant`, value: count.unmeant.join() || 0 },
    { what: 'did nothing', value: count.lost.join() || 0 },
  ];
}
