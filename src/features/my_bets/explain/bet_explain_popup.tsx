/*
 * Asks for the reasons behind a settled outcome as soon as the popup opens, and shows a spinner,
 * an error with a retry, or the explanation. A single state holds whichever of the three applies,
 * so they can't overlap. The request and the reading of its reply come from bet_explanation, which
 * turns missing texts into empty ones that are left out here.
 */
import { useCallback, useEffect, useState } from 'react';
import type { BetHistoryEventModel } from '@/bets/record/bet_history_model';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Spinner } from '@/components/common/spinner';
import { Text } from '@/components/text/text';
import { useTr } from '@/components/use_tr';
import { askOrbel, WRITING_MS } from '@/core/orbel/orbel_request';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { DialogFrame } from '@/navigation/dialog/dialog_frame';
import { useClose } from '@/navigation/route_context';
import styles from './bet_explain_popup.module.css';
import { type BetExplainModel, betExplain, readBetExplanation } from './bet_explanation';

/**
 * Shows only the parts that have a text. Without factors it says that there are no sources, and
 * the disclaimer stands below in either case. The texts are in whatever language the reply has, so
 * dir="auto" lets each find its own direction.
 */
function Explanation({ explanation }: { explanation: BetExplainModel }) {
  const tr = useTr();
  const { verdict, summary, factors } = explanation;
  return (
    <>
      {verdict && (
        <Text style="headingS16" className={styles.verdict} dir="auto">
          {verdict}
        </Text>
      )}
      {summary && (
        <Text as="p" style="bodyR14_20" dir="auto">
          {summary}
        </Text>
      )}
      {factors.map(({ title, sources }) => (
        <section key={title} className={styles.factor}>
          <Text as="h3" style="bodyS14" dir="auto">
            {title}
          </Text>
          {sources.map((source) => (
            <a
              key={source.url}
              href={source.url}
              target="_blank"
              rel="noopener noreferrer"
              className={styles.source}
            >
              <Text style="bodyR13_16" dir="auto">
                {source.title}
              </Text>
            </a>
          ))}
        </section>
      ))}
      {!factors.length && (
        <Text as="p" style="bodyR13_16" color="textSoft">
          {tr('MY_BETS.BET_EXPLAIN.NO_SOURCES')}
        </Text>
      )}
      <Text as="p" style="bodyR12_16" color="textSoft">
        {tr('MY_BETS.BET_EXPLAIN.DISCLAIMER')}
      </Text>
    </>
  );
}

/** Why an outcome was settled as it was. */
export function BetExplainPopup({ leg }: { leg: BetHistoryEventModel }) {
  const tr = useTr();
  const close = useClose();
  const [state, setState] = useState<BetExplainModel | 'loading' | { errorText: string }>('loading');
  const load = useCallback(async () => {
    // Also takes the error off the screen when the player tries again.
    setState('loading');
    // The request has a time limit of its own, WRITING_MS.
    const { error, errorText, data } = await askOrbel(OrbelSocket, betExplain(leg), {
      timeoutMs: WRITING_MS,
    });
    // A reply that went well but explains nothing becomes null too, and is then shown like a
    // failure.
    const explanation = error ? null : readBetExplanation(data);
    // Such a reply may have no error text, so the general one about missing sources stands in for
    // an empty one.
    setState(explanation ?? { errorText: errorText || tr('MY_BETS.BET_EXPLAIN.NO_SOURCES') });
  }, [leg, tr]);
  // Runs on opening, and again when leg or tr changes, since load is then a new function. With
  // void the effect returns nothing; React would take a returned promise for a cleanup.
  useEffect(() => void load(), [load]);
  // The comparison has to come first: 'loading' is a plain string, and the in operator throws on
  // one.
  const hasFailed = state !== 'loading' && 'errorText' in state;

  return (
    <DialogFrame label={tr('MY_BETS.BET_EXPLAIN.VIEW_REASON')} className={styles.popup}>
      {state === 'loading' ? (
        <div className={styles.waiting} role="status">
          <Spinner size={28} />
          <Text style="bodyR14">{tr('MY_BETS.BET_EXPLAIN.LOADING')}</Text>
        </div>
      ) : hasFailed ? (
        <div className={styles.waiting} role="alert">
          <Text style="bodyR14_20">{state.errorText}</Text>
          <NorvoButton text={tr('COMMON.RETRY')} onTap={load} />
        </div>
      ) : (
        <Explanation explanation={state} />
      )}
      <NorvoButton
        isWide
        style={hasFailed ? 'quiet' : 'secondary'}
        text={tr('NAVIGATION.CLOSE')}
        onTap={() => close()}
      />
    </DialogFrame>
  );
}
