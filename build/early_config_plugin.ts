import { loadEnv, type Plugin } from 'vite';
import { currentFlavor } from '../src/core/config/flavor.ts';

/** Tells the page where the configuration file lies, so that it is on its way before the client's code has arrived. */
export const earlyConfig = (): Plugin => {
  let host = '';
  return {
    name: 'early-config',
    configResolved({ mode, root }) {
      host = loadEnv(mode, root).VITE_CONFIG_HOST || '/';
    },
    transformIndexHtml: (html) => html.replaceAll('%CONFIG_FILE%', host + currentFlavor().configPath),
  };
};
