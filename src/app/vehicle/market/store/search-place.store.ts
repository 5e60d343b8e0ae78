import { inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { isValidZipForCountry } from '@app/core/common/patterns';
import { LocalSession } from '@app/core/platform/local-session';
import { describeFailure } from '@app/core/session/http/errors';
import type { QueryParams } from '@app/core/session/http/request';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { UserScope } from '@app/core/state/user-scope';
import { isEqualDeep, parseJson } from '@app/core/utils/records';
import { LocationFilterUtils } from '@app/ui/grid/filters/location-filter-utils';
import {
  BehaviorSubject,
  type Observable,
  Subject,
  defer,
  firstValueFrom,
  from,
  of,
  switchMap,
} from 'rxjs';
import { GoogleMapsService } from './google-maps.service';
import { MarketCheckState } from './market-check-state';
import { type VehicleSearchControls, areValidControls } from './search-controls';

const STORAGE_KEY = 'radius-location';

/** Where the market is searched: around the user's own place until he chooses another one. */
export abstract class SearchPlaceStore extends BaseStore<MarketCheckState> {
  /** After each look-up of a place that got an answer, a place found or not. */
  readonly latLongSearchCompleted = new Subject<void>();
  /** Each choice of a place, radius or country, also when it repeats the one before. */
  readonly vehicleSearchControls$: Observable<VehicleSearchControls | null>;

  /** Shows what a condition report was made with. */
  isPrintedCr = false;

  private readonly vexaService = inject(VexaService);
  private readonly maps = inject(GoogleMapsService);

  private readonly controls$ = new BehaviorSubject<VehicleSearchControls | null>(null);
  private newestLookUp = Promise.resolve();

  constructor() {
    super(MarketCheckState.create());
    this.vehicleSearchControls$ = this.controls$.asObservable();
    inject(UserScope).onEnd(() => this.forgetUser());
    this.takeUntilDestroyed(this.vexaService.onLogin$).subscribe(() => this.init());
  }

  get controls(): VehicleSearchControls | null {
    return this.state.controls;
  }

  get latitude(): number | null {
    return this.controls?.location?.latitude ?? null;
  }

  get longitude(): number | null {
    return this.controls?.location?.longitude ?? null;
  }

  get radius(): number | null {
    return this.controls?.radius ?? null;
  }

  get country(): VehicleSearchControls['country'] | null {
    return this.controls?.country ?? null;
  }

  override init(): void {
    if (this.didInit || this.state.fetching) return;
    const saved = this.savedControls();
    if (saved) {
      this.setState({ controls: saved, locationDisplay: saved.location?.name ?? null });
      super.init();
      return;
    }
    void this.startAtHome();
  }

  /** Whoever has changed to a dealership of the other country lives far from its market. */
  private get homePostalCode(): string | null {
    const { contact_postal, dealer } = this.vexaService.user?.profile ?? {};
    const isNear = isValidZipForCountry(contact_postal, dealer?.country);
    return (isNear ? contact_postal : dealer?.contact_postal) ?? contact_postal ?? null;
  }

  /** The place of the user's own postal code, with everything that is on offer. */
  private async startAtHome(): Promise<void> {
    const postalCode = this.homePostalCode;
    // Not told to anybody yet: without a place there is nothing to search.
    Object.assign(this.state, { locationDisplay: postalCode, controls: this.defaultControls() });
    if (postalCode) await this.searchForAddressInfo(postalCode);
    super.init();
  }

  /** Looks the user's own place up once more: a failure at the login would empty the market for good. */
  findMissingPlace(): Observable<unknown> {
    const postalCode = this.homePostalCode;
    const { fetching, noResults } = this.state;
    if (this.latitude || !postalCode || fetching || noResults) return of(null);
    return from(this.searchForAddressInfo(postalCode));
  }

  private defaultControls(): VehicleSearchControls {
    const country = this.vexaService.isCanadaUser ? 'CA' : 'US';
    const { dealerId } = this;
    return { location: null, radius: LocationFilterUtils.ALL_RADIUS, country, dealerId };
  }

  private get dealerId(): number | undefined {
    return this.vexaService.user?.profile.dealer?.id;
  }

  /** Those that don't say where they were chosen are taken for the dealership's own, once. */
  private savedControls(): VehicleSearchControls | null {
    const { dealerId } = this;
    const saved = [
      this.vexaService.userLocalMarketConfig,
      parseJson(LocalSession.getItem(STORAGE_KEY)),
    ].find(areValidControls);
    return saved && (saved.dealerId ?? dealerId) === dealerId ? { ...saved, dealerId } : null;
  }

  setControls(partial: Partial<VehicleSearchControls>): void {
    const controls = this.state.controls ?? this.defaultControls();
    this.setState({ controls: { ...controls, ...partial } });
  }

  /** Never rejects. The place asked for last counts: whoever waits for another one waits for it. */
  searchForAddressInfo(term: string): Promise<void> {
    const lookUp: Promise<void> = this.lookUp(term, () => lookUp === this.newestLookUp);
    this.newestLookUp = lookUp;
    return lookUp;
  }

  private async lookUp(term: string, isNewest: () => boolean): Promise<void> {
    this.setState({ fetching: true });
    try {
      const reply = await firstValueFrom(this.maps.getLatLong(term));
      if (!isNewest()) return await this.newestLookUp;
      if (reply.status === 'ZERO_RESULTS') {
        console.log(`No geocode result found for search term: ${term}`);
        this.setState({ fetching: false, noResults: true });
      } else {
        const location = this.maps.getLatitudeLongitudeNameFromGeocodeResponse(reply);
        this.setState({
          controls: { ...(this.state.controls ?? this.defaultControls()), location },
          locationDisplay: location.name,
          fetching: false,
          noResults: false,
        });
      }
      this.latLongSearchCompleted.next();
    } catch (error) {
      if (!isNewest()) return this.newestLookUp;
      console.error('Error searching for address info.', describeFailure(error));
      this.setState({ fetching: false });
    }
  }

  /** New controls are told to the searches and kept for the user's next visit. */
  override setState(partial: Partial<MarketCheckState>): MarketCheckState | undefined {
    const state = super.setState(partial);
    const { controls } = partial;
    if (controls) {
      LocalSession.setItem(STORAGE_KEY, JSON.stringify(controls));
      if (!isEqualDeep(controls, this.vexaService.userLocalMarketConfig)) {
        void this.vexaService.updateUserFromControls(controls);
      }
      this.controls$.next(controls);
    }
    return state;
  }

  /** For a reader without a session: nothing is asked for or kept any more. */
  setDataForPrintedCr(partial: Partial<MarketCheckState>): void {
    this.isPrintedCr = true;
    super.setState(partial);
    this.controls$.next(this.state.controls);
    super.init();
  }

  /** New users' own place is still being looked up when they open their first appraisal. */
  protected withPlace<T>(ask: (place: QueryParams) => Observable<T>): Observable<T> {
    return defer(() => {
      if (!this.latitude) this.init();
      if (this.latitude) return of(null);
      return this.initializationCompleted$.pipe(switchMap(() => this.findMissingPlace()));
    }).pipe(
      switchMap(() => {
        const { latitude, longitude, radius } = this;
        return ask({ latitude, longitude, radius });
      }),
    );
  }

  private forgetUser(): void {
    this.newestLookUp = Promise.resolve();
    this.didInit = false;
    this.initialized$.next(false);
    this.resetForNewUser();
    this.controls$.next(null);
  }
}
