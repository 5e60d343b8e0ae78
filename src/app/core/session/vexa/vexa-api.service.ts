/*
 * Fetches time zones, dealerships and guidebook subscriptions, and shapes the replies into choices
 * and flags for selection fields and screens. Requests are built with the helpers of
 * BaseApiService, while the identity behind them comes from VexaService: its headers, user id and
 * dealership id. The methods that return choices build on the plain fetch methods, so a failed
 * request rejects through both. The time zone list is the one reply kept here; changes to the time
 * zone reminder go through VexaService, which holds the profile.
 */
import { Injectable, inject } from '@angular/core';
import { getPartnerDisplayName } from '@app/core/common/branding';
import type { Choice } from '@app/core/common/choices';
import { environment } from '@app/core/platform/environment';
import { askedOnce } from '@app/core/utils/asked-once';
import { firstValueFrom } from 'rxjs';
import { BaseApiService } from '../http/base-api.service';
import { outlivesUser } from '../http/caller.interceptor';
import type { ProfileResult } from './profile-changes';
import { VexaService } from './vexa.service';

export interface Dealership {
  id: number;
  name: string;
  source_type: number;
}

export interface GroupDealership {
  id: number;
  name: string;
  uuid: string;
  contact_address: string | null;
  contact_city: string | null;
  contact_province: string | null;
  contact_postal: string | null;
  contact_phone: string | null;
  contact_cellphone: string | null;
  profile_picture_url: string | null;
  profile_picture_thumb_url: string | null;
}

/**
 * One list serves as both the type of the names and the loop that fills the flags, so a name added
 * here reaches both.
 */
const GUIDEBOOK_FLAGS = [
  'show_blackbook_valuation',
  'show_kbb_valuation',
  'show_mmr_valuation',
  'enable_nada',
  'enable_canadian_blackbook',
  'enable_tavren_market_report',
  'market_view',
  'show_exotic',
] as const;

export type GuidebookFlag = (typeof GUIDEBOOK_FLAGS)[number];
export type GuidebookSubscriptionCounts = Partial<Record<GuidebookFlag, number>>;
export type GuidebookSubscriptionFlags = Record<GuidebookFlag, boolean>;

/** Client of the Vexa endpoints that belong to a feature rather than to the session. */
@Injectable({ providedIn: 'root' })
export class VexaApiService extends BaseApiService {
  readonly baseUrl = environment.vexa.baseUrl;

  private readonly vexaService = inject(VexaService);

  /**
   * A getter, so that each access sees the present login. Headers copied once at construction
   * would outlive a logout or miss a later login.
   */
  override get defaultHeaders(): Record<string, string> {
    return this.vexaService.authHeadersDict;
  }

  loggedInUserId(): number | undefined {
    return this.vexaService.user?.id;
  }

  loggedInUserProfileId(): number | undefined {
    return this.vexaService.userProfileId();
  }

  /**
   * Overlapping callers share one request. A failed one is not kept, so the next call asks again.
   */
  readonly fetchTimezones = askedOnce(() => {
    const url = this.buildUrl('/api/helper/timezones/');
    const options = { ...this.getAuthHeaders(), ...outlivesUser() };
    return firstValueFrom(this.http.get<string[]>(url, options));
  });

  async fetchTimezoneChoices(): Promise<Choice<string>[]> {
    const names = await this.fetchTimezones();
    return (names ?? []).map((name) => ({ id: name, label: name }));
  }

  updateTimezone(profileId: number, timezone: string): Promise<unknown> {
    const endpoint = `/api/auth/update_timezone/${profileId}/`;
    return firstValueFrom(this.postJson({ endpoint, body: { timezone } }));
  }

  /**
   * Both fields go along in each call, null included, so the caller has to pass the value of the
   * one it does not mean to change. A refusal resolves as an error result instead of rejecting, as
   * updateProfile never rejects.
   */
  updateTimezoneReminder(
    dismissed: string | null,
    reminder: string | null,
  ): Promise<ProfileResult> {
    return this.vexaService.updateProfile({
      profile: {
        timezone_verification_dismissed: dismissed,
        timezone_verification_reminder: reminder,
      },
    });
  }

  fetchDealerships(): Promise<Dealership[]> {
    return firstValueFrom(this.getJson({ endpoint: 'api/auth/dealerships/' }));
  }

  async fetchDealershipChoices(): Promise<Choice<number>[]> {
    const dealerships = await this.fetchDealerships();
    // A refusal can arrive as an object with a success status; it gives an empty list here,
    // whereas fetchGroupDealerships rejects.
    if (!Array.isArray(dealerships)) return [];
    return dealerships.map(({ id, name, source_type }) => ({
      id,
      label: `${name} (${getPartnerDisplayName(source_type)})`,
    }));
  }

  async fetchGroupDealerships(): Promise<GroupDealership[]> {
    const endpoint = 'api/user-management/get_group_dealers/';
    const dealers = await firstValueFrom(this.getJson<GroupDealership[]>({ endpoint }));
    // Rejects with the reply itself, not an Error, so a caller that catches it can read a body
    // such as { detail: 'no' }.
    if (!Array.isArray(dealers)) throw dealers;
    return dealers;
  }

  async fetchGroupDealershipChoices(): Promise<
    { id: string; label: string; data: GroupDealership }[]
  > {
    const dealers = await this.fetchGroupDealerships();
    // The id becomes text here, unlike the numeric ids of fetchDealershipChoices; the whole record
    // travels along in `data`.
    return dealers.map((dealer) => ({ id: String(dealer.id), label: dealer.name, data: dealer }));
  }

  async fetchDealershipGuidebookSubscriptionUserCounts(
    dealerId: number | undefined,
  ): Promise<GuidebookSubscriptionCounts> {
    // Rejects before anything is sent when no dealership is known; an id of 0 is refused too.
    if (!dealerId) throw new Error('dealerId is required.');
    return firstValueFrom(
      this.getJson({ endpoint: `api/auth/subscribed_guidebooks/${dealerId}/` }),
    );
  }

  async fetchDealershipGuidebookSubscriptionFlags(): Promise<GuidebookSubscriptionFlags> {
    const dealerId = this.vexaService.userDealerId;
    const counts = await this.fetchDealershipGuidebookSubscriptionUserCounts(dealerId);
    // Goes through the fixed names rather than the reply, so each flag is present: a count of 2
    // gives true, while 0 or a missing count gives false.
    const flags = GUIDEBOOK_FLAGS.map((name) => [name, (counts?.[name] ?? 0) > 0]);
    return Object.fromEntries(flags) as GuidebookSubscriptionFlags;
  }

  /** The time zones are the same for everybody, so they stay. */
  onLogout(): void {}
}
