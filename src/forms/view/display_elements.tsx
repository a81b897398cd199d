import { NorvoButton } from '@/components/buttons/norvo_button';
import { Icon } from '@/components/icons/icon';
import { Money } from '@/components/text/money';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { wordsOf } from '@/core/words';
import { type ElementProps, useFieldProps } from './element_props';
import styles from './elements.module.css';
import { TextElement } from './text_element';

export const InfoElement = ({ element }: ElementProps) => {
  const tr = useTr();
  const text = element.item.value || element.item.label;
  return (
    <div className={styles.info}>
      <Icon name="info" size={20} />
      <Text style="bodyR13_16">{text && wordsOf(tr(text))}</Text>
    </div>
  );
};

export const SeparatorElement = () => <hr className={styles.separator} />;

/** A button in the midst of the form does what the one at its end does. */
export const SubmitElement = (props: ElementProps) => (
  <NorvoButton isWide form={props.form.id} text={useFieldProps(props).label} />
);

/** An amount. Below a limit stands how much of it is used: of the limit in force, also while a new one is typed. */
export function NumberElement(props: ElementProps) {
  const { subItems = [] } = props.element;
  const tr = useTr();
  if (!subItems.length) return <TextElement {...props} />;
  const whole = subItems.reduce((sum, { amount }) => sum + amount, 0);
  return (
    <div className={styles.limit}>
      <TextElement {...props} />
      {subItems.length > 1 && (
        <div className={styles.share}>
          <i style={{ inlineSize: `${whole && (100 * (subItems[0]?.amount ?? 0)) / whole}%` }} />
        </div>
      )}
      <dl>
        {subItems.map(({ title, amount }) => (
          <div key={title}>
            <Text as="dt" style="bodyR13_16" color="textSoft">
              {tr(title)}
            </Text>
            <Text as="dd" style="bodyS13_16">
              <Money amount={amount} />
            </Text>
          </div>
        ))}
      </dl>
    </div>
  );
}
