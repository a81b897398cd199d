import { useCallback, useEffect, useRef, useState } from 'react';
import { UserProvider } from '@/account/user_provider';
import { BlinkWell } from '@/components/buttons/blink_well';
import { NorvoButton } from '@/components/buttons/norvo_button';
import { Spinner } from '@/components/common/spinner';
import { Frame } from '@/components/frame/frame';
import { useAccount } from '@/components/frame/use_account';
import { Icon } from '@/components/icons/icon';
import { Text } from '@/components/text/text';
import { useProvider } from '@/components/use_provider';
import { useTr } from '@/components/use_tr';
import { AppLifecycle } from '@/core/app_state/app_lifecycle';
import { AppStateProvider } from '@/core/app_state/app_state_provider';
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { MainNavigator } from '@/navigation/main_navigator';
import { openDeposit } from '@/navigation/open_deposit';
import { useIsCovered } from '@/navigation/route_state';
import { findHindrance } from './access';
import { BroadcastProvider, type PartnerStreamConfigModel } from './broadcast_provider';
import styles from './broadcast_view.module.css';
import { fetchStreamUrl, withSize } from './stream_url';

/** "open" from the player's tap on, also while the address is on its way. */
type State = 'closed' | 'open' | 'failed';

interface BroadcastViewProps {
  gameId: number;
  config: PartnerStreamConfigModel;
  /** The streams of races are drawn as large as their address says. */
  isRace?: boolean;
}

/** The stream of a game: played once the player wants it, and as long as they may watch. */
export function BroadcastView({ gameId, config, isRace = false }: BroadcastViewProps) {
  const tr = useTr();
  const hindrance = useProvider(UserProvider, ({ isLoggedIn, userModel }) =>
    findHindrance(config, isLoggedIn, userModel),
  );
  const isKnown = useAccount() !== null;
  const isConnected = useProvider(AppStateProvider, (app) => app.isConnected);
  const isOffline = useProvider(AppStateProvider, (app) => app.networkStatus === 'off');
  const isCovered = useIsCovered();
  const [state, setState] = useState<State>('closed');
  const [url, setUrl] = useState('');
  const [problem, setProblem] = useState('');
  const [attempt, setAttempt] = useState(0);
  const [loads, setLoads] = useState(0);
  const isStale = useRef(false);
  useEffect(() => {
    isStale.current ||= isOffline;
  }, [isOffline]);
  const beginAnew = useCallback(() => {
    isStale.current = true;
    setAttempt((count) => count + 1);
  }, []);
  // Phones stop films that are out of sight: they come back still, or minutes behind the prices.
  useEffect(() => AppLifecycle.onResume(beginAnew), [beginAnew]);
  // The right to watch can end while the stream plays.
  const { videoId, assetId, providerId } = config;
  const isWanted = state !== 'closed' && hindrance === null;
  const isPlaying = isWanted && state === 'open' && url !== '';
  useEffect(
    () => (isPlaying ? locator.get(BroadcastProvider).play(gameId, config) : undefined),
    [isPlaying, gameId, config],
  );

  const retry = () => {
    setState('open');
    setAttempt(attempt + 1);
  };

  // The address is asked for again after each lost connection: the old one may be worth nothing by then.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt asks anew
  useEffect(() => {
    if (!isWanted || !isConnected) return;
    let isOver = false;
    void fetchStreamUrl(OrbelSocket, { videoId, assetId, providerId }).then((found) => {
      if (isOver) return;
      setUrl(isRace ? withSize(found.url) : found.url);
      // Many players stop for good once a piece of the film hasn't come: also at the same address, the page is
      // loaded anew.
      if (isStale.current) setLoads((count) => count + 1);
      isStale.current = false;
      setProblem(found.problem);
      setState(found.url ? 'open' : 'failed');
    });
    return () => {
      isOver = true;
    };
  }, [isWanted, isConnected, videoId, assetId, providerId, isRace, attempt]);

  if (hindrance && !isKnown) {
    return (
      <div className={styles.screen}>
        <Spinner size={20} />
      </div>
    );
  }
  if (hindrance) return <NoAccess hindrance={hindrance} onLoggedIn={() => setState('open')} />;
  if (state === 'closed') {
    return (
      <div className={styles.screen}>
        <BlinkWell className={styles.play} label={tr('GAME_VIEW.PLAY_STREAM')} onTap={() => setState('open')}>
          <Icon name="play" size={48} />
        </BlinkWell>
      </div>
    );
  }
  if (state === 'failed') {
    return (
      <div className={styles.screen} role="alert">
        <Text style="bodyM14">{problem || tr('BROADCAST.ERRORS.TITLE')}</Text>
        <NorvoButton text={tr('COMMON.RETRY')} onTap={retry} />
      </div>
    );
  }
  return (
    <div className={styles.screen}>
      {url && !isCovered ? (
        <div className={styles.player}>
          <Frame
            key={`${loads} ${url}`}
            title={tr('GAME_VIEW.STREAM')}
            url={url}
            onAgain={beginAnew}
            allow="autoplay; fullscreen; encrypted-media"
          />
        </div>
      ) : (
        <Spinner size={20} />
      )}
    </div>
  );
}

interface NoAccessProps {
  hindrance: 'login' | 'deposit';
  /** Starts the stream: a player who has logged in to watch needn't ask again. */
  onLoggedIn: () => void;
}

function NoAccess({ hindrance, onLoggedIn }: NoAccessProps) {
  const tr = useTr();
  const isLogin = hindrance === 'login';
  const logIn = async () => {
    await MainNavigator.push('LoginPage');
    if (locator.get(UserProvider).isLoggedIn) onLoggedIn();
  };
  return (
    <div className={styles.screen}>
      <Text style="bodyM14">
        {tr(isLogin ? 'BROADCAST.ERRORS.LOGIN_SUB_TITLE' : 'BROADCAST.ERRORS.DEPOSIT_SUB_TITLE')}
      </Text>
      <NorvoButton
        text={tr(isLogin ? 'BROADCAST.ERRORS.LOGIN_BUTTON' : 'BROADCAST.ERRORS.DEPOSIT_BUTTON')}
        onTap={isLogin ? logIn : () => openDeposit()}
      />
    </div>
  );
}
