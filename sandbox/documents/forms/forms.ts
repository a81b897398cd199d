import * as account from './account';
import type { FormDocument } from './fields';
import * as limits from './limits';
import { registration } from './registration';

/** By the name under which the client asks. */
export const forms: Readonly<Record<string, FormDocument>> = { ...account, ...limits, registration };
