import { QuickActionsProvider } from '@/account/quick_actions_provider';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { moneyInput } from '@/components/fields/formats';
import { NorvoTextField } from '@/components/fields/norvo_text_field';
import { Text } from '@/components/text/text';
import type { TextStyle } from '@/components/text/text_styles';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import styles from './amount_up_to.module.css';

interface AmountUpToProps {
  readonly label: string;
  readonly value: string;
  readonly onChanged: (text: string) => void;
  readonly isTooMuch: boolean;
  /** What stands behind the number: a currency or a token. */
  readonly unit: string;
  readonly unitStyle: TextStyle;
  /** The text of the button that fills in `most`. */
  readonly mostText: string;
  readonly most: string;
}

/** A field for a sum of the player's own money, with a button that fills in all of it. */
export function AmountUpTo(props: AmountUpToProps) {
  const tr = useTr();
  const isIncognito = useProvider(QuickActionsProvider, (actions) => actions.isIncognito);
  const { onChanged, most } = props;
  return (
    <div className={styles.amount}>
      <NorvoTextField
        isBig
        label={props.label}
        value={props.value}
        onChanged={onChanged}
        {...moneyInput}
        errorText={props.isTooMuch ? tr('WALLET.TRANSFER.INSUFFICIENT_FUNDS') : ''}
        end={
          <Text style={props.unitStyle} color="textSoft" className={styles.unit}>
            {props.unit}
          </Text>
        }
      />
      {/* The button would write the hidden balance into the field. */}
      {!isIncognito && (
        <NorvoButton
          style="quiet"
          className={styles.most}
          text={props.mostText}
          onTap={() => onChanged(most)}
        />
      )}
    </div>
  );
}
