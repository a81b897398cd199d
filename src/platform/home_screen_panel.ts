/** What a panel with matches on the phone's home screen needs to ask the back-end by itself. */
export interface SportWidgetConfig {
  orbelUrls: readonly string[];
  partnerId: number;
  language: string;
  deviceFingerprint?: string;
  uiStrings?: Readonly<Record<string, string>>;
}

declare global {
  /** An app around the client brings it along. */
  var sportPanel: { updateOrbelConfig(config: SportWidgetConfig): unknown } | undefined;
}

export const SportWidgetBridge = {
  get isThere(): boolean {
    return globalThis.sportPanel !== undefined;
  },
  updateOrbelConfig: async (config: SportWidgetConfig): Promise<void> => {
    await globalThis.sportPanel?.updateOrbelConfig(config);
  },
};
