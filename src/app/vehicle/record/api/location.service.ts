/*
 * Finds the device's position when it is first asked for and remembers it. `getMyCoordinates` asks
 * the browser through `onReady` until `updateLocation` accepts a position and sets `ready`; from
 * then on it answers from memory. A refusal or timeout leads to a reminder instead, at most once a
 * week by the time kept in `localStorage`.
 */
import { Injectable, inject } from '@angular/core';
import { TranslationService } from '@app/core/translation/translation.service';
import { BehaviorSubject } from 'rxjs';

export type Coordinates = Pick<GeolocationCoordinates, 'latitude' | 'longitude'>;

const LOCATION_KEY = 'last_known_location';
const WEEK = 604_800_000;

/**
 * In milliseconds: a position up to 3 seconds old will do, and after 4 seconds without one the
 * request fails like a refusal.
 */
const REQUEST: PositionOptions = { enableHighAccuracy: false, maximumAge: 3000, timeout: 4000 };

/** Where a vehicle was scanned. The first position accepted holds for the life of the page. */
@Injectable({ providedIn: 'root' })
export class LocationService {
  static readonly REMINDER_STORAGE_KEY = 'brontide-location-services-reminder';

  readonly reminderDuration = WEEK;
  readonly ready = new BehaviorSubject(false);
  location?: Coordinates;
  timestamp?: number;

  private readonly translation = inject(TranslationService);

  /** Positions are read on demand, so nothing starts here. */
  initialize(): void {}

  /** Never rejects: without a position it answers nothing. */
  async getMyCoordinates(): Promise<Coordinates | undefined> {
    try {
      await this.onReady();
    } catch {
      // Any failure to get a position ends here, while one that `updateLocation` turns down raises
      // no error and so no reminder.
      if (this.reminderOn) {
        alert(this.translation.translate('enableLocationServices'));
        this.reminded();
      }
    }
    console.log('Coordinates: ', this.location);
    return this.location;
  }

  async onReady(): Promise<void> {
    if (!this.ready.value) await this.getCurrentLocation();
  }

  async getCurrentLocation(): Promise<void> {
    try {
      const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
        navigator.geolocation.getCurrentPosition(resolve, reject, REQUEST),
      );
      this.updateLocation(coords);
    } catch (error) {
      console.warn("Could not get device's location: ", error);
      // Thrown again so that `getMyCoordinates` can remind the user.
      throw error;
    }
  }

  /** Answers whether the position was taken. */
  updateLocation(coordinates: Coordinates, time?: number, signal = true): boolean {
    const { latitude, longitude } = coordinates;
    // A coordinate of 0 counts as missing.
    if (!latitude || !longitude || this.isSamePlace(coordinates)) return false;
    console.info('Location updated: ', coordinates);
    this.location = coordinates;
    this.timestamp = time ?? Date.now();
    localStorage.setItem(
      LOCATION_KEY,
      JSON.stringify({ location: { latitude, longitude }, timestamp: this.timestamp }),
    );
    // Without the signal the place is stored, but the next call still asks the device.
    if (signal) this.ready.next(true);
    return true;
  }

  get reminderOn(): boolean {
    // Without a stored time this is 0, so the first reminder is due at once.
    const last = Number(localStorage.getItem(LocationService.REMINDER_STORAGE_KEY) ?? 0);
    return Date.now() >= last + this.reminderDuration;
  }

  reminded(): void {
    localStorage.setItem(LocationService.REMINDER_STORAGE_KEY, String(Date.now()));
  }

  private isSamePlace({ latitude, longitude }: Coordinates): boolean {
    // Before the first position the left side is undefined, so nothing counts as the same place.
    return (
      this.location?.latitude.toFixed(2) === latitude.toFixed(2) &&
      this.location.longitude.toFixed(2) === longitude.toFixed(2)
    );
  }
}
