import { AppsFlyerBtagService } from './core/analytic/apps_flyer_btag_service';
import { reportFailure } from './core/analytic/report_failure';
import { clearAddress, takeFromAddress } from './core/session/address_login';
import { startUp } from './init/start_up';
import { followTappedMessages } from './navigation/links/tapped_messages';
import { endFrame } from './platform/end_frame';
import { fetchNextFiles } from './platform/next_files';
import { registerServiceWorker } from './platform/service_worker';

const report = (error: unknown) => reportFailure('main', 'UNHANDLED ERROR: ', error);
// An event without an error is a notice of the browser's own: some sizes were told a frame late.
addEventListener('error', ({ error }) => error && report(error));
addEventListener('unhandledrejection', (event) => report(event.reason));

// Safari before 16.2 and Chrome before 111.
if (!CSS.supports('color', 'color-mix(in srgb, red, red)')) void import('./theme/older_styles');

clearAddress();
const sender = {
  af_sub1: takeFromAddress('af_sub1'),
  deep_link_sub1: takeFromAddress('deep_link_sub1'),
  btag: takeFromAddress('btag'),
};
AppsFlyerBtagService.persistIfEmpty(AppsFlyerBtagService.extractBtag(sender));
/** Whether to show the client here. Not in a frame in which an outside page has ended: the client around it is told. */
export const isClient = !endFrame();
// Documents and the connection are on their way while the code of the first screen still arrives.
export const started = isClient ? startUp() : undefined;
if (started) {
  followTappedMessages();
  void started.then(fetchNextFiles);
  void registerServiceWorker(started);
}
