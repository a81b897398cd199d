import * as account from './account';
import type { FormDocument } from './fields';
import * as limits from './limits';
import { registration } from './registration';

/** The forms, by the names under which the client asks for them. */
export const forms: Readonly<Record<string, FormDocument>> = { ...account, ...limits, registration };
