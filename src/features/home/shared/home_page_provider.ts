/*
 * Registers the home page's own provider class, which loads the page 'homepage' and is looked up
 * by that class.
 */
import { locator } from '@/core/locator';
import { OrbelSocket } from '@/core/orbel/orbel_socket';
import { PageBuilderProvider } from '@/navigation/blocks/page_builder_provider';

export class HomePageBuilderProvider extends PageBuilderProvider {}

locator.register(
  HomePageBuilderProvider,
  () => new HomePageBuilderProvider(OrbelSocket, 'homepage'),
  'client',
);
