/*
 * Decides whether a bet of a given type can hold the selections, and wraps them in a value that
 * carries either the list or a failure with a translated message. One problem is reported at a
 * time: those of the selections themselves come before a wrong counter offer.
 */
import { BetTypeEnum } from '@/bets/bet_types';
import { tr } from '@/core/language/tr';
import { ValueFailure, ValueObject } from '@/values/value_object';
import { displayedEventsCount, isUncombinable, markConflicts, type Selections } from './selection_list';

const LONGEST_SYSTEM = 16;

/**
 * The arguments of `tr`, which is called once a problem has been found.
 */
type Problem = [key: string, namedArgs?: Record<string, string>];

const TOO_SHORT: Problem = ['COUPON.OUTCOMES_LIST_TO_SHORT_WARNING'];
const TOO_LONG: Problem = ['COUPON.OUTCOMES_LIST_TO_LONG_WARNING', { maxLength: String(LONGEST_SYSTEM) }];
const BROKEN: Problem = ['COUPON.SELECTIONS_HAS_BROKEN_EVENTS'];
const NOT_COMBINABLE: Problem = ['COUPON.OUTCOMES_CANNOT_BE_COMBINED'];
const WRONG_OFFER: Problem = ['COUPON.SELECTIONS_HAS_INVALID_COUNTER_OFFER'];

/**
 * Fake selections can't break a bet.
 */
const hasBroken = (selections: Selections): boolean =>
  selections.some(({ broken, eventTypeEnum }) => broken && eventTypeEnum !== 'fake');

function findCombinationProblem(selections: Selections): Problem | undefined {
  if (selections.some(isUncombinable)) return NOT_COMBINABLE;
  return hasBroken(selections) ? BROKEN : undefined;
}

function findProblem(betType: BetTypeEnum, selections: Selections): Problem | undefined {
  const count = displayedEventsCount(selections);
  switch (betType) {
    case BetTypeEnum.single:
      return hasBroken(selections) ? BROKEN : undefined;
    case BetTypeEnum.multiple:
    case BetTypeEnum.chain:
      return count < 2 ? TOO_SHORT : findCombinationProblem(selections);
    case BetTypeEnum.system:
      if (count < 3) return TOO_SHORT;
      // The upper limit counts the whole list, whereas the lower one goes by
      // `displayedEventsCount`: 16 entries pass, 17 are too many.
      return selections.length > LONGEST_SYSTEM ? TOO_LONG : findCombinationProblem(selections);
    default:
      return findCombinationProblem(selections);
  }
}

/** The selections of a bet, and whether a bet of its type can hold them. */
export class EventSelectionsValue extends ValueObject<Selections> {
  static validateByBetType(betType: BetTypeEnum, selections: Selections): EventSelectionsValue {
    const marked = betType === BetTypeEnum.single ? selections : markConflicts(selections);
    // An offer field in which nothing has been typed has a null value and is no fault.
    const hasWrongOffer = marked.some(({ counterOfferInput: { value } }) => value && !value.isValid);
    const problem = findProblem(betType, marked) ?? (hasWrongOffer ? WRONG_OFFER : undefined);
    // The failure keeps the selections too, beside the message.
    return new EventSelectionsValue(problem ? new ValueFailure(marked, tr(...problem)) : marked);
  }
}
