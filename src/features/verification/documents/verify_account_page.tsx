import { Shown } from '@/components/shown';
import { Provide } from '@/components/use_provider';
import { useReloaded } from '@/components/use_reloaded';
import { useTr } from '@/components/use_tr';
import { AppBarBottomSegmentedControlV2 } from '@/navigation/bars/app_bar_bottom_segmented_control';
import styles from './documents.module.css';
import { UploadDocumentsTab, type UploadProps } from './upload_documents_tab';
import { UploadedDocumentsTab } from './uploaded_documents_tab';
import { VerifyAccountFormsProvider } from './verify_account_forms_provider';

/** Players show who they are, and see what has become of their documents. */
export function VerifyAccountPage({ onUploading }: Pick<UploadProps, 'onUploading'>) {
  const tr = useTr();
  const [index, setIndex] = useReloaded('documents.tab');
  return (
    <div className={styles.page}>
      <AppBarBottomSegmentedControlV2
        titles={[tr('USER.USER_PAGE.VERIFY_BUTTON'), tr('USER.USER_PAGE.VERIFY.DOCUMENTS')]}
        selectedIndex={index}
        onTap={setIndex}
      />
      {/* The form stays while the player looks at the list: a document may be on its way. */}
      <div className={styles.part} hidden={index !== 0}>
        <Shown isShown={index === 0}>
          <Provide type={VerifyAccountFormsProvider}>
            <UploadDocumentsTab showDocuments={() => setIndex(1)} onUploading={onUploading} />
          </Provide>
        </Shown>
      </div>
      {index === 1 && (
        <div className={`${styles.part} ${styles.list}`}>
          <UploadedDocumentsTab />
        </div>
      )}
    </div>
  );
}
