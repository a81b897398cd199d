import { type PickedFile, readPickedFile } from '@/components/fields/picked_file';
import { TapField } from '@/components/fields/tap_field';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '../main_navigator';
import styles from './file_field.module.css';

interface FileFieldProps {
  label: string;
  /** Its name. */
  value: string;
  /** A data URL. */
  data?: string | undefined;
  onPicked: (file: PickedFile) => void;
  errorText?: string | undefined;
  isRequired?: boolean;
  isEnabled?: boolean;
}

/** A photo or a document, with a small picture of it. */
export function FileField({ value, data, onPicked, ...field }: FileFieldProps) {
  const tr = useTr();
  return (
    <TapField
      {...field}
      icon="upload"
      lead={data?.startsWith('data:image') && <img src={data} alt="" className={styles.photo} />}
      value={value.replace(/.*\//, '')}
      onTap={async () => {
        const file = await MainNavigator.showFilePickerSelect();
        if (!file) return;
        const picked = await readPickedFile(file);
        if (typeof picked === 'string') void MainNavigator.showAlert(tr(picked), { style: 'destructive' });
        else onPicked(picked);
      }}
    />
  );
}
