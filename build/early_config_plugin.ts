import { loadEnv, type Plugin } from 'vite';
import { findFlavor } from '../src/core/config/flavor.ts';

/** Tells the page where the configuration file lies, so that it is on its way before the client's code has arrived. */
export const earlyConfig = (): Plugin => {
  let file = '';
  return {
    name: 'early-config',
    configResolved({ mode, root }) {
      const { configHost, configPath } = findFlavor(loadEnv(mode, root));
      file = configHost + configPath;
    },
    transformIndexHtml: (html) => html.replaceAll('%CONFIG_FILE%', file),
  };
};
