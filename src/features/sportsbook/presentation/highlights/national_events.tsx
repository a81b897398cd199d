/*
 * Draws one carousel of large cards for each group in NationalEventsProvider, if the edition has
 * them switched on. A group carries only a name and match ids; the carousel looks the games up in
 * the provider and gives each card an id together with that provider.
 */
import { mdiViewCarouselOutline } from '@mdi/js';
import { CustomCarouselSlider } from '@/components/carousel/custom_carousel_slider';
import { Svg } from '@/components/icons/icon';
import { useProvider, useProviderItself } from '@/components/use_provider';
import { MainNavigator } from '@/navigation/main_navigator';
import { SportsbookEdition } from '../../settings';
import { TopGameOf } from '../top_game/top_game_of';
import { type NationalEventsModel, NationalEventsProvider } from './national_events_provider';

const PAUSE_MS = 5_100;

/** Each group of games that the partner has put together, as large cards. */
export const NationalEvents = () => SportsbookEdition.isNationalEventsEnabled && <Groups />;

/**
 * Kept apart from NationalEvents, so that the provider is not used here while the edition has the
 * groups switched off.
 */
function Groups() {
  const groups = useProvider(NationalEventsProvider, ({ nationalEvents }) => nationalEvents);
  // The name is the key, so it has to differ from group to group.
  return groups.map((group) => <NationalEventsCarousel key={group.name} group={group} />);
}

function NationalEventsCarousel({ group: { name, matches } }: { group: NationalEventsModel }) {
  const provider = useProviderItself(NationalEventsProvider);
  // Draws the cards anew when a game comes or goes: until then the list keeps its identity.
  useProvider(NationalEventsProvider, ({ games }) => games);
  const games = provider.getMatches(matches);
  // A group whose games are all gone loses its carousel, title included, while the others stay.
  if (games.length === 0) return null;
  return (
    <CustomCarouselSlider
      title={name}
      icon={<Svg path={mdiViewCarouselOutline} size={20} />}
      height={224}
      isPlaying
      pauseMs={PAUSE_MS}
      onViewAll={() => MainNavigator.push('NationalEventsPage', { name, matches })}
      items={games.map(({ id }) => <TopGameOf key={id} id={id} provider={provider} />)}
    />
  );
}
