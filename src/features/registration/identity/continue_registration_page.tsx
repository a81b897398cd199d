import { NorvoButton } from '@/components/buttons/norvo_button';
import { EmptySection } from '@/components/common/empty_section';
import { useTr } from '@/components/use_tr';
import { MainAppBar } from '@/navigation/app_bar/main_app_bar';
import { MainNavigator } from '@/navigation/main_navigator';
import { Page } from '@/navigation/page/page';
import { beginFlow, serviceAddress } from './identity_flow';

const TEXTS = 'REGISTRATION.IDENTITY';

/**
 * Goes on with a registration that the partner has begun elsewhere. Such services refuse to be shown in a frame, so the
 * player leaves the client and comes back to it.
 */
export function ContinueRegistrationPage({ flowUri }: { flowUri: string }) {
  const tr = useTr();
  const service = serviceAddress(flowUri);
  const title = tr('REGISTRATION.TITLE');
  return (
    <Page isFilled appBar={<MainAppBar title={title} />}>
      {service ? (
        <EmptySection title={title} description={tr(`${TEXTS}.DESCRIPTION`, { service: service.hostname })}>
          <NorvoButton
            style="secondary"
            text={tr(`${TEXTS}.CONTINUE`)}
            onTap={() => location.assign(beginFlow(service))}
          />
        </EmptySection>
      ) : (
        <EmptySection role="alert" title={title} description={tr(`${TEXTS}.UNKNOWN_SERVICE`)}>
          <NorvoButton
            style="secondary"
            text={title}
            onTap={() => MainNavigator.replace('RegistrationPage')}
          />
        </EmptySection>
      )}
    </Page>
  );
}
