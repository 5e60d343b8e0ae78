/*
 * Keeps the filters of the search for buyers in one store for the whole application. The filter
 * controls write to it and the list subscribes to it, so the choices outlast the widget until a
 * login resets them.
 */
import { Injectable, inject } from '@angular/core';
import { BaseStore } from '@app/core/base/base-store';
import { VexaService } from '@app/core/session/vexa/vexa.service';

export interface RecommendedBuyerFilters {
  /** Buyers are sought around this postal code. */
  zip: string;
  includeNewCarDealers: boolean;
  /** Miles. */
  radius: number;
  radiusOptions: { value: number; label: string }[];
}

/**
 * The starting radius has to be the value of one of the options, or the select would mark none of
 * them.
 */
const createFilters = (zip?: string | null): RecommendedBuyerFilters => ({
  zip: zip ?? '',
  includeNewCarDealers: true,
  radius: 5,
  radiusOptions: [
    { value: 5, label: '5mi/8km' },
    { value: 20, label: '20mi/32km' },
    { value: 62, label: '62mi/100km' },
    { value: 186, label: '186mi/300km' },
  ],
});

@Injectable({ providedIn: 'root' })
export class RecommendedBuyerStateService extends BaseStore<RecommendedBuyerFilters> {
  constructor() {
    // Injected into a local constant because super() needs the user's postal code, and this cannot
    // be used before that call.
    const vexaService = inject(VexaService);
    super(createFilters(vexaService.user?.profile.contact_postal));
    // Another user seeks around another place.
    this.takeUntilDestroyed(vexaService.onLogin$).subscribe(() =>
      this.setState(createFilters(vexaService.user?.profile.contact_postal)),
    );
  }

  updateState(partial: Partial<RecommendedBuyerFilters>): void {
    this.setState(partial);
  }

  /**
   * Like the other setters it passes a single field and relies on setState to keep the rest.
   */
  setZip(zip: string): void {
    this.setState({ zip });
  }

  setRadius(radius: number): void {
    this.setState({ radius });
  }

  setIncludeNewCarDealers(includeNewCarDealers: boolean): void {
    this.setState({ includeNewCarDealers });
  }
}
