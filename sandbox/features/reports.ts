/*
 * Sums up what a player has done: logins, the current session, sport over a period, and a whole
 * year. Each command requires a logged-in player, picks movements by time, wallet and product, and
 * adds them up in cents; `money` is applied only to the finished figures. Movements and the
 * periods in requests are in seconds, while logins are kept in milliseconds and go through
 * `seconds` first. Past balances aren't stored but worked out backwards from the present one.
 */
import type { Player } from '../core/accounts';
import { isOfBonus, type Movement, productOf } from '../core/books';
import { addAccountPage } from '../core/documents';
import type { Product } from '../core/limits';
import { Refusal, WRONG_INPUT } from '../core/orbel';
import type { Sandbox } from '../core/sandbox';
import { cents, money } from '../core/sums';

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;

const seconds = (ms: number) => Math.floor(ms / 1_000);

/** What has been staked, won and given back, in cents. */
function totalsOf(movements: readonly Movement[]) {
  // Adds up whole cents, so that fractions of a currency unit don't gather rounding errors.
  const sumOf = (isWanted: (movement: Movement) => unknown) =>
    movements.filter(isWanted).reduce((sum, { amount }) => sum + cents(amount), 0);
  // Bets are negative movements, so the sign is turned to report a stake as a positive sum.
  const staked = -sumOf(({ kind }) => kind === 'Bet');
  // A returned stake is no win and is counted apart, by its title. Changing that title where
  // movements are made would shift returned stakes into the wins.
  const won = sumOf(({ kind, title }) => kind === 'Winning' && title !== 'Stake returned');
  const returned = sumOf(({ title }) => title === 'Stake returned');
  // With 2,000 staked, 3,500 won and 500 returned, the profit is 2,000. A player who has lost gets
  // a negative one.
  return { staked, won, returned, profit: won + returned - staked };
}

const readPeriod = (from: unknown, to: unknown): [number, number] => {
  // Both ends must be whole numbers, and they may be equal, which asks for a single second. Text
  // such as '5' is refused, not converted.
  const isOne = Number.isInteger(from) && Number.isInteger(to) && Number(from) <= Number(to);
  if (!isOne) throw new Refusal(WRONG_INPUT);
  return [Number(from), Number(to)];
};

/** What a player has done here, summed up. */
export function enter({ orbel, accounts, documents, control }: Sandbox): void {
  for (const page of ['win-loss', 'session-info', 'session-history', 'user-reports'])
    addAccountPage(documents, 'profile', page);
  const demonstration = accounts.find('player');
  // Gives the example player a past to look at. The days also serve as numbers, so the login of
  // nine days ago is the one from 'Desktop'.
  if (demonstration) for (const days of [1, 2, 4, 9, 17]) addLogin(demonstration, days * DAY_MS, days);

  function addLogin(player: Player, msAgo: number, number: number): void {
    // The login is made to last one hour. The number becomes part of its id, so it has to differ
    // between the logins of one player.
    const from = Date.now() - msAgo;
    const source = number % 3 ? 'Mobile web' : 'Desktop';
    accounts.rememberLogin(`past ${player.id} ${number}`, { player, from, to: from + HOUR_MS, source });
  }
  /** Gives a player a long history of logins, each so many hours before the next. */
  control.set('addLogins', ({ username, count, hours = 5 }) => {
    const player = accounts.named(username);
    // With the usual 5 hours, the third login began 15 hours ago.
    for (let i = 1; i <= Number(count); i++) addLogin(player, i * Number(hours) * HOUR_MS, i);
  });

  orbel.commands.set('get_client_login_history', ({ from_date, to_date }, client) => {
    const player = accounts.requirePlayer(client);
    const [start, end] = readPeriod(from_date, to_date);
    // A login belongs to the period in which it began, whenever it ended. Both ends of the period
    // are included. A login without an end keeps its empty `to` as the EndTime.
    const logins = accounts
      .loginsOf(player)
      .filter(({ from }) => seconds(from) >= start && seconds(from) <= end)
      .map(({ id, from, to, source }) => ({
        SessionId: id,
        StartTime: seconds(from),
        EndTime: to && seconds(to),
        LoginIP: documents.session.ip,
        SourceName: source,
      }));
    return { details: logins };
  });

  orbel.commands.set('get_client_current_session_info', (_, client) => {
    const player = accounts.requirePlayer(client);
    const since = seconds(accounts.loginTime(client));
    // Bonus money is left out, because the balance below is made of the two ordinary wallets only.
    const movements = accounts
      .movementsOf(player)
      .filter((movement) => movement.at >= since && !isOfBonus(movement.wallet));
    const { staked, profit } = totalsOf(movements);
    // Takes in movements of all kinds, not just bets and wins, because each of them has changed
    // the balance. With 120.00 now and 20.00 gained since the login, the session began with
    // 100.00.
    const moved = movements.reduce((sum, { amount }) => sum + cents(amount), 0);
    const { balance, casino_balance } = player.profile;
    return {
      details: {
        StartBalance: money(cents(balance) + cents(casino_balance) - moved),
        TotalStake: money(staked),
        Profit: money(profit),
      },
    };
  });

  orbel.commands.set('get_client_sport_activity', ({ from_date, to_date }, client) => {
    const player = accounts.requirePlayer(client);
    const [start, end] = readPeriod(from_date, to_date);
    const { staked, won, returned, profit } = totalsOf(
      accounts
        .movementsOf(player)
        .filter(
          (movement) =>
            movement.at >= start &&
            movement.at <= end &&
            productOf(movement) === 'Sport' &&
            !isOfBonus(movement.wallet),
        ),
    );
    return {
      details: {
        TotalSportStake: money(staked),
        TotalSportWin: money(won),
        TotalSportReturnAmount: money(returned),
        Profit: money(profit),
      },
    };
  });

  orbel.commands.set('get_client_pl_history_totals', ({ year }, client) => {
    const player = accounts.requirePlayer(client);
    const thisYear = new Date().getUTCFullYear();
    // Years from 2000 to the present one, by UTC like the limits of the year below.
    if (!Number.isInteger(year) || Number(year) < 2000 || Number(year) > thisYear)
      throw new Refusal(WRONG_INPUT);
    const begin = seconds(Date.UTC(Number(year), 0));
    // The first second of the next year, which no longer belongs to this one; hence `<` in the
    // filter.
    const end = seconds(Date.UTC(Number(year) + 1, 0));
    const own = accounts.movementsOf(player).filter(({ wallet }) => !isOfBonus(wallet));
    const inYear = own.filter(({ at }) => at >= begin && at < end);
    const of = (product: Product) => totalsOf(inYear.filter((movement) => productOf(movement) === product));
    const [sport, casino] = [of('Sport'), of('Casino')];
    const { profile } = player;
    const balance = cents(profile.balance) + cents(profile.casino_balance);
    // Runs from the start of the year up to now, not to the year's end, because it is taken from
    // today's balance. With 500.00 now and 120.00 gained since then, the year before closed with
    // 380.00.
    const since = own.filter(({ at }) => at >= begin).reduce((sum, { amount }) => sum + cents(amount), 0);
    // Returned stakes count among the winnings here, so that winnings less losses give the net
    // result: 3,000 won and 500 returned, less 2,000 staked, make 1,500.
    return {
      details: {
        Brand: 'Sandbox',
        OperatorName: 'Sandbox Sports and Games Ltd',
        OperatorCnpj: '12.345.678/0001-95',
        PlayerFullName: `${profile.first_name} ${profile.last_name}`,
        PlayerCpf: String(profile.personal_id ?? ''),
        DocumentIssueDate: new Date().toISOString().slice(0, 19),
        TaxYear: year,
        CurrentBalance: money(balance),
        PreviousYearBalance: money(balance - since),
        SportTotalWining: money(sport.won + sport.returned),
        SportTotalLosses: money(sport.staked),
        SportNetResult: money(sport.profit),
        CasinoTotalWining: money(casino.won + casino.returned),
        CasinoTotalLosses: money(casino.staked),
        CasinoNetResult: money(casino.profit),
        TotalNetResult: money(sport.profit + casino.profit),
      },
    };
  });
}
