import { HttpErrorResponse } from '@angular/common/http';
import { cleanPhone } from '@app/core/platform/typed-text';
import { deepClone } from '@app/core/utils/records';
import type { Refused } from '../http/outcome';
import type { UserConfig, UserProfile, VexaDealer, VexaUser } from '../model/user';

export type ProfileFields = Partial<Omit<UserProfile, 'config' | 'dealer'>> & {
  config?: UserConfig | string;
  dealer?: Partial<VexaDealer>;
};

export type UserChanges = Partial<Omit<VexaUser, 'profile'>> & { profile?: ProfileFields };

/** Nothing is answered where nothing may be saved: on a printed report, and without a session. */
export type ProfileResult = VexaUser | Refused | undefined;

/** A refused save resolves like a good one, so every caller has to ask this. */
export function isProfileError(result: ProfileResult): result is Refused {
  return !!result && 'error' in result;
}

/** What a user says about himself, by one form or another. */
export interface OwnFields {
  first_name: string;
  last_name: string;
  email: string;
  profile: { contact_cellphone: string };
}

export function ownFieldsOf(user: VexaUser | null): OwnFields {
  return {
    first_name: user?.first_name ?? '',
    last_name: user?.last_name ?? '',
    email: user?.email ?? '',
    // Some forms leave it as it was typed.
    profile: { contact_cellphone: cleanPhone(user?.profile?.contact_cellphone) },
  };
}

/** A new number has to be verified, whatever was asked about the former one. */
export function ownChanges({ profile, ...fields }: Partial<OwnFields>): UserChanges {
  if (!profile) return fields;
  const unverified = {
    contact_cellphone_verification_dismissed: null,
    contact_cellphone_verified: false,
  };
  return { ...fields, profile: { ...profile, ...unverified } };
}

/** The back end keeps the configuration as JSON text. */
export function toWire(changes: UserChanges): UserChanges {
  const body = deepClone(changes);
  const config = body.profile?.config;
  if (body.profile && config && typeof config !== 'string') {
    body.profile.config = JSON.stringify(config);
  }
  return body;
}

/** Lays fields over a profile. Records of the profile are merged, so that a part of one is enough. */
export function mergeProfile(profile: UserProfile, fields: ProfileFields): UserProfile {
  const merged = {
    ...profile,
    ...fields,
    dealer: { ...profile.dealer, ...fields.dealer },
    settings: { ...profile.settings, ...fields.settings },
    features: { ...profile.features, ...fields.features },
  };
  if (fields.profile_picture_url !== undefined && fields.image_thumb === undefined) {
    merged.image_thumb = fields.profile_picture_url;
  }
  return merged as UserProfile;
}

/** An outside account of the user didn't answer: the save itself was not refused. */
export function isUnreachableAccount(error: unknown): boolean {
  if (!(error instanceof HttpErrorResponse) || error.status !== 400) return false;
  return String(error.error?.profile?.[0] ?? '').includes('Could not connect');
}

/** Never empty: callers tell a failure by it. */
export function failureOf(error: unknown): unknown {
  if (!(error instanceof HttpErrorResponse)) return error ?? 'failed';
  return error.error || { status_code: error.status };
}
