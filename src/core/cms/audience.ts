import { aNumber, asList, asMap, asNumber, type JsonMap } from '../json';
import { getValue } from '../map_parsing';
import { now, onOwnClock } from '../time/now';

/** What the partner may choose players by. A guest has an empty id. */
export interface Viewer {
  id: string;
  birthDate: string;
  isVerified: boolean;
  /** -1 where the back-end names no count. */
  depositCount: number;
  partnerClientCategoryId: number | null;
  /** A player whose record is still to come: nobody knows yet what else is true of them. */
  isUnknown?: boolean;
  /** A guest who keeps away from gambling, as far as this device knows. */
  isOnBreak?: boolean;
}

export const guest: Viewer = {
  id: '',
  birthDate: '',
  isVerified: false,
  depositCount: -1,
  partnerClientCategoryId: null,
};

export type CMSShowToType = 'both' | 'loggedIn' | 'guest';

/** For whom something is meant. Every kind of content bears the same fields. */
export interface Audience {
  showTo: CMSShowToType;
  depositType: 'notSelected' | 'usersWithDeposit' | 'usersWithNotDeposit';
  profileStatus: 'notSelected' | 'verifiedUsers' | 'notVerifiedUsers';
  ageRestriction: CMSAgeRestrictionModel | null;
  /** Empty: every category of players. */
  customProfileTypes: readonly number[];
}

export interface CMSAgeRestrictionModel {
  min: number;
  max: number;
  type: 'included' | 'excluded';
}

const SHOW_TO: readonly CMSShowToType[] = ['both', 'loggedIn', 'guest'];
const DEPOSITS = ['notSelected', 'usersWithDeposit', 'usersWithNotDeposit'] as const;
const STATUSES = ['notSelected', 'verifiedUsers', 'notVerifiedUsers'] as const;

const member = <T>(members: readonly [T, ...T[]] | readonly T[], code: unknown): T =>
  members[asNumber(code, -1)] ?? (members[0] as T);

function readAge(value: unknown): CMSAgeRestrictionModel | null {
  const { min: from, max: to, type } = asMap(value);
  const [min, max] = [aNumber(from), aNumber(to)];
  const kind = [undefined, 'included', 'excluded'][Math.trunc(asNumber(type))];
  if (min === undefined || max === undefined || !kind || (!min && !max)) return null;
  return {
    min: Math.trunc(min),
    max: Math.trunc(max) || Number.POSITIVE_INFINITY,
    type: kind as CMSAgeRestrictionModel['type'],
  };
}

export const readShowTo = (map: JsonMap): CMSShowToType =>
  member(SHOW_TO, getValue(map, 'show_to', 'showTo'));

export const readAudience = (map: JsonMap): Audience => ({
  showTo: readShowTo(map),
  depositType: member(DEPOSITS, getValue(map, 'deposit_type', 'depositType')),
  profileStatus: member(STATUSES, getValue(map, 'profile_status', 'profileStatus')),
  ageRestriction: readAge(getValue(map, 'age_restriction', 'ageRestriction')),
  customProfileTypes: asList(getValue(map, 'custom_profile_types', 'customProfileTypes')).flatMap(
    (type) => aNumber(type) ?? [],
  ),
});

/** Whole years, by the local calendar; null for a text that is no date. */
function ageOf(birthDate: string): number | null {
  const [, year, month, day] = /^([12]\d{3})-(\d\d)-(\d\d)/.exec(birthDate)?.map(Number) ?? [];
  if (year === undefined || month === undefined || day === undefined) return null;
  const date = onOwnClock(now());
  const [thisMonth, today] = [date.getMonth() + 1, date.getDate()];
  const isBefore = thisMonth < month || (thisMonth === month && today < day);
  return date.getFullYear() - year - Number(isBefore);
}

function matchesAge(restriction: CMSAgeRestrictionModel | null, viewer: Viewer): boolean {
  const age = viewer.id ? ageOf(viewer.birthDate) : null;
  if (!restriction || age === null) return true;
  const isInside = restriction.min <= age && age <= restriction.max;
  return isInside === (restriction.type === 'included');
}

/** Content that is for guests alone invites them to play: a guest who is on a break doesn't get it. */
export const isShownTo = (showTo: CMSShowToType, { id, isOnBreak = false }: Viewer): boolean =>
  showTo === 'both' || (showTo === 'loggedIn' ? id !== '' : id === '' && !isOnBreak);

export function isVisibleForUser(content: Audience, viewer: Viewer): boolean {
  const { depositType, profileStatus, ageRestriction, customProfileTypes } = content;
  const isForSome =
    depositType !== 'notSelected' ||
    profileStatus !== 'notSelected' ||
    ageRestriction !== null ||
    customProfileTypes.length > 0;
  return (
    isShownTo(content.showTo, viewer) &&
    !(isForSome && viewer.isUnknown) &&
    (depositType === 'notSelected' || (depositType === 'usersWithDeposit') === viewer.depositCount > 0) &&
    (profileStatus === 'notSelected' || (profileStatus === 'verifiedUsers') === viewer.isVerified) &&
    matchesAge(ageRestriction, viewer) &&
    (customProfileTypes.length === 0 || customProfileTypes.includes(viewer.partnerClientCategoryId ?? -1))
  );
}
