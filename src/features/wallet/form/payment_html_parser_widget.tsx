import { useEffect, useRef, useState } from 'react';
import { BlinkWell } from '@/components/buttons/blink_well';
import { ForeignHtml } from '@/components/common/foreign_html';
import { Icon } from '@/components/icons/icon';
import { useTr } from '@/components/use_tr';
import { openAddress } from '@/navigation/links/open_address';
import styles from './payment_html_parser_widget.module.css';

/** What a partner has to say of a payment system. A long text is folded, so that the form isn't out of sight. */
export function PaymentHtmlParserWidget({ html }: { html: string }) {
  const tr = useTr();
  const box = useRef<HTMLDivElement>(null);
  const [isLong, setLong] = useState(false);
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const content = box.current?.firstElementChild;
    if (!content) return;
    // The text comes late, and grows with its pictures.
    const observer = new ResizeObserver(() => setLong(content.scrollHeight > LONGEST_PX));
    observer.observe(content);
    return () => observer.disconnect();
  }, []);
  return (
    <div className={styles.about}>
      <div ref={box} className={styles.box} data-folded={isLong && !isOpen}>
        <ForeignHtml html={html} className={styles.text} onLink={openAddress} />
      </div>
      {isLong && (
        <BlinkWell
          isSmall
          className={styles.fold}
          label={tr(isOpen ? 'WALLET.PAYMENT_ABOUT.LESS' : 'WALLET.PAYMENT_ABOUT.MORE')}
          aria-expanded={isOpen}
          onTap={() => setOpen(!isOpen)}
        >
          <Icon name={isOpen ? 'chevronUp' : 'chevronDown'} size={20} />
        </BlinkWell>
      )}
    </div>
  );
}

const LONGEST_PX = 260;
