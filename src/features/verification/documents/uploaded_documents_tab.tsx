/*
 * Lists the documents the player has already sent in, with the type and status of each. `Kept` is
 * given the provider together with a skeleton and an empty section, and passes the items on to the
 * list. They go through `sortList` before drawing, so the order is decided there and not in this
 * tab. Each item becomes a cell of up to three lines, which the skeleton imitates.
 */
import { EmptySection } from '@/components/common/empty_section';
import { Kept } from '@/components/common/kept';
import { LongList } from '@/components/common/long_list';
import { Icon } from '@/components/icons/icon';
import { SkeletonArea, SkeletonBlock } from '@/components/skeleton/skeleton';
import { Figures } from '@/components/text/figures';
import { Text } from '@/components/text/text';
import { useProviderItself } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { onOwnClock } from '@/core/time/now';
import { DateFormats, TimeSystem } from '@/core/time/time_system';
import { colorOf } from '@/theme/theme_gen';
import styles from './documents.module.css';
import { sortList, type VerificationItemModel } from './verification_item';
import { VerificationProvider } from './verification_provider';

const TEXTS = 'USER.USER_PAGE.DOCUMENTS.TAB.UPLOADED_DOCUMENTS';

export function UploadedDocumentsTab() {
  const tr = useTr();
  // The provider itself goes to `Kept` as the answer, so this tab has no loading or empty state of
  // its own to look after.
  const documents = useProviderItself(VerificationProvider);
  return (
    <Kept
      answer={documents}
      skeleton={<DocumentsSkeleton />}
      empty={<EmptySection title={tr(`${TEXTS}.EMPTY.TITLE`)} />}
    >
      {(items) => (
        <LongList items={sortList(items)} height={93}>
          {(item) => <UploadedDocumentCell item={item} />}
        </LongList>
      )}
    </Kept>
  );
}

/**
 * The list above is told a height of 93 for its rows. Whoever adds a line here or changes the
 * styles has to look at that number as well.
 */
function UploadedDocumentCell({ item }: { item: VerificationItemModel }) {
  const tr = useTr();
  // Two of these may be missing. Without `createdDate` the whole first line goes, the ID included;
  // without `status` a dash is shown. A status that has no icon gets a dot instead. `typeName` and
  // the status text are translation keys, not finished words.
  const { id, createdDate, typeName, status } = item;
  return (
    <article className={styles.document}>
      {createdDate && (
        <div className={styles.line}>
          <Text style="bodyR12_16" color="textSoft">
            ID: {id}
          </Text>
          <Text style="bodyR12_16" color="textSoft">
            <Figures>
              {TimeSystem.toTimeFromDateTime(onOwnClock(createdDate.getTime()), DateFormats.dayMonthYear)}
            </Figures>
          </Text>
        </div>
      )}
      <div className={styles.line}>
        <Text style="bodyR13_16" color="textSoft">
          {tr(`${TEXTS}.CELL.DOCUMENT_TYPE`)}
        </Text>
        <Text style="bodyS14_16">{tr(typeName)}</Text>
      </div>
      <div className={styles.line}>
        <Text style="bodyR13_16" color="textSoft">
          {tr(`${TEXTS}.CELL.STATUS`)}
        </Text>
        {status ? (
          <span className={styles.status} style={{ color: colorOf(status.color) }}>
            {status.icon ? <Icon name={status.icon} size={16} /> : <i className={styles.dot} />}
            <Text style="bodyS14_16">{tr(status.text)}</Text>
          </span>
        ) : (
          <Text style="bodyS14_16">–</Text>
        )}
      </div>
    </article>
  );
}

/**
 * Four cells of three lines, like a document that has a date. The widths serve as React keys too,
 * so they must differ from each other, and the outer ones must also differ from 64 and 78: a cell
 * of 72 has the keys 64, 72 and 78, while one of 64 would have the same key twice.
 */
const DocumentsSkeleton = () => (
  <SkeletonArea>
    {[72, 96, 60, 84].map((width) => (
      <div key={width} className={styles.document}>
        {[64, width, 78].map((own) => (
          <div key={own} className={styles.line}>
            <SkeletonBlock width={56} height={12} />
            <SkeletonBlock width={own} height={12} />
          </div>
        ))}
      </div>
    ))}
  </SkeletonArea>
);
