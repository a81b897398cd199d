const TAKE_OVER_MS = 5_000;

const isInstalled = (worker: ServiceWorker): Promise<boolean> =>
  new Promise((resolve) => {
    const look = () => {
      if (worker.state === 'redundant') resolve(false);
      else if (worker.state !== 'installing') resolve(true);
    };
    worker.addEventListener('statechange', look);
    look();
  });

/** The newer version of the client that its host has by now. Without a kept version each start brings the newest. */
export async function findNewerVersion(): Promise<ServiceWorker | null> {
  const { serviceWorker } = navigator;
  if (!serviceWorker?.controller) return null;
  const registration = await serviceWorker.getRegistration();
  await registration?.update();
  return registration?.waiting ?? registration?.installing ?? null;
}

/** The page reloads as soon as the newer version is in force. Answers only when that has failed. */
export async function installNewerVersion(): Promise<void> {
  const worker = await findNewerVersion();
  if (!worker || !(await isInstalled(worker))) return;
  worker.postMessage('takeOver');
  // Another open page of the client keeps the older version.
  await new Promise((resolve) => setTimeout(resolve, TAKE_OVER_MS));
}
