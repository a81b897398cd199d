import { lazy, Suspense, useLayoutEffect, useRef } from 'react';
import { useNotifier } from '@/components/use_provider';
import { AppSecurityState } from '@/core/app_state/app_security_state';
import styles from './lock_cover.module.css';

const LockScreen = lazy(() => import('../presentation/lock_screen'));

/** Lies over everything while the passcode is due. */
export function LockCover() {
  const isLocked = useNotifier(AppSecurityState.lockState, ({ value }) => value);
  return isLocked && <Cover />;
}

function Cover() {
  const cover = useRef<HTMLDialogElement>(null);
  const open = () => cover.current?.showModal();
  // The cover lies there before anything is painted.
  useLayoutEffect(open, []);
  return (
    <dialog
      ref={cover}
      className={styles.cover}
      onCancel={(event) => event.preventDefault()}
      // Going back twice closes the dialog, whatever `onCancel` does: then it opens again.
      onClose={open}
    >
      <Suspense>
        <LockScreen />
      </Suspense>
    </dialog>
  );
}
