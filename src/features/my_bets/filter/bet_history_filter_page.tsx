import { useState } from 'react';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { NorvoRadioWidget } from '@/components/fields/norvo_radio_widget';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { sportsOptionsList } from '@/line/tables/sports';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { CustomDropDown } from '@/navigation/choosers/custom_drop_down';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import {
  type BetHistoryFilterModel,
  BetResultTypeEnum,
  historyBetTypes,
  isSameFilter,
  resultTypes,
} from '../domain/bet_history_filter';
import styles from './bet_history_filter_page.module.css';
import { PeriodFields } from './period_fields';

/** Bets that are received as gifts know only a period. */
const GIFTS: BetResultTypeEnum = 'gifts';

const digitsOnly = (text: string) => text.replace(/\D/g, '');

export interface BetHistoryFilterProps {
  /** In force, and where "Reset" leads. */
  filter: BetHistoryFilterModel;
  initial: BetHistoryFilterModel;
}

/** Which bets the history shows. Closes with the filter, or with nothing when the player went back. */
export function BetHistoryFilter({ filter: applied, initial }: BetHistoryFilterProps) {
  const tr = useTr();
  const close = useClose();
  const [filter, setFilter] = useState(applied);
  const change = (changes: Partial<BetHistoryFilterModel>) => setFilter({ ...filter, ...changes });
  const isGifts = filter.resultType === GIFTS;

  const types = historyBetTypes().map(({ id, name }) => ({ value: id, title: tr(name) }));
  const sports = [
    { value: null, title: tr('COUPON.MY_BETS_FILTER.SPORTS.ALL') },
    ...sportsOptionsList.flatMap(({ id, name }) =>
      id && id > 0 && name ? [{ value: id, title: tr(name) }] : [],
    ),
  ];
  return (
    <Page
      appBar={
        <MainAppBar
          title={tr('COUPON.MY_BETS_FILTER.TITLE')}
          actions={
            !isSameFilter(filter, initial) && (
              <NorvoButton
                style="text"
                text={tr('COUPON.MY_BETS_FILTER.RESET_BUTTON')}
                onTap={() => setFilter(initial)}
              />
            )
          }
        />
      }
      foot={
        <NorvoButton
          isWide
          style="secondary"
          text={tr('COUPON.MY_BETS_FILTER.SHOW_BUTTON')}
          isEnabled={!isSameFilter(filter, applied)}
          onTap={() => close(filter)}
        />
      }
    >
      <div className={styles.fields}>
        {!isGifts && (
          <NorvoTextField
            value={filter.betId}
            onChanged={(betId) => change({ betId })}
            label={tr('COUPON.MY_BETS_FILTER.BET_ID.TITLE')}
            hint={tr('COUPON.MY_BETS_FILTER.BET_ID.HINT')}
            format={digitsOnly}
            inputMode="numeric"
          />
        )}
        <PeriodFields filter={filter} onChanged={change} />
        {!isGifts && (
          <>
            <CustomDropDown
              label={tr('COUPON.MY_BETS_FILTER.BET_TYPE')}
              items={types}
              value={filter.betTypeId}
              onChanged={(betTypeId) => change({ betTypeId })}
            />
            <CustomDropDown
              label={tr('COUPON.MY_BETS_FILTER.SPORTS_TITLE')}
              items={sports}
              value={filter.sportId}
              onChanged={(sportId) => change({ sportId })}
            />
          </>
        )}
        <section>
          <Text as="h2" style="headingS16" className={styles.title}>
            {tr('COUPON.MY_BETS_FILTER.BET_RESULT')}
          </Text>
          <NorvoRadioWidget
            items={resultTypes().map((value) => ({ value, label: BetResultTypeEnum[value].label }))}
            groupValue={filter.resultType}
            onChanged={(resultType) => change({ resultType })}
          />
        </section>
      </div>
    </Page>
  );
}
