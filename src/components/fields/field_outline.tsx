import styles from './field_outline.module.css';

interface FieldOutlineProps {
  label: string;
  isRequired: boolean;
  htmlFor?: string;
}

/** Behind the name of what can't stay empty. The field itself says so to those who can't see it. */
export const RequiredStar = ({ isShown }: { isShown: boolean }) =>
  isShown && (
    <i className={styles.star} aria-hidden>
      {'\u00a0*'}
    </i>
  );

/** The label, and around the box a line that leaves room for it. So it needs no ground of its own. */
export function FieldOutline({ label, isRequired, htmlFor }: FieldOutlineProps) {
  const text = label.replace(/\s*\n\s*/g, ' ');
  const star = <RequiredStar isShown={isRequired} />;
  return (
    <>
      <label key={text} className={styles.label} htmlFor={htmlFor}>
        {text}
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
