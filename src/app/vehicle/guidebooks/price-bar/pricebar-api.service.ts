import { Injectable, inject } from '@angular/core';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { firstValueFrom } from 'rxjs';
import type { PricebarItem, PricebarMetadata } from './pricebar-item';

type ProfileId = number | null | undefined;
type Reply = (Omit<PricebarItem, 'name'> & { name?: string | null })[];

/** Milliseconds: from the opening of a vehicle until its price bar shows. */
const KEPT_FOR = 3_000;

/** Reads and changes which values a user has in the price bar. */
@Injectable({ providedIn: 'root' })
export class PricebarApiService {
  private readonly vexaApi = inject(VexaApiService);
  private readonly readings = new Map<ProfileId, Promise<Reply>>();
  private readonly metadataPromises = new Map<ProfileId, Promise<PricebarMetadata>>();

  /** Hardly kept, so that a changed price bar shows soon; who asks meanwhile shares the call. */
  async getPricebar(profileId: ProfileId): Promise<PricebarItem[]> {
    if (!profileId) return Promise.reject('userId is required');
    const reading = this.readings.get(profileId) ?? this.read(profileId);
    return (await reading).map((item) => ({ ...item, name: item.name ?? 'none' }));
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

  /** All callers share one record until it is invalidated. */
  fetchMetadata(profileId: ProfileId): Promise<PricebarMetadata> {
    const kept = this.metadataPromises.get(profileId);
    if (kept) return kept;
    const metadata = this.requestMetadata(profileId);
    this.metadataPromises.set(profileId, metadata);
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
    await firstValueFrom(this.vexaApi.postJson({ endpoint, body: items }));
    this.readings.delete(profileId);
  }

  private read(profileId: ProfileId): Promise<Reply> {
    const endpoint = `api/auth/pricebar/${profileId}/`;
    const reading = firstValueFrom(this.vexaApi.getJson<Reply>({ endpoint }));
    const forget = () => {
      if (this.readings.get(profileId) === reading) this.readings.delete(profileId);
    };
    reading.then(() => setTimeout(forget, KEPT_FOR), forget);
    this.readings.set(profileId, reading);
    return reading;
  }

  private async requestMetadata(profileId: ProfileId): Promise<PricebarMetadata> {
    const endpoint = `api/auth/pricebar_metadata/${profileId}/`;
    const metadata = await firstValueFrom(this.vexaApi.getJson<PricebarMetadata>({ endpoint }));
    if (metadata['nada']) metadata['nada'].label = 'JD Power';
    metadata['none'] = { editable: true };
    return metadata;
  }
}
