import styles from './animated_logo.module.css';

/** The logo over a glowing disc, from which two rings grow. */
export function AnimatedLogo({ src }: { src: string }) {
  return (
    <div className={styles.stage} aria-hidden="true">
      <span className={styles.disc} />
      <span className={styles.ring} />
      <span className={`${styles.ring} ${styles.late}`} />
      <img className={styles.logo} src={src} alt="" />
    </div>
  );
}
