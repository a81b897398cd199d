import styles from './field_outline.module.css';

interface FieldOutlineProps {
  label: string;
  isRequired: boolean;
  htmlFor?: string;
}

/** Stands behind the name of a field that can't stay empty. Screen readers hear that from the field itself. */
export const RequiredStar = ({ isShown }: { isShown: boolean }) =>
  isShown && (
    <i className={styles.star} aria-hidden>
      {'\u00a0*'}
    </i>
  );

/** A field's label, and around its box a line with a gap for the label, which so needs no background of its own. */
export function FieldOutline({ label, isRequired, htmlFor }: FieldOutlineProps) {
  const text = label.replace(/\s*\n\s*/g, ' ');
  const star = <RequiredStar isShown={isRequired} />;
  return (
    <>
      <label key={text} className={styles.label} htmlFor={htmlFor}>
        <span className={styles.name}>{text}</span>
        {star}
      </label>
      <fieldset className={styles.outline} aria-hidden>
        <legend>
          <span key={text}>
            {text}
            {star}
          </span>
        </legend>
      </fieldset>
    </>
  );
}
