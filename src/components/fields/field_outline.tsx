import styles from './field_outline.module.css';

interface FieldOutlineProps {
  label: string;
  isRequired: boolean;
  htmlFor?: string;
}

/** The label, and around the box a line that leaves room for it. So it needs no ground of its own. */
export function FieldOutline({ label, isRequired, htmlFor }: FieldOutlineProps) {
  const text = label.replace(/\s*\n\s*/g, ' ');
  const star = isRequired && (
    <i className={styles.star} aria-hidden>
      {' *'}
    </i>
  );
  return (
    <>
      <label className={styles.label} htmlFor={htmlFor}>
        {text}
        {star}
      </label>
      <fieldset className={styles.outline} aria-hidden>
        <legend>
          <span>
            {text}
            {star}
          </span>
        </legend>
      </fieldset>
    </>
  );
}
