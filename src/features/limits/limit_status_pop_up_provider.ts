/*
 * Turns messages that the back-end sends by itself into promises, one for each kind of limit. The
 * constructor subscribes once per kind, and each subscription picks out its messages by `rid`. A
 * promise settles with the first value that its reader accepts.
 */
import { asMap, asNumber, type JsonMap } from '@/core/json';
import { locator } from '@/core/locator';
import { ChangeNotifier } from '@/core/notifier';
import type { Orbel } from '@/core/orbel/orbel_hub';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import type { UserDepositLimitsModel } from '@/forms/engine/definitions/limits';
import { readLimits } from './money/read_limits';

/** In whole minutes. */
export interface SessionLimitsModel {
  daily: number;
  weekly: number;
  monthly: number;
}

const readSessionLimits = ({
  DailyDuration,
  WeeklyDuration,
  MonthlyDuration,
}: JsonMap): SessionLimitsModel => {
  // Rounds to the nearest minute, so 29 seconds become 0 and 30 become 1.
  const [daily = 0, weekly = 0, monthly = 0] = [DailyDuration, WeeklyDuration, MonthlyDuration].map(
    (seconds) => Math.round(asNumber(seconds) / 60),
  );
  return { daily, weekly, monthly };
};

/**
 * The limits in force, which the back-end sends unasked. The first answer on each limit holds. No page shows them
 * yet.
 */
export class LimitStatusPopUpProvider extends ChangeNotifier {
  readonly sessionLimitResult: Promise<SessionLimitsModel>;
  readonly balanceLimitResult: Promise<number>;
  readonly depositLimitResult: Promise<UserDepositLimitsModel>;

  constructor(private readonly orbel: Orbel) {
    super();
    this.sessionLimitResult = this.first('GET_SESSION_DURATION_LIMIT_FOR_POP_UP', ({ details }) =>
      readSessionLimits(asMap(details)),
    );
    this.balanceLimitResult = this.first('GET_CLIENT_BALANCE_LIMIT_FOR_POP_UP', ({ details }) =>
      asNumber(asMap(details).Limit),
    );
    // Undefined tells `first` to pass over an answer without `details` and wait for the next.
    this.depositLimitResult = this.first('GET_DEPOSIT_LIMIT_FOR_POP_UP', ({ details }) =>
      details === undefined ? undefined : readLimits(asMap(details)),
    );
  }

  /**
   * Never rejects: until a fitting message comes, the promise stays pending, so whoever awaits it
   * may wait for good. The subscription goes on after the first value, but resolving a settled
   * promise again changes nothing.
   */
  private first<T>(wanted: string, read: (data: JsonMap) => T | undefined): Promise<T> {
    return new Promise((resolve) => {
      const answers = this.orbel.channelStream.subscribe(({ rid, data }) => {
        const value = rid === wanted ? read(data) : undefined;
        if (value !== undefined) resolve(value);
      });
      this.own(answers);
    });
  }
}

// Created eagerly because the messages come unasked and listening starts only in the constructor.
locator.register(LimitStatusPopUpProvider, () => new LimitStatusPopUpProvider(OrbelSocket), 'player', {
  eager: true,
});
