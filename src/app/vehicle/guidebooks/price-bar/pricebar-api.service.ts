import { Injectable, inject } from '@angular/core';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { UserScope } from '@app/core/state/user-scope';
import { firstValueFrom } from 'rxjs';
import type { PricebarItem, PricebarMetadata } from './pricebar-item';

type ProfileId = number | null | undefined;
type Reply = (Omit<PricebarItem, 'name'> & { name?: string | null })[];

const itemsOf = (profileId: ProfileId) => `api/auth/pricebar/${profileId}/`;

/** Reads and changes which values a user has in the price bar. */
@Injectable({ providedIn: 'root' })
export class PricebarApiService {
  private readonly vexaApi = inject(VexaApiService);
  private readonly metadataPromises = new Map<ProfileId, Promise<PricebarMetadata>>();

  constructor() {
    // Those that are still awaited never come.
    inject(UserScope).onEnd(() => this.metadataPromises.clear());
  }

  async getPricebar(profileId: ProfileId): Promise<PricebarItem[]> {
    if (!profileId) return Promise.reject('userId is required');
    const endpoint = itemsOf(profileId);
    try {
      const items = await firstValueFrom(this.vexaApi.getJson<Reply>({ endpoint }));
      return items.map((item) => ({ ...item, name: item.name ?? 'none' }));
    } catch (error) {
      // The next vehicle asks again.
      this.vexaApi.forget(endpoint);
      throw error;
    }
  }

  /** As others have left it by now. */
  fetchLatest(profileId: ProfileId): Promise<PricebarItem[]> {
    this.vexaApi.forget(itemsOf(profileId));
    return this.getPricebar(profileId);
  }

  /** For the price bar of a vehicle that is still on its way. */
  askAhead(): void {
    const asked = [this.fetchLoggedInUserPricebar(), this.fetchLoggedInUserMetaData()];
    // Whoever shows them tells of a failure.
    Promise.all(asked).catch(() => undefined);
  }

  fetchLoggedInUserPricebar(): Promise<PricebarItem[]> {
    return this.getPricebar(this.vexaApi.loggedInUserProfileId());
  }

  /** All callers share one record until it is invalidated; a failure isn't kept. */
  fetchMetadata(profileId: ProfileId): Promise<PricebarMetadata> {
    const kept = this.metadataPromises.get(profileId);
    if (kept) return kept;
    const metadata = this.requestMetadata(profileId);
    this.metadataPromises.set(profileId, metadata);
    metadata.catch(() => this.invalidateMetadataForUser(profileId));
    return metadata;
  }

  fetchLoggedInUserMetaData(): Promise<PricebarMetadata> {
    return this.fetchMetadata(this.vexaApi.loggedInUserProfileId());
  }

  invalidateMetadataForUser(profileId: ProfileId): void {
    if (profileId) this.metadataPromises.delete(profileId);
  }

  invalidateMetadataForLoggedInUser(): void {
    this.invalidateMetadataForUser(this.vexaApi.loggedInUserProfileId());
  }

  async updatePricebar(profileId: ProfileId, items: readonly object[]): Promise<void> {
    if (!profileId) return Promise.reject('userId is required');
    const endpoint = `api/auth/update_pricebar/${profileId}/`;
    try {
      await firstValueFrom(this.vexaApi.postJson({ endpoint, body: items }));
    } finally {
      this.vexaApi.forget(itemsOf(profileId));
    }
  }

  private async requestMetadata(profileId: ProfileId): Promise<PricebarMetadata> {
    const endpoint = `api/auth/pricebar_metadata/${profileId}/`;
    const metadata = await firstValueFrom(this.vexaApi.getJson<PricebarMetadata>({ endpoint }));
    if (metadata['nada']) metadata['nada'].label = 'JD Power';
    metadata['none'] = { editable: true };
    return metadata;
  }
}
