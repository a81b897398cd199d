/*
 * Offers camera, gallery and files as sources for one document. Each source hides a file input
 * behind its own row; a picked file closes the sheet with it as the result, and the cancel row
 * closes it with nothing, which the opener takes as no choice.
 */
import { type InputHTMLAttributes, useRef } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { FILE_EXTENSIONS } from '@/components/fields/picked_file';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { useClose } from '../route_context';
import styles from './custom_file_picker_sheet.module.css';

/** Asks where a document comes from, and closes with the file. */
export function CustomFilePickerSheet() {
  const tr = useTr();
  const close = useClose();
  return (
    <div className={styles.sheet}>
      <div className={styles.sources}>
        <Source text={tr('COMPONENTS.FILE_PICKER.TAKE_PHOTO')} accept="image/*" capture="environment" />
        <Source text={tr('COMPONENTS.FILE_PICKER.CHOOSE_FROM_GALLERY')} accept="image/*" />
        <Source
          text={tr('COMPONENTS.FILE_PICKER.CHOOSE_FROM_FILES')}
          accept={FILE_EXTENSIONS.map((extension) => `.${extension}`).join()}
        />
      </div>
      <BlinkWell className={styles.cancel} onTap={() => close()}>
        <Text style="headingS16_24" color="textSoft">
          {tr('COMPONENTS.FILE_PICKER.CANCEL_BUTTON')}
        </Text>
      </BlinkWell>
    </div>
  );
}

/**
 * `accept` and `capture` go straight to the input: they alone make the three sources differ.
 */
type SourceProps = { text: string } & Pick<InputHTMLAttributes<HTMLInputElement>, 'accept' | 'capture'>;

function Source({ text, ...input }: SourceProps) {
  const close = useClose();
  // The tap handler clicks the hidden input through this ref, directly and without awaiting
  // anything first. If the player picks nothing there, no file arrives and the sheet stays open
  // for another source.
  const ref = useRef<HTMLInputElement>(null);
  return (
    <>
      {/* The browser opens its own view only while the tap lasts. */}
      <BlinkWell className={styles.source} onTap={() => ref.current?.click()}>
        <Text style="bodyR16_24">{text}</Text>
      </BlinkWell>
      <input
        {...input}
        ref={ref}
        type="file"
        hidden
        aria-label={text}
        onChange={({ target }) => target.files?.[0] && close(target.files[0])}
      />
    </>
  );
}
