// @vitest-environment jsdom
import { beforeEach, expect, it, vi } from 'vitest';
import { ScriptedOrbel } from '@/core/orbel/testing';
import { MainNavigator } from '@/navigation/main_navigator';
import { AvailabilityPeriodsProvider } from './availability_periods_provider';
import { faultOf, fromApiMap, isRunning, toApiMap } from './availability_schedule';
import { hasClockChanged } from './kept_clock';
import { tellClockChange } from './tell_clock_change';

beforeEach(() => {
  // The minutes from local time to UTC: at -120 the clock is two hours ahead, so 10:00 here is
  // 08:00 in UTC. Tests that need another zone mock it again.
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-120);
});

// In the first row both ends fall back a day: 00:30 on Monday is 22:30 on Sunday, day 7. In the
// second only the start does, as 03:00 is 01:00 of the same Monday.
it.each([
  // Hours of a Monday by the player's clock, and the same in UTC, as the back-end has them.
  ['00:30', '01:30', 7, '22:30', 7, '23:30'],
  ['01:00', '03:00', 7, '23:00', 1, '01:00'],
  ['10:00', '12:00', 1, '08:00', 1, '10:00'],
] as const)('sends %s to %s in UTC, and reads it back', (from, to, firstDay, start, lastDay, end) => {
  const schedule = { day: 1, from, to } as const;
  const sent = toApiMap(schedule);
  // Compares by position, so the order in which toApiMap writes its keys counts here, and again at
  // the slice(1) further down.
  expect(Object.values(sent)).toEqual([1, firstDay, lastDay, start, end]);
  // The back-end answers in another form than it is sent, with other names and with seconds, and
  // fromApiMap has to read it.
  const back = { WeekDayFrom: firstDay, WeekDayTo: lastDay, TimeFrom: `${start}:00`, TimeTo: `${end}:00` };
  expect(fromApiMap(back)).toMatchObject(schedule);
});

// Hours off may move or grow but not shrink. 10:30 to 12:30 and 08:00 to 10:00 last two hours like
// the old ones, so they pass though they do not cover them; 10:30 to 12:00 is half an hour short.
it.each([
  ['09:00', '12:00', null],
  ['10:30', '12:30', null],
  ['08:00', '10:00', null],
  ['10:30', '12:00', 'AVAILABILITY_PERIOD.CANNOT_DECREASE_PROTECTION'],
  ['12:00', '12:00', 'AVAILABILITY_PERIOD.END_TIME_MUST_BE_AFTER_START'],
])('judges %s to %s, where 10 to 12 holds', (from, to, fault) => {
  expect(faultOf(from, to, { day: 1, from: '10:00', to: '12:00' })).toBe(fault);
});

// From 22 to 1 is three hours. 21:00 to 01:00 makes four, 21:00 to 23:59 is a minute short, and
// 21:00 to 21:00 is not taken for a whole day.
it.each([
  ['21:00', '01:00', true],
  ['21:00', '23:59', false],
  ['21:00', '21:00', false],
])('can make a night off from 22 to 1 one from %s to %s: %s', (from, to, isAllowed) => {
  expect(faultOf(from, to, { day: 1, from: '22:00', to: '01:00' }) === null).toBe(isAllowed);
});

it('knows in America, too, that hours of this evening are yet to come', () => {
  // Eight hours behind UTC, where the date is already Monday. The day must be judged by the local
  // clock.
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(480);
  // In America it is still Sunday, six o'clock in the evening.
  vi.useFakeTimers({ now: Date.parse('2026-07-06T02:00:00Z'), toFake: ['Date'] });
  const isOff = (from: string, to: string) => isRunning({ day: 7, from, to });
  expect([isOff('23:00', '23:30'), isOff('17:30', '18:30')]).toEqual([false, true]);
  vi.useRealTimers();
});

it('means the hours of the next days, also where the clocks change before, and says when they have moved', async () => {
  // Here the clock in Berlin jumps from 02:00 to 03:00. It is the Sunday that the rows of the loop
  // below are about.
  const summer = Date.parse('2027-03-28T01:00:00Z');
  // Answers for the date that it is called on, as a real zone does. That needs a function with its
  // own "this", not an arrow.
  const berlin = vi.spyOn(Date.prototype, 'getTimezoneOffset').mockImplementation(function (this: Date) {
    return Number(this) < summer ? -60 : -120;
  });
  vi.useFakeTimers({ now: Date.parse('2027-03-26T10:00:00Z'), toFake: ['Date'] });
  const sunday = { day: 7, from: '18:00', to: '23:30' } as const;
  const sent = toApiMap(sunday);
  const ofWinter = { WeekDayFrom: 5, WeekDayTo: 5, TimeFrom: '17:00:00', TimeTo: '22:30:00' };
  // Friday lies before the change and Sunday after it, yet both must read 18:00 to 23:30.
  // fromApiMap also takes what toApiMap has made.
  expect([fromApiMap(ofWinter), fromApiMap(sent)]).toMatchObject([{ from: '18:00', to: '23:30' }, sunday]);
  expect(hasClockChanged()).toBe(false);
  // An hour off stays an hour, also when the clocks change meanwhile.
  for (const [from, to, ...utc] of [
    ['00:30', '01:30', 6, 7, '23:30', '00:30'],
    ['01:30', '02:30', 6, 7, '23:30', '00:30'],
    ['02:30', '03:30', 7, 7, '00:30', '01:30'],
  ] as const)
    expect(Object.values(toApiMap({ day: 7, from, to })).slice(1), from).toEqual(utc);

  // 18:30 on Sunday by the new clock, so the hours from 18:00 run.
  vi.setSystemTime('2027-03-28T16:30:00Z');
  expect([isRunning(sunday), hasClockChanged()]).toEqual([true, true]);
  const alert = vi.spyOn(MainNavigator, 'showAlert').mockResolvedValue();
  const schedules = { details: { Schedules: [ofWinter] } };
  await tellClockChange(new ScriptedOrbel({ get_client_self_exclusion_schedules: schedules }));
  expect(alert).toHaveBeenCalledOnce();
  // 17:00 in UTC was 18:00 in winter and is 19:00 now. Once the player has been told, the change
  // no longer counts as new.
  expect([fromApiMap(ofWinter), hasClockChanged()]).toMatchObject([{ from: '19:00', to: '00:30' }, false]);
  // Who has moved to another country hears of its summer time, too.
  const zone = vi.spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions');
  zone.mockReturnValue({ timeZone: 'Europe/Lisbon' } as Intl.ResolvedDateTimeFormatOptions);
  berlin.mockReturnValue(-60);
  // Has to be asked before the offset goes on to 0: the move to another zone alone gives false,
  // and only the next change within that zone gives true.
  const inSummer = hasClockChanged();
  berlin.mockReturnValue(0);
  expect([inSummer, hasClockChanged()]).toEqual([false, true]);
  zone.mockRestore();
  vi.useRealTimers();
  berlin.mockRestore();
});

it('leaves hours alone that go over days, when another day is changed', async () => {
  vi.useFakeTimers({ now: Date.parse('2026-07-04T10:00:00Z'), toFake: ['Date'] });
  // One lasts from Friday to Sunday, the other 24 hours. By the local clock the second goes from
  // midnight to midnight, so its two times alone would look like no time at all.
  const Schedules = [
    { WeekDayFrom: 5, WeekDayTo: 7, TimeFrom: '18:00:00', TimeTo: '20:00:00' },
    { WeekDayFrom: 7, WeekDayTo: 1, TimeFrom: '22:00:00', TimeTo: '22:00:00' },
  ];
  const orbel = new ScriptedOrbel({
    get_client_self_exclusion_schedules: () => ({ details: { Schedules } }),
    set_client_self_exclusion: {},
  });
  const week = new AvailabilityPeriodsProvider(orbel);
  await week.saved.load();
  week.setSchedule({ day: 3, from: '10:00', to: '12:00' });
  expect(week.givenUp).toBeUndefined();
  await week.saveSchedules('secret');
  const [sent] = orbel.asked('set_client_self_exclusion');
  expect(sent?.params.schedules).toMatchObject([
    { week_day_from: 5, week_day_to: 7, time_from: '18:00', time_to: '20:00' },
    { week_day_from: 7, week_day_to: 1, time_from: '22:00', time_to: '22:00' },
    { week_day_from: 3, week_day_to: 3, time_from: '08:00', time_to: '10:00' },
  ]);
  const friday = week.getScheduleForDay(5);
  // The hours from Friday to Sunday last 50, so five on one evening are a decrease, though 18:00
  // to 23:00 looks long enough.
  expect(faultOf('18:00', '23:00', friday)).toBe('AVAILABILITY_PERIOD.CANNOT_DECREASE_PROTECTION');
  // It is Saturday, and the hours that began on Friday still run.
  week.deleteSchedule(5);
  // toBe asks for the very object that was read before the deletion, not for one like it.
  expect(week.givenUp).toBe(friday);
  vi.useRealTimers();
});

it('saves the whole week, with what the page has no room for', async () => {
  const [first, second, other] = [1, 1, 3].map((day, i) => ({
    WeekDayFrom: day,
    WeekDayTo: day,
    TimeFrom: `0${i + 6}:00:00`,
    TimeTo: `0${i + 7}:00:00`,
  }));
  const Schedules = [first, second, other];
  const orbel = new ScriptedOrbel({
    // A function, so each load gets the list as it stands then, and the hours pushed below reach
    // the second save.
    get_client_self_exclusion_schedules: () => ({ details: { Schedules } }),
  });
  const week = new AvailabilityPeriodsProvider(orbel);
  await week.saved.load();
  // Monday has two entries, 06:00 and 07:00 in UTC. The page shows the later, which is 09:00 here.
  expect(week.getScheduleForDay(1)?.from).toBe('09:00');
  week.setSchedule({ day: 1, from: '20:00', to: '22:00' });
  week.deleteSchedule(3);
  const isSent = (times: number) =>
    vi.waitFor(() => expect(orbel.asked('set_client_self_exclusion')).toHaveLength(times));
  // Not awaited yet: the script has no answer to this command, so the save hangs until one is
  // given below.
  const saving = week.saveSchedules('secret');
  await isSent(1);
  orbel.answer('set_client_self_exclusion', {}, 1002);
  // A refusal keeps the changes, so that the player can try again.
  expect([(await saving).is, week.canSave]).toEqual(['refused', true]);

  // Hours are added on another device.
  Schedules.push({ WeekDayFrom: 5, WeekDayTo: 5, TimeFrom: '10:00:00', TimeTo: '11:00:00' });
  const again = week.saveSchedules('secret');
  await isSent(2);
  const [, sent] = orbel.asked('set_client_self_exclusion');
  // What is on its way no longer counts as unsent, but a change made meanwhile does.
  expect(week.hasUnsent).toBe(false);
  week.setSchedule({ day: 6, from: '08:00', to: '09:00' });
  expect(week.hasUnsent).toBe(true);
  expect(sent?.params).toMatchObject({ exc_type: 8, days: '7', password: 'secret', reason: 1 });
  // 06:00 is Monday's entry that the page does not show, 10:00 comes from the other device, and
  // 18:00 is the new 20:00.
  expect(sent?.params.schedules).toMatchObject(
    ['06:00', '10:00', '18:00'].map((time_from) => ({ time_from })),
  );
  orbel.answer('set_client_self_exclusion');
  await again;
  // The answer settles only what was sent: Saturday's hours, added during the save, still wait.
  expect([week.hasUnsent, week.getScheduleForDay(3)]).toEqual([true, undefined]);
  week.resetScheduleForDay(6);
  expect(week.canSave).toBe(false);
});

it('keeps hours that were just saved when others follow, before the back-end gives them', async () => {
  const orbel = new ScriptedOrbel({
    get_client_self_exclusion_schedules: { details: { Schedules: [] } },
    set_client_self_exclusion: {},
  });
  // Each round has a new provider, and the back-end goes on giving an empty list. Monday's hours
  // can only come from what the first save left behind outside its provider.
  for (const day of [1, 2] as const) {
    const week = new AvailabilityPeriodsProvider(orbel);
    await week.saved.load();
    week.setSchedule({ day, from: '10:00', to: '12:00' });
    await week.saveSchedules('secret');
  }
  const [, sent] = orbel.asked('set_client_self_exclusion');
  expect(sent?.params.schedules).toMatchObject([{ week_day_from: 1 }, { week_day_from: 2 }]);
});

it('shows what another device makes of hours that were just saved here', async () => {
  const Schedules: object[] = [];
  const orbel = new ScriptedOrbel({
    get_client_self_exclusion_schedules: () => ({ details: { Schedules } }),
    set_client_self_exclusion: {},
  });
  const week = new AvailabilityPeriodsProvider(orbel);
  week.setSchedule({ day: 1, from: '10:00', to: '12:00' });
  await week.saveSchedules('secret');
  // The first answer repeats what was saved, 10:00 to 12:00 here; the second ends at 14:00, as if
  // changed elsewhere. From then on the back-end's word must win over the hours kept from the
  // save.
  for (const TimeTo of ['10:00:00', '12:00:00']) {
    Schedules[0] = { WeekDayFrom: 1, WeekDayTo: 1, TimeFrom: '08:00:00', TimeTo };
    await week.saved.load();
  }
  expect(week.saved.data).toMatchObject([{ day: 1, to: '14:00' }]);
});
