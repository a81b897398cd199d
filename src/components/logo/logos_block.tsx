import type { LicenceItemModel } from '@/core/cms/licences';
import { LanguageSystem } from '@/core/language/language_system';
import { parseUrl } from '@/platform/open_link';
import { BlinkWell } from '../buttons/blink_well';
import { ForeignHtml } from '../common/foreign_html';
import { ForeignPicture } from '../data_saver/data_saver';
import { TopPartnersSectionSkeleton } from '../skeleton/skeleton_pieces';
import { Text } from '../text/text';
import { useLanguage } from '../use_tr';
import styles from './logos_block.module.css';

interface LogosBlockProps {
  rows: readonly (readonly LicenceItemModel[])[];
  /** Follows the address behind a mark. */
  onLink: (address: string) => unknown;
}

/** The partner's licences and other marks, in rows. */
export const LogosBlock = ({ rows, onLink }: LogosBlockProps) =>
  rows.length ? (
    <div className={styles.block}>
      {rows.map((row, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows never move
        <div key={i} className={styles.row}>
          {row.map((item, j) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: nor do their items
            <Licence key={j} {...item} onLink={onLink} />
          ))}
        </div>
      ))}
    </div>
  ) : (
    <TopPartnersSectionSkeleton />
  );

function Licence({ type, config, onLink }: LicenceItemModel & Pick<LogosBlockProps, 'onLink'>) {
  useLanguage();
  if (type === 'text') {
    const html = config[LanguageSystem.getLangCode('long')] || config.default || '';
    return <ForeignHtml html={html} className={styles.text} onLink={onLink} />;
  }
  const [src, href = ''] = type === 'curacao' ? [config.asset, config.pdf] : [config.src, config.href];
  if (!src) return null;
  const url = parseUrl(href);
  const name = url && <Text style="bodyR12_16">{url.hostname}</Text>;
  const mark = <ForeignPicture src={src} standIn={name} height={40} loading="lazy" />;
  if (!url) return <span className={styles.logo}>{mark}</span>;
  return (
    // The marks have no names. For those who can't see them, the host that a mark leads to says most.
    <BlinkWell role="link" label={url.hostname} className={styles.logo} onTap={() => onLink(href)}>
      {mark}
    </BlinkWell>
  );
}
