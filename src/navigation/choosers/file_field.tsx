import { useRef, useState } from 'react';
import { Spinner } from '@/components/common/spinner';
import { type PickedFile, readPickedFile } from '@/components/fields/picked_file';
import { TapField } from '@/components/fields/tap_field';
import { useTr } from '@/components/use_tr';
import { MainNavigator } from '../main_navigator';
import styles from './file_field.module.css';

interface FileFieldProps {
  label: string;
  /** The name of the file. */
  value: string;
  /** The file, as a data URL. */
  data?: string | undefined;
  onPicked: (file: PickedFile) => void;
  onRemoved: () => void;
  /** `reading` ends when the file is there, or was of no use. */
  onReading?: (reading: Promise<void>) => void;
  errorText?: string | undefined;
  isRequired?: boolean;
  isEnabled?: boolean;
}

/** A field for a photo or a document, with a small picture of it. */
export function FileField({ value, data, onPicked, onRemoved, onReading, ...field }: FileFieldProps) {
  const tr = useTr();
  /** The name of a file that is being read: phones take a while to make a large photo smaller. */
  const [coming, setComing] = useState('');
  const latest = useRef<File>(null);
  const read = async (file: File) => {
    latest.current = file;
    setComing(file.name);
    const picked = await readPickedFile(file);
    // Another file has been chosen meanwhile, and may have been read faster.
    if (latest.current !== file) return;
    setComing('');
    if (typeof picked === 'string') void MainNavigator.showAlert(tr(picked), { style: 'destructive' });
    else onPicked(picked);
  };
  const photo = data?.startsWith('data:image') && <img src={data} alt="" className={styles.photo} />;
  return (
    <TapField
      {...field}
      icon="upload"
      lead={coming ? <Spinner size={20} /> : photo}
      value={coming || value.replace(/.*\//, '')}
      onRemoved={coming ? undefined : onRemoved}
      onTap={async () => {
        const file = await MainNavigator.showFilePickerSelect();
        if (!file) return;
        const reading = read(file);
        onReading?.(reading);
        await reading;
      }}
    />
  );
}
