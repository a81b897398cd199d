import { Store } from '@/core/storage/store';
import { findNewerVersion } from '@/platform/newer_version';
import { UpdatesEdition } from '../settings';
import { isVersionGreaterThan } from '../shared/version';

const REMIND_ME = 'remindMeEnabled';

export type UpdateStatusType = 'needUpdate' | 'recommendUpdate' | 'notNeedUpdate';

/** Whether this version of the client must or should give way to a newer one. */
export class AppUpdateSystem {
  status: UpdateStatusType = 'notNeedUpdate';

  constructor(readonly installedVersion: string = import.meta.env.APP_VERSION) {}

  /** Whether a recommended update is offered at the start. */
  static get remindMe(): boolean {
    return Store.get(REMIND_ME, true);
  }

  static set remindMe(isOn: boolean) {
    Store.set(REMIND_ME, isOn);
  }

  /** Throws when the host can't be asked for a newer version. */
  async checkVersions(): Promise<UpdateStatusType> {
    const { min, last } = UpdatesEdition.versions;
    const isOlderThan = (version: string) => isVersionGreaterThan(version, this.installedVersion);
    if (!isOlderThan(last)) return this.status;
    // The configuration can name a version that the host doesn't have yet: nobody is sent away for that.
    if (await findNewerVersion()) this.status = isOlderThan(min) ? 'needUpdate' : 'recommendUpdate';
    return this.status;
  }
}
