import styles from './spinner.module.css';

/** Takes the colour of the text around it. */
export const Spinner = ({ size, className = '' }: { size: number; className?: string }) => (
  <span
    className={`${styles.spinner} ${className}`}
    style={{ width: size, height: size }}
    aria-hidden="true"
    data-testid="spinner"
  />
);
