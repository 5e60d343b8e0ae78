import type { UserProfile } from '@app/core/session/model/user';
import type { VexaService } from '@app/core/session/vexa/vexa.service';
import { omitKeys } from '@app/core/utils/records';

/** The configuration stays with the session, where several screens change it. */
export function publishOwnProfile(vexaService: VexaService, profile: UserProfile): void {
  vexaService.patchProfile(omitKeys(profile, ['config']));
}
