/*
 * Draws the form for sending in documents, with the policy for players who aren't verified and a
 * note while a review is under way. `VerifyAccountFormsProvider` holds the form and the state of
 * the upload; this tab reads from it and passes two things to its parent's callbacks. While
 * `progress` is set, a bar appears above the button and the form is inert, so its fields can't
 * change during the upload.
 */
import { useEffect } from 'react';
import { UserProvider } from '@/account/user_provider';
import { Text } from '@/components/text/text';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { FormBuilderWidget } from '@/forms/view/form_builder_widget';
import { FormButton } from '@/forms/view/form_button';
import { TabWithFoot } from '@/navigation/page/tab_with_foot';
import { useUnsaved } from '@/navigation/use_unsaved';
import { round } from '@/values/round';
import { isInReview } from '../service/sum_sub_provider';
import styles from './documents.module.css';
import { type UploadProgress, VerifyAccountFormsProvider } from './verify_account_forms_provider';

const POLICY = 'USER.VERIFY_ACCOUNT.UPLOAD_DOCUMENTS.VERIFY.POLICY';

export interface UploadProps {
  /**
   * Handed to the form's provider, which decides when to call it.
   */
  showDocuments: () => void;
  /** Hears when a document begins to go out, and when the player has been told what has become of it. */
  onUploading: (isUploading: boolean) => void;
}

export function UploadDocumentsTab({ showDocuments, onUploading }: UploadProps) {
  const tr = useTr();
  const form = useProviderItself(VerifyAccountFormsProvider);
  // Picked from the provider as a value, so that the button is enabled and disabled as the form
  // changes.
  const hasChanges = useProvider(VerifyAccountFormsProvider, (own) => own.hasChanges());
  // Null while nothing is being sent. Anything else shows the bar and locks the form.
  const progress = useProvider(VerifyAccountFormsProvider, (own) => own.progress);
  const isVerified = useProvider(UserProvider, ({ userModel }) => userModel.isVerified);
  const isWaiting = useProvider(UserProvider, ({ userModel }) => isInReview(userModel));
  // Given as a function, so the form is asked at the moment the answer is needed and not at the
  // last drawing.
  useUnsaved(() => form.hasChanges());
  // Has no dependency list on purpose of its effect: it runs after every render, so the provider
  // holds the callback of the latest one.
  useEffect(() => {
    form.showDocuments = showDocuments;
  });
  const isBusy = useProvider(VerifyAccountFormsProvider, (own) => own.isBusy);
  // Reports the first value on mount too, and again when `onUploading` itself changes. A parent
  // that passes a new function on each render will hear the same value repeatedly.
  useEffect(() => onUploading(isBusy), [onUploading, isBusy]);
  return (
    <TabWithFoot
      foot={
        <>
          {progress && <Progress {...progress} />}
          <FormButton form={form} isEnabled={hasChanges} />
        </>
      }
    >
      {isWaiting && (
        <Text as="p" style="bodyM14" className={styles.policy}>
          {tr('VERIFICATION.UNDER_WAY')}
        </Text>
      )}
      {!isVerified && <Policy />}
      <div inert={progress !== null}>
        <FormBuilderWidget form={form} />
      </div>
    </TabWithFoot>
  );
}

function Policy() {
  const tr = useTr();
  return (
    <section className={styles.policy}>
      <Text as="h2" style="bodyS14">
        {tr(POLICY)}
      </Text>
      <ul>
        {[1, 2, 3, 4, 5, 6].map((number) => (
          <li key={number}>
            <Text style="bodyR13_16">{tr(`${POLICY}.CRITERIA${number}`)}</Text>
          </li>
        ))}
      </ul>
    </section>
  );
}

/**
 * Decimal megabytes with one digit after the point: 2_500_000 bytes give 2.5.
 */
const megabytes = (bytes: number) => round(bytes / 1_000_000, 1);

/**
 * `share` is a fraction from 0 to 1 and `size` is in bytes. With 5_000_000 and 0.5 the line reads
 * 2.5 of 5 and 50%. When the connection is lost, only the text changes; the bar and the percentage
 * stay where they were.
 */
function Progress({ size, share, isLost }: UploadProgress) {
  const tr = useTr();
  // Rounded down, so 0.999 shows 99% and 100% isn't claimed before everything is sent. The bar's
  // width uses the exact share.
  const percent = Math.floor(share * 100);
  return (
    <div className={styles.progress}>
      <div
        className={styles.share}
        role="progressbar"
        aria-label={tr('USER.USER_PAGE.VERIFY.ACCOUNT.SAVE')}
        aria-valuenow={percent}
      >
        <i style={{ inlineSize: `${share * 100}%` }} />
      </div>
      <div className={styles.line}>
        <Text style="bodyR13_16" color="textSoft" role="status">
          {isLost
            ? tr('VERIFICATION.UPLOAD.NO_CONNECTION')
            : tr('VERIFICATION.UPLOAD.SENT', { sent: megabytes(share * size), size: megabytes(size) })}
        </Text>
        <Text style="bodyS13_16">{`${percent}%`}</Text>
      </div>
    </div>
  );
}
