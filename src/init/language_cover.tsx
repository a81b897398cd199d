/*
 * Shows a modal dialog with a spinner as long as the notifier of `LanguageChangeHelper` says that
 * a language is loading.
 */
import { useEffect, useRef } from 'react';
import { Spinner } from '@/components/common/spinner';
import { useNotifier } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { LanguageChangeHelper } from '@/core/language/language_change_helper';
import styles from './language_cover.module.css';

/** Keeps everything out of reach while the texts of another language are on their way. */
export function LanguageCover() {
  const tr = useTr();
  const isLoading = useNotifier(LanguageChangeHelper.isLoading, ({ value }) => value);
  const cover = useRef<HTMLDialogElement>(null);
  useEffect(() => {
    // Only `showModal` makes the rest of the page inert. Escape would still close the dialog,
    // which is why `onCancel` is prevented below.
    if (isLoading) cover.current?.showModal();
    else cover.current?.close();
  }, [isLoading]);
  return (
    <dialog
      ref={cover}
      className={styles.cover}
      aria-label={tr('SETTINGS.LANGUAGE.TITLE')}
      aria-busy
      onCancel={(event) => event.preventDefault()}
    >
      <Spinner size={40} />
    </dialog>
  );
}
