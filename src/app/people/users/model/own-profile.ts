import type { UserProfile } from '@app/core/session/model/user';
import type { VexaService } from '@app/core/session/vexa/vexa.service';
import { omitKeys } from '@app/core/utils/records';

/** The configuration stays with the session, where several screens change it. */
export function publishOwnProfile(vexaService: VexaService, profile: UserProfile): void {
  vexaService.patchProfile(omitKeys(profile, ['config']));
}

/** A bare name is a field of the profile, which the back end also takes outside of it. */
export function fieldPath(key: string): string {
  return key.includes('.') ? key : `profile.${key}`;
}
