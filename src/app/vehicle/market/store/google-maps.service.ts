/*
 * Asks a geocoding service for the position of an address or the address of a position, and turns
 * a reply into a named search location. Both lookups share one request method and give the raw
 * reply, which the caller passes on to be named.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { type Observable, firstValueFrom } from 'rxjs';
import type { SearchLocation } from './search-controls';

export interface GeocodeReply {
  status: string;
  results: {
    address_components: { long_name: string; short_name: string }[];
    geometry: { location: { lat: number; lng: number } };
  }[];
}

/** Finds places on the map. */
@Injectable({ providedIn: 'root' })
export class GoogleMapsService {
  private readonly http = inject(HttpClient);

  /**
   * Nothing is sent until someone subscribes, and unsubscribing cancels the request.
   */
  getLatLong(address: string): Observable<GeocodeReply> {
    return this.ask({ address });
  }

  /**
   * Sends at once, and rejects when the request fails.
   */
  reverseGeocode(latitude: number, longitude: number): Promise<GeocodeReply> {
    return firstValueFrom(this.ask({ latlng: `${latitude},${longitude}` }));
  }

  /** Throws when the reply names no town. */
  getLatitudeLongitudeNameFromGeocodeResponse({ results: [place] }: GeocodeReply): SearchLocation {
    // Picks by position: the second component as town, the fourth as region. Components such as
    // 43215, Columbus, Franklin County, Ohio give "Columbus, OH".
    const [, town, , region] = place?.address_components ?? [];
    // An empty list of results ends here too, since place is then undefined.
    if (!place || !town || !region) throw new Error('The place has no name.');
    const { lat, lng } = place.geometry.location;
    return { latitude: lat, longitude: lng, name: `${town.long_name}, ${region.short_name}` };
  }

  private ask(question: Record<string, string>): Observable<GeocodeReply> {
    const { baseUrl, key } = environment.geocoding;
    return this.http.get<GeocodeReply>(`${baseUrl}/maps/api/geocode/json`, {
      params: { ...question, key },
    });
  }
}
