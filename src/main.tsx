import { createRoot } from 'react-dom/client';
import { HomePage } from './features/home/presentation/home_page';
import { RootApplication } from './init/root_application';
import { enterFirstPage } from './navigation/page_registry';
import { isClient } from './start';

// It mostly comes first, and stands there without a wait.
enterFirstPage('HomePage', HomePage);
if (isClient) createRoot(document.getElementById('root') as HTMLElement).render(<RootApplication />);
