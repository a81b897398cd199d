const toBytes = (key: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(atob(key.replace(/-/g, '+').replace(/_/g, '/')), (sign) => sign.charCodeAt(0));

const isSame = (one: ArrayBuffer | null, other: Uint8Array): boolean =>
  one !== null && String(new Uint8Array(one)) === String(other);

/** The browser's own push service. Asks the player nothing: without a permission it fails. */
export const pushSubscription = {
  /** The address for messages, and the keys to seal them with, as text. `publicKey`: that of their sender. */
  async begin(publicKey: string): Promise<string> {
    const { pushManager } = await navigator.serviceWorker.ready;
    const key = toBytes(publicKey);
    const known = await pushManager.getSubscription();
    // A subscription takes messages only from the service that it was made for.
    const isGood = known && isSame(known.options.applicationServerKey, key);
    if (!isGood) await known?.unsubscribe();
    const subscription = isGood
      ? known
      : await pushManager.subscribe({ userVisibleOnly: true, applicationServerKey: key });
    return JSON.stringify(subscription);
  },

  async end(): Promise<void> {
    const registration = await navigator.serviceWorker.getRegistration();
    await (await registration?.pushManager.getSubscription())?.unsubscribe();
  },
};
