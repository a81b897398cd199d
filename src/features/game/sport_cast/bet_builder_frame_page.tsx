import { useState } from 'react';
import { sportIsBlocked } from '@/account/blockers';
import { UserProvider } from '@/account/user_provider';
import { useSumText } from '@/components/fields/use_sum_text';
import { Frame } from '@/components/frame/frame';
import { TeamLogo } from '@/components/match/team_logo';
import { Text } from '@/components/text/text';
import { useNotifier, useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { sidesText } from '@/core/language/sides';
import { walletChanges } from '@/core/player';
import { SportBlocker } from '@/features/login/shared/sport_blocker';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { Page } from '@/navigation/page/page';
import styles from './bet_builder_frame_page.module.css';
import { BetBuilderQuickBet } from './bet_builder_quick_bet';
import { type BetBuilderBetSlipModel, buildSportCastUrl, readSportCastMessage } from './sport_cast_slip';

/** What the page needs of the match. Plain data, since it stands in the page's address. */
export interface BetBuilderProps {
  team1Id: number;
  team1Name: string;
  team2Id: number;
  team2Name: string;
  sportId: number;
  sportcastId: number;
}

/** The partner's bet builder for one match. What the player puts together there is placed here. */
export function BetBuilderFramePage({ sportcastId, ...match }: BetBuilderProps) {
  const tr = useTr();
  const isBlocked = useProvider(UserProvider, sportIsBlocked);
  const wallet = useNotifier(walletChanges, ({ value }) => value);
  // The stake outlives a bet that the builder sends anew. In another wallet, what was typed is another sum.
  const [stake, setStake] = useSumText();
  const [stakeWallet, setStakeWallet] = useState(wallet);
  const [slip, setSlip] = useState<BetBuilderBetSlipModel | null>(null);
  const [url] = useState(() => buildSportCastUrl(sportcastId));
  const hear = (message: unknown) => {
    const next = readSportCastMessage(message);
    if (next !== undefined) setSlip(next);
  };
  // The page's address can come without the names of the teams.
  const hasNames = Boolean(match.team1Name && match.team2Name);
  const team = (id: number, name: string, isAway: boolean) => (
    <span className={styles.team}>
      <TeamLogo teamId={id} sportId={match.sportId} isAway={isAway} />
      <Text style="bodyM14_16" maxLines={1} dir="auto">
        {name}
      </Text>
    </span>
  );
  return (
    <Page
      isFilled
      appBar={<MainAppBar title={tr('BET_BUILDER.PAGE_TITLE')} showBalance />}
      foot={
        slip &&
        !isBlocked && (
          <BetBuilderQuickBet
            key={`${slip.betslipUid} ${wallet}`}
            slip={slip}
            sportId={match.sportId}
            eventName={hasNames ? sidesText(match.team1Name, match.team2Name, ' v ') : ''}
            stake={stakeWallet === wallet ? stake : ''}
            onStake={(text) => {
              setStake(text);
              setStakeWallet(wallet);
            }}
            onClose={() => {
              if (walletChanges.value === wallet) setStake('');
              // Compared by id: another slip may be there by now, or the builder may have sent this one again.
              setSlip((now) => (now?.betslipUid === slip.betslipUid ? null : now));
            }}
          />
        )
      }
    >
      <SportBlocker>
        <div className={styles.builder}>
          {hasNames && (
            <div className={styles.head}>
              {team(match.team1Id, match.team1Name, false)}
              {team(match.team2Id, match.team2Name, true)}
            </div>
          )}
          {/* What is chosen there meanwhile would change what is marked, and not the bet that waits for its stake. */}
          <div className={styles.frame} inert={slip !== null}>
            <Frame title={tr('BET_BUILDER.PAGE_TITLE')} url={url} onMessage={hear} />
          </div>
        </div>
      </SportBlocker>
    </Page>
  );
}
