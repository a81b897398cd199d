import type { Player } from '../../core/accounts';
import type { Sandbox } from '../../core/sandbox';
import { isMap } from '../../line/model';

/** Some partners let nobody play for money or prizes whose account isn't verified. */
export function mayPlay({ documents }: Pick<Sandbox, 'documents'>, { profile }: Player): boolean {
  const { features } = documents.edition;
  const blockers = isMap(features) && features.verification_blockers;
  return profile.is_verified === true || !(isMap(blockers) && blockers.enabled === true);
}
