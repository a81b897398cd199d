import { useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { CustomRoundedDatePicker } from '@/navigation/choosers/custom_rounded_date_picker';
import { Page } from '@/navigation/page/page';
import { useClose } from '@/navigation/route_context';
import styles from './balance_history.module.css';
import {
  type BalanceHistoryFilterModel,
  blankFilter,
  categoryTypes,
  isSameFilter,
} from './balance_history_filter';
import { BalanceHistoryProvider } from './balance_history_provider';

/** Which movements the history shows. Closes with the filter, or with nothing when the player went back. */
export function BalanceHistoryFilter({ filter: applied }: { filter: BalanceHistoryFilterModel }) {
  const tr = useTr();
  const close = useClose();
  const { types } = useProvider(BalanceHistoryProvider, (own) => own);
  const known = useNotifier(types, ({ data }) => data);
  const [filter, setFilter] = useState(applied);
  const change = (changes: Partial<BalanceHistoryFilterModel>) => setFilter({ ...filter, ...changes });
  const typeChoices = [
    { value: null, title: tr('WALLET.BALANCE_HISTORY.FILTERS.ALL') },
    ...(known ?? []).map(({ documentTypeId, documentTypeName }) => ({
      value: documentTypeId,
      title: documentTypeName,
    })),
  ];
  return (
    <Page
      appBar={
        <MainAppBar
          title={tr('WALLET.BALANCE_HISTORY.BALANCE_HISTORY_FILTER.TITLE')}
          actions={
            !isSameFilter(filter, blankFilter()) && (
              <NorvoButton
                style="text"
                text={tr('WALLET.BALANCE_HISTORY.BALANCE_HISTORY_FILTER.RESET_BUTTON')}
                onTap={() => setFilter(blankFilter())}
              />
            )
          }
        />
      }
      foot={
        <NorvoButton
          isWide
          text={tr('WALLET.BALANCE_HISTORY.BALANCE_HISTORY_FILTER.SHOW_BUTTON')}
          isEnabled={!isSameFilter(filter, applied)}
          onTap={() => close(filter)}
        />
      }
    >
      <div className={styles.filter}>
        <Choices
          title={tr('WALLET.BALANCE_HISTORY.FILTERS.TRANSACTION_TYPE')}
          choices={typeChoices}
          chosen={filter.typeId}
          onChosen={(typeId) => change({ typeId })}
        />
        <Choices
          title={tr('WALLET.BALANCE_HISTORY.FILTERS.CATEGORY_TYPE')}
          choices={categoryTypes().map(({ value, title }) => ({ value, title: tr(title) }))}
          chosen={filter.category}
          onChosen={(category) => change({ category })}
        />
        <Text as="h2" style="headingS16_24">
          {tr('WALLET.BALANCE_HISTORY.FILTERS.PERIOD')}
        </Text>
        <CustomRoundedDatePicker
          label={tr('WALLET.BALANCE_HISTORY.FILTERS.DATES')}
          value={filter.dateRange ?? undefined}
          onChanged={(dateRange) => change({ dateRange })}
        />
      </div>
    </Page>
  );
}

interface ChoicesProps<T> {
  title: string;
  choices: readonly { value: T; title: string }[];
  chosen: T;
  onChosen: (value: T) => void;
}

function Choices<T>({ title, choices, chosen, onChosen }: ChoicesProps<T>) {
  return (
    <>
      <Text as="h2" style="headingS16_24">
        {title}
      </Text>
      <div>
        {choices.map(({ value, title: name }) => (
          <BlinkWell
            key={name}
            className={styles.choice}
            aria-pressed={value === chosen}
            onTap={() => onChosen(value)}
          >
            <Text style="bodyR14">{name}</Text>
            {value === chosen && <Icon name="check" size={20} />}
          </BlinkWell>
        ))}
      </div>
    </>
  );
}
