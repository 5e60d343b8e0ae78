/*
 * Hands a profile back as it came: the same object, not a copy.
 */
import { Injectable } from '@angular/core';
import type { UserProfile } from './user';

@Injectable({ providedIn: 'root' })
export class VexaUserSerializerService {
  deserializeProfile<T extends Partial<UserProfile> | null | undefined>(profile: T): T {
    return profile;
  }
}
