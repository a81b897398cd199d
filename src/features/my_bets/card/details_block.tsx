import type { BetDetails } from '@/bets/record/bet_history_model';
import { Text } from '@/components/text/text';
import { useLanguage } from '@/components/use_tr';
import { LanguageSystem } from '@/core/language/language_system';
import styles from './leg_row.module.css';

/** A bet that was put together on the page of an outside bet builder, in that page's words. */
export function DetailsBlock({ details }: { details: BetDetails }) {
  useLanguage();
  const { fixture, description, translations } = details;
  const lines = translations[LanguageSystem.getLangCode('betBuilder')] ?? description;
  return (
    <div className={styles.leg}>
      <Text style="bodyS13_16" maxLines={2} dir="auto">
        {fixture}
      </Text>
      <ul className={styles.picks}>
        {lines.map((line) => (
          <li key={line}>
            <Text style="bodyR13_16" dir="auto">
              {line}
            </Text>
          </li>
        ))}
      </ul>
    </div>
  );
}
