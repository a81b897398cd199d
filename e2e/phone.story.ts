/*
 * Runs the same stories in each engine that `./phone` offers. A story prepares the sandbox, often
 * with a frozen world, then taps, writes and looks through `phone`, and at last checks the page or
 * what the sandbox itself has recorded. Functions given to `phone.evaluate` run inside the page
 * and can't see the story's variables, so what they need goes in as the second argument.
 */
import { expect } from '@playwright/test';
import { webPage } from '../sandbox/core/http';
import { logIn } from './log_in';
import { engines } from './phone';

/**
 * The `data-id` is the number by which the sandbox knows the price, too: stories read it from the
 * page and hand it to `setPrice` or `find`.
 */
const PRICE = 'article [data-id]';
const SHEET = 'dialog[aria-label="Choose a market"]';

for (const [engine, test] of Object.entries(engines)) {
  test.describe(`in the engine of ${engine}`, () => {
    test('the client starts, and a price that moves can be tapped', async ({ phone, sandbox }) => {
      sandbox.world.freeze(true);
      await phone.goto(sandbox.origin);
      await phone.tap('nav button', /^Live$/);
      // `see` answers with the point where it has found a price. What lies at that point tells
      // which price it is, so that the sandbox can move the very same one.
      const id = await phone.evaluate(
        ([x, y]) => document.elementFromPoint(x, y)?.closest('[data-id]')?.getAttribute('data-id'),
        await phone.see(PRICE, /\d\.\d\d$/),
      );
      sandbox.world.setPrice(Number(id), 7.77);
      // Looks for the new number in the same button: the tap must wait for the change, and must
      // still count after it.
      await phone.tap(`[data-id="${id}"]`, /7\.77/);
      await phone.see(`[data-id="${id}"][aria-pressed="true"]`);
      await phone.see('button', /^Bet slip, 1$/);
    });

    test('a bet is placed', async ({ phone, sandbox }) => {
      sandbox.world.freeze(true);
      const player = await logIn(phone, sandbox, { balance: 100 });
      await phone.goto(sandbox.origin);
      await phone.tap('nav button', /^Live$/);
      await phone.tap(PRICE, /\d\.\d\d$/);
      await phone.tap('button', /^Bet slip, 1$/);
      await phone.write('dialog input', '5');
      await phone.tap('button', /^Place bet$/);
      await phone.see('*', /^Your bet is placed/);
      // 100 less the stake of 5, read from the sandbox's record and not from the page.
      expect(player.profile.balance).toBe(95);
    });

    test('the keyboard stays out of a tab that isn’t open', async ({ phone, sandbox }) => {
      await phone.goto(sandbox.origin);
      await phone.see(PRICE);
      await phone.tap('nav button', /^Live$/);
      await phone.see(`[data-current="true"] ${PRICE}`);
      // Gives null if there is no such button, and false only if there is one that refuses the
      // focus. `toBe(false)` therefore can't pass just because nothing was found.
      const takesFocus = (name: string) => {
        const button = document.querySelector<HTMLElement>(name);
        button?.focus();
        return button && document.activeElement === button;
      };
      expect(await phone.evaluate(takesFocus, '[data-current="false"] article button')).toBe(false);
    });

    test('a balance whose code gets lost on its way comes all the same', async ({ phone, sandbox }) => {
      await logIn(phone, sandbox);
      // The service worker would bring the code sooner or later.
      sandbox.routes.set('sw.js', () => undefined);
      let lost = 0;
      // Put before the server's own listener, so that the connection is gone before an answer can
      // be written.
      sandbox.server.prependListener('request', ({ url = '', socket }) => {
        // The count rises only for this script: requests one to four are cut off, and the fifth
        // gets through.
        if (/main_app_bar_logged_in_widget.*js/.test(url) && ++lost < 5) socket.destroy();
      });
      await phone.goto(sandbox.origin);
      await phone.see('button', /^My profile$/);
    });

    test('neither the kick-off nor a market that leaves moves a price that is read further down', async ({
      phone,
      sandbox,
    }) => {
      sandbox.world.freeze(true);
      // Of the tennis matches that haven't begun, the one with the most markets, which gives the
      // page enough length to scroll.
      const [match] = [...sandbox.world.games.values()]
        .filter(({ data }) => !data.is_live && data.sport_alias === 'Tennis' && data.show_type === '')
        .sort((a, b) => b.markets.length - a.markets.length);
      const id = match?.data.id ?? 0;
      await phone.goto(`${sandbox.origin}/#/Game?gameId=${id}`);
      await phone.see('[data-testid="markets"] [data-id]');
      await phone.evaluate(() => document.querySelector('[data-testid="markets"]')?.scrollIntoView(), null);
      // Names the price at a given height, 100 pixels from the left edge. Between two prices there
      // is none, so callers need a second height or another try.
      const findPrice = (y: number) =>
        phone.evaluate(
          (top) => document.elementFromPoint(100, top)?.closest('[data-id]')?.getAttribute('data-id'),
          y,
        );
      await expect.poll(() => findPrice(400)).toBeTruthy();
      const price = `[data-id="${await findPrice(400)}"]`;
      // The second number of the point is its height in the window. The price may later be off by
      // less than three pixels, which leaves room for rounding.
      const [, before] = await phone.see(price);
      sandbox.world.kickOff(id);
      // The button shows that the kick-off has reached the page. Comparing before that would prove
      // nothing.
      await phone.see('button', /^Match centre$/);
      expect(Math.abs((await phone.see(price))[1] - before)).toBeLessThan(3);

      // A price higher up than the one that is read, whose market is about to leave. If 300 hits a
      // gap, 250 is tried.
      const above = Number((await findPrice(300)) ?? (await findPrice(250)));
      sandbox.world.suspendMarket(sandbox.world.find(above)?.market.data.id ?? 0, true);
      // The market stays for now, only locked, so nothing below it moves up.
      await phone.see(`[data-id="${above}"][data-locked]`);
      expect(Math.abs((await phone.see(price))[1] - before)).toBeLessThan(3);
      // It goes as soon as the player scrolls.
      await phone.pullDown(price, -60);
      const isGone = () => phone.evaluate((id) => !document.querySelector(`[data-id="${id}"]`), above);
      await expect.poll(isGone).toBe(true);
    });

    test('a page that the phone has reloaded is where it was left, and so is the list beneath it', async ({
      phone,
      sandbox,
    }) => {
      sandbox.world.freeze(true);
      await phone.goto(sandbox.origin);
      await phone.tap('nav button', /^Live$/);
      // Answers only for the page in front, and with `undefined` as long as that is another one.
      const placeIn = (page: string) =>
        phone.evaluate(
          (name) => document.querySelector(`[data-front][data-place="${name}"]`)?.scrollTop,
          page,
        );
      // Waits for a price first, because a page without its content is too short to be scrolled to
      // 500.
      const scroll = async (page: string, price: string) => {
        await phone.see(`[data-place="${page}"] ${price}`);
        await phone.evaluate(
          (name) => document.querySelector(`[data-place="${name}"]`)?.scrollTo(0, 500),
          page,
        );
        await expect.poll(() => placeIn(page)).toBe(500);
        // The client hears of it only with the next frame.
        await phone.evaluate(() => new Promise(requestAnimationFrame), null);
      };
      await scroll('live', PRICE);
      await phone.tap('[data-place="live"] article > button');
      await scroll('Game 0', '[data-id]');
      // What comes late above the prices has moved the page along with them.
      const left = await phone.evaluate(() => {
        const game = document.querySelector('[data-place="Game 0"]');
        // The old page is still there for a moment, and would answer for the new one.
        game?.removeAttribute('data-front');
        location.reload();
        // `reload` only sets the reload going, so this line still runs and gives the last place of
        // the old page.
        return game?.scrollTop;
      }, null);
      // What comes late now moves it along again, once it has been there for a second.
      const look = { intervals: [100] };
      // While the document changes, `evaluate` can fail. The 0 stands for “not there yet” and
      // keeps the poll going, and the short interval lets it look before late content moves the
      // page again.
      await expect.poll(() => placeIn('Game 0').catch(() => 0), look).toBe(left);
      await phone.evaluate(() => history.back(), null);
      // The list was left at 500 before the match was opened, and has to be there again although
      // the reload came in between.
      await expect.poll(() => placeIn('live')).toBe(500);
    });

    test('a match that ends on the home page moves no price below it', async ({ phone, sandbox }) => {
      const { world } = sandbox;
      world.freeze(true);
      await phone.goto(sandbox.origin);
      await phone.see('section article [data-id]');
      // Late in a match there may be nothing left to bet on.
      const findPrices = () =>
        phone.evaluate(() => {
          // The first three cards with a price: the first is to vanish, and the other two must
          // stay where they are.
          const cards = [...document.querySelectorAll('section article:has([data-id])')].slice(0, 3);
          const before = cards[1]?.getBoundingClientRect().top;
          cards[1]?.scrollIntoView();
          // If scrolling has moved the second card, the page wasn't yet in its final position. The
          // empty list makes the poll try again, until a round changes nothing.
          if (cards[1]?.getBoundingClientRect().top !== before) return [];
          return cards.map((card) => Number(card.querySelector<HTMLElement>('[data-id]')?.dataset.id));
        }, null);
      // Blocks above can still come, and prices of cards that have come into sight only now.
      let prices: number[] = [];
      // Keeps the prices of the latest round, so after the poll they are those of the round that
      // found all three.
      const areThere = async () => {
        prices = await findPrices();
        return prices.length === 3;
      };
      await expect.poll(areThere, { intervals: [1_000] }).toBe(true);
      const [first = 0, ...others] = prices;
      const price = `[data-id="${others[0]}"]`;
      // By then the page has come to rest.
      await phone.tap(price);
      await phone.see('button', /^Bet slip, 1$/);
      const [, before] = await phone.see(price);
      // The games of the second and third card go on. The loop ends each other live game of the
      // second card's sport, the first card's among them if it is of that sport.
      const kept = others.map((id) => world.find(id)?.game);
      // None is left to take the place of the first.
      for (const game of world.games.values())
        if (game.data.is_live && game.data.sport_alias === kept[0]?.data.sport_alias && !kept.includes(game))
          world.endGame(game.data.id);
      const isGone = () => phone.evaluate((id) => !document.querySelector(`[data-id="${id}"]`), first);
      await expect.poll(isGone).toBe(true);
      // The first card is gone from above this price, yet the price may have moved by less than
      // three pixels.
      expect(Math.abs((await phone.see(price))[1] - before)).toBeLessThan(3);
    });

    test('a card payment that is confirmed in a frame of the payment page leads back to the wallet', async ({
      phone,
      sandbox,
    }) => {
      await logIn(phone, sandbox, { balance: 20 });
      const page = `${sandbox.framesOrigin}/pay`;
      let end = '';
      // Takes the place of the sandbox's own deposit command. It remembers the address to which
      // the client wants players sent while a payment is pending, and answers with the page to pay
      // on.
      sandbox.orbel.commands.set('deposit_v2', ({ payer }) => {
        end = (payer as { status_urls: { pending: string } }).status_urls.pending;
        return { action: page, method: 'POST' };
      });
      // One route serves three pages. `/pay` has no further step and gets the frame, `/pay/bank`
      // the form inside it, and `/pay/confirmed` a script that sends the page around the frame to
      // the remembered address.
      sandbox.routes.set('pay', ([step]) =>
        webPage(
          {
            bank: `<form method="post" action="${page}/confirmed"><button style="width: 100%; height: 99px">Yes</button></form>`,
            confirmed: `<script>parent.location.href = '${end}'</script>`,
          }[step ?? ''] ?? `<iframe src="${page}/bank" style="width: 100%; height: 300px"></iframe>`,
        ),
      );
      await phone.goto(`${sandbox.origin}/#/WalletsPage`);
      await phone.tap('button', /^Larkpay$/);
      await phone.write('input', '50');
      await phone.tap('button', /^Deposit$/);
      await phone.see('iframe[data-loading="false"]');
      // Sixty pixels down lies within the button, which is 99 high.
      await phone.tapInFrame(60);
      await phone.see('h2', /^Your payment is on its way$/);
      // The way back leads through the history of the frame, and no further than to the wallet.
      await expect.poll(() => phone.evaluate(() => history.state?.depth, null)).toBe(1);
    });

    test('a match is found while one types', async ({ phone, sandbox }) => {
      sandbox.world.freeze(true);
      await phone.goto(sandbox.origin);
      await phone.tap('nav button', /^Live$/);
      await phone.tap('button', /^Search$/);
      // The search has to take the focus by itself, since `type` below names no field.
      await phone.see('input:focus');
      await phone.type('premier');
      // Typed in small letters, found with a capital: the mark shows the name as it is written in
      // the list.
      await phone.see('mark', /^Premier$/);
      await phone.tap(PRICE, /\d\.\d\d$/);
      await phone.see('button', /^Bet slip, 1$/);
    });

    test('a sheet stays open until it is swiped away', async ({ phone, sandbox }) => {
      await phone.goto(sandbox.origin);
      await phone.tap('nav button', /^Live$/);
      await phone.tap('button', /^Choose a market/);
      await phone.see(`${SHEET} *`, /^Handicap$/);
      // At rest means that the element around the sheet isn't scrolled and that nothing in it is
      // still animated. Without a sheet this is false, so the poll also waits for it to appear.
      const isAtRest = () =>
        phone.evaluate((name) => {
          const scroller = document.querySelector(name)?.parentElement;
          return scroller?.scrollTop === 0 && !scroller.getAnimations({ subtree: true }).length;
        }, SHEET);
      await expect.poll(isAtRest).toBe(true);
      // Screen readers bring into view what they read.
      await phone.evaluate(
        (name) => document.querySelector(`${name} input`)?.scrollIntoView({ block: 'end' }),
        SHEET,
      );
      // Bringing a field into view may have scrolled the element around the sheet, which has to
      // return to 0 and not close.
      await expect.poll(isAtRest).toBe(true);
      await phone.pullDown(`${SHEET} > :first-child`, 180);
      const isGone = () => phone.evaluate((name) => !document.querySelector(name), SHEET);
      await expect.poll(isGone).toBe(true);
    });

    test('the multiple of the day stands whole on the sport page', async ({ phone, sandbox }) => {
      await phone.goto(`${sandbox.origin}/#/PrematchPage`);
      // Gives the height of the card next to the button, or `undefined` as long as either is
      // missing, so the poll goes on and scrolls there anew each time.
      const findHeight = () =>
        phone.evaluate((name) => {
          const buttons = [...document.querySelectorAll('button')];
          const button = buttons.find(({ textContent }) => textContent === name);
          // What stands below it comes only once it is near.
          button?.scrollIntoView();
          return button?.parentElement?.querySelector('button + article')?.clientHeight;
        }, 'Multiple of the day');
      await expect.poll(findHeight).toBeGreaterThan(200);
    });

    test('money is paid in', async ({ phone, sandbox }) => {
      const player = await logIn(phone, sandbox, { balance: 20 });
      await phone.goto(`${sandbox.origin}/#/WalletsPage`);
      await phone.tap('button', /^Larkpay$/);
      await phone.write('input', '25');
      await phone.tap('button', /^Deposit$/);
      await phone.tapInFrame(254);
      await phone.see('[role=status]', /Your deposit has arrived/);
      // 20 and the 25 paid in.
      expect(player.profile.balance).toBe(45);
    });

    test('one step back leads from a deposit to the game, and the next out of it, also the second time', async ({
      phone,
      sandbox,
    }) => {
      await logIn(phone, sandbox, { casino_balance: 10 });
      const wish = "parent.postMessage({ type: 'open', link: 'bet://app/wallet/deposit/' }, '*')";
      // Stands in for a game with two buttons, one above the other, each 100 pixels high. The
      // upper one goes to the deposit address that the client gave the game; the lower one first
      // changes the game's own hash and then asks the client by message.
      sandbox.routes.set('LaunchGame', (_path, request) => {
        // `request.url` is only a path, and `URL` needs a host to read it.
        const deposit = new URL(`http://sandbox${request.url}`).searchParams.get('depositURL');
        const button = (act: string) =>
          `<button style="width: 100%; height: 100px" onclick="${act}"></button>`;
        return webPage(button(`location.href = '${deposit}'`) + button(`location.hash = 'table'; ${wish}`));
      });
      await phone.goto(sandbox.origin);
      await phone.evaluate(() => navigator.serviceWorker.ready.then(() => true), null);
      const goBack = () => phone.evaluate(() => history.back(), null);
      // The argument chooses the button: 50 hits the upper one, 150 the lower. Each way is gone
      // twice, because the first return may leave a history behind in which the second goes wrong.
      const payTwice = async (below: number) => {
        await phone.tap('button', /Frostfang/);
        await phone.tap('button', /^Play$/);
        for (let times = 0; times < 2; times++) {
          await phone.see('iframe[data-loading="false"]');
          await phone.tapInFrame(below);
          await phone.see('button', /^Transfer$/);
          await goBack();
        }
        // After the second return the game must be open, not the page before it. The caller's next
        // step back then leaves it.
        await phone.see('iframe');
      };
      await phone.tap('button', /^Casino$/);
      await payTwice(50);
      await goBack();
      // This way makes an entry of the game's own in the browser's history.
      await payTwice(150);
    });

    test('a help chat that is only a script may run', async ({ phone, sandbox }) => {
      const { documents, routes } = sandbox;
      const liveChat = { enabled: true, intercom: { appId: '7' } };
      // Spreads the settings that are there already, so that only the chat changes. This must
      // happen before the client loads them.
      documents.settings.app = { ...(documents.settings.app as object), liveChat };
      // A script that a page's policy forbids is never asked for.
      const isAskedFor = new Promise((resolve) => routes.set('chat_scripts', () => resolve(true)));
      await phone.goto(`${sandbox.origin}/#/ChatPage`);
      // There is nothing else to expect: if the script is never asked for, the story runs out of
      // time and fails.
      await isAskedFor;
    });

    test('a time-out that is called off doesn’t begin, and one that is meant does', async ({
      phone,
      sandbox,
    }) => {
      sandbox.documents.settings.accountNavigation = { profile: { pages: ['timeout-limits'] } };
      const player = await logIn(phone, sandbox);
      // Asks the sandbox, not the page, whether the time-out has really begun.
      const isOut = () => sandbox.accounts.isExcluded(player);
      await phone.goto(`${sandbox.origin}/#/MyProfilePages`);
      await phone.tap('label', /^1 week/);
      await phone.write('[name=password]', 'sandbox');
      await phone.tap('button', /^Continue$/);
      await phone.tap('button', /^Cancel$/);
      // Opens the question again after “Cancel”. Up to here nothing may have begun, neither by the
      // first “Continue” nor by this one.
      await phone.tap('button', /^Continue$/);
      expect(isOut()).toBe(false);
      await phone.tap('button', /^Start time-out$/);
      await phone.see('h2', /^Your time-out has begun/);
      expect(isOut()).toBe(true);
    });

    test('a large photo of a document gets small, and arrives', async ({ phone, sandbox }) => {
      await logIn(phone, sandbox, { is_verified: false });
      // The command's own handler is kept and called from the new one, so the upload works as
      // usual while its size is measured.
      const take = sandbox.orbel.commands.get('add_or_update_client_image_v2');
      let size = 0;
      sandbox.orbel.commands.set('add_or_update_client_image_v2', (params, client) => {
        // Measures the whole message as text, with the photo in it. Even so it must come out
        // smaller than the original file.
        size = JSON.stringify(params).length;
        return take?.(params, client);
      });
      await phone.goto(`${sandbox.origin}/profile/documents`);
      await phone.tap('button', /^Document, required$/);
      await phone.tap('button', /^Passport$/);
      await phone.tap('button', /^Confirm$/);
      await phone.tap('button', /^Photo or PDF, required$/);
      await phone.see('button', /^Choose from photos$/);
      const photoSize = await phone.evaluate(async (name) => {
        const canvas = Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 });
        const context = canvas.getContext('2d');
        // Scatters 20,000 coloured squares, since an even picture would make a small JPEG. The
        // factors spread them out: for `i` = 1, the square lies at 3919 and 2729.
        for (let i = 0; context && i < 20_000; i++) {
          context.fillStyle = `hsl(${i} 60% 60%)`;
          context.fillRect((i * 7919) % 4000, (i * 104_729) % 3000, 40, 40);
        }
        const photo = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 1));
        // A file input takes only a `FileList`, and a `DataTransfer` is the way for a script to
        // get one.
        const files = new DataTransfer();
        files.items.add(new File([photo ?? ''], name, { type: 'image/jpeg' }));
        const input = document.querySelector<HTMLInputElement>('input[type=file]');
        if (input) input.files = files.files;
        // Files that a script sets raise no event, so the client would not hear of them without
        // this one.
        input?.dispatchEvent(new Event('change', { bubbles: true }));
        return photo?.size ?? 0;
      }, 'IMG_4711.jpg');
      await phone.see('button', /IMG_4711\.jpg/);
      await phone.tap('button', /^Upload$/);
      await phone.see('dialog *', /^Document uploaded$/);
      // Proves that the upload took place at all: the initial 0 would pass the next check, too.
      expect(size).toBeGreaterThan(0);
      expect(size).toBeLessThan(photoSize);
    });
  });
}
