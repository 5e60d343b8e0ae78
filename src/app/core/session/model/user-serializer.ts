import { Injectable } from '@angular/core';
import { UserRoles } from '@app/core/common/roles';
import { isRecord, parseJson } from '@app/core/utils/records';
import type { UserConfig, UserProfile } from './user';
import { defaultUserConfig } from './user-config';

type Fields = Record<string, unknown>;

@Injectable({ providedIn: 'root' })
export class VexaUserSerializerService {
  /** Turns the saved configuration from JSON text into a complete record, in place. */
  deserializeProfile<T extends Partial<UserProfile> | null | undefined>(profile: T): T {
    if (!profile) return profile;
    profile.config = overlay(defaultUserConfig(), readSavedConfig(profile.config)) as UserConfig;
    if (profile.user_role === UserRoles.BASIC_USER) profile.config.localMarket = {};
    return profile;
  }
}

function readSavedConfig(config: unknown): unknown {
  const saved = parsed(config);
  if (!isRecord(saved)) return {};
  return { ...saved, localMarket: parsed(saved['localMarket']), widgets: parsed(saved['widgets']) };
}

/** Parts of the configuration were once saved as texts of their own. A damaged text counts as none. */
function parsed(value: unknown): unknown {
  return typeof value === 'string' ? (parseJson(value) ?? undefined) : value;
}

function overlay(defaults: unknown, saved: unknown): unknown {
  if (saved === undefined) return defaults;
  if (!isRecord(defaults)) return saved;
  if (!isRecord(saved)) return defaults;
  const merged: Fields = { ...defaults };
  for (const key of Object.keys(saved)) merged[key] = overlay(defaults[key], saved[key]);
  return merged;
}
