/*
 * Fields that the filter pages of the bet histories share. They hold no state: each shows its part
 * of the filter it is given and reports a change for the page to merge. The prefix in texts lets
 * one field speak with the words of either page.
 */
import { digitsFormat } from '@/components/fields/formats';
import { type NorvoRadioItem, NorvoRadioWidget } from '@/components/fields/norvo_radio_widget';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import type { BetHistoryFilterModel, BetResultTypeEnum } from '../domain/bet_history_filter';
import styles from './filter_fields.module.css';

interface FieldProps {
  filter: BetHistoryFilterModel;
  /**
   * Gets only the changed parts, never a whole filter.
   */
  onChanged: (changes: Partial<BetHistoryFilterModel>) => void;
  /** What the keys of the texts begin with. */
  texts: string;
}

/**
 * The number stays text, of at most 50 characters, and an empty one means that no bet is looked
 * for by its number.
 */
export function BetIdField({ filter, onChanged, texts }: FieldProps) {
  const tr = useTr();
  return (
    <NorvoTextField
      value={filter.betId}
      onChanged={(betId) => onChanged({ betId })}
      label={tr(`${texts}.BET_ID.TITLE`)}
      hint={tr(`${texts}.BET_ID.HINT`)}
      format={digitsFormat}
      maxLength={50}
      inputMode="numeric"
    />
  );
}

interface ResultFieldProps extends FieldProps {
  items: readonly NorvoRadioItem<BetResultTypeEnum>[];
}

export function ResultField({ filter, onChanged, texts, items }: ResultFieldProps) {
  // Serves both as the visible heading and as the label of the radio group.
  const title = useTr()(`${texts}.BET_RESULT`);
  return (
    <section>
      <Text as="h2" style="headingS16" className={styles.title}>
        {title}
      </Text>
      <NorvoRadioWidget
        label={title}
        items={items}
        groupValue={filter.resultType}
        onChanged={(resultType) => onChanged({ resultType })}
      />
    </section>
  );
}
