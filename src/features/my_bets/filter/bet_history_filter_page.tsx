/*
 * Lets the player choose which bets the history shows, by number, period, type, sport and result.
 * The fields write to a filter kept here, and FilterFrame gets a draft derived from it. The two
 * differ only for received gifts, where what the hidden fields hold is left out.
 */
import { useState } from 'react';
import { useTr } from '@/components/use_tr';
import { sportsOptionsList } from '@/line/tables/sports';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import { PeriodFields } from '@/navigation/history/period_fields';
import {
  type BetHistoryFilterModel,
  BetResultTypeEnum,
  historyBetTypes,
  resultTypes,
} from '../domain/bet_history_filter';
import { BetIdField, ResultField } from './filter_fields';
import { type BetHistoryFilterProps, FilterFrame } from './filter_frame';

/** Bets that were received as gifts can be filtered by their period alone. */
const GIFTS: BetResultTypeEnum = 'gifts';
/**
 * Spread over the filter after its own values, so that these win.
 */
const BY_PERIOD_ALONE = { betId: '', betTypeId: null, sportId: null };
const TEXTS = 'COUPON.MY_BETS_FILTER';

export function BetHistoryFilter(props: BetHistoryFilterProps) {
  const tr = useTr();
  const [filter, setFilter] = useState(props.filter);
  // Merges the change of one field into the others.
  const onChanged = (changes: Partial<BetHistoryFilterModel>) => setFilter({ ...filter, ...changes });
  const field = { filter, onChanged, texts: TEXTS };
  const isGifts = filter.resultType === GIFTS;
  // The filter itself keeps what was typed. A player who enters 77, picks gifts and then goes back
  // to another result finds 77 again, though the draft for gifts had an empty number.
  const draft = isGifts ? { ...filter, ...BY_PERIOD_ALONE } : filter;
  const types = historyBetTypes().map(({ id, name }) => ({ value: id, title: tr(name) }));
  // Null stands for all sports and comes first. Entries of the table without a name or a positive
  // id can't be chosen, so they are left out.
  const sports = [
    { value: null, title: tr(`${TEXTS}.SPORTS.ALL`) },
    ...sportsOptionsList.flatMap(({ id, name }) =>
      id && id > 0 && name ? [{ value: id, title: tr(name) }] : [],
    ),
  ];
  return (
    <FilterFrame {...props} draft={draft} onReset={() => setFilter(props.initial)} texts={TEXTS}>
      {!isGifts && <BetIdField {...field} />}
      <PeriodFields filter={filter} onChanged={onChanged} />
      {!isGifts && (
        <>
          <CustomDropDown
            label={tr(`${TEXTS}.BET_TYPE`)}
            items={types}
            value={filter.betTypeId}
            onChanged={(betTypeId) => onChanged({ betTypeId })}
          />
          <CustomDropDown
            label={tr(`${TEXTS}.SPORTS_TITLE`)}
            items={sports}
            value={filter.sportId}
            onChanged={(sportId) => onChanged({ sportId })}
          />
        </>
      )}
      <ResultField
        {...field}
        items={resultTypes().map((value) => ({ value, label: BetResultTypeEnum[value].label }))}
      />
    </FilterFrame>
  );
}
