import { Component, computed, inject, input, signal } from '@angular/core';
import { Country } from '@app/core/common/country';
import { isValidZipForCountry } from '@app/core/common/patterns';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { isEqualDeep } from '@app/core/utils/records';
import { Subscription, timer } from 'rxjs';
import { flagOr } from '@app/ui/input-transforms';
import type { FilterValue } from '../model/search';
import type { GridStore } from '../store/grid-store';
import { BaseGridFilterDirective } from './base-grid-filter.directive';
import { FilterCountry, LocationFilterUtils } from './location-filter-utils';
import { LocationRadiusFilterControlsComponent } from './location-radius-filter-controls.component';

const TYPING_PAUSE = 1000;

interface LocationFilterControls {
  radius: number | null;
  country: FilterCountry;
  searchTerm: string | null;
}

/** Limits a list to the surroundings of a postal code. Its value is [radius, country, code]. */
@Component({
  selector: 'radius-location-filter',
  imports: [LocationRadiusFilterControlsComponent],
  template: `
    @if (controls(); as controls) {
      @if (userCountry) {
        <location-radius-filter-controls
          [containerPadded]="false"
          [hasSubmitButtonForSearchTerm]="false"
          [userCountry]="userCountry"
          [disabled]="gridLoading()"
          [isLoading]="gridLoading()"
          [searchTerm]="typedTerm()"
          [radius]="controls.radius"
          [selectedCountry]="controls.country"
          [allRadiusValue]="maxRadius()"
          [countryVisible]="countryVisible()"
          [customPlaceholder]="userCountry === Country.USA ? 'zipcode' : 'postalCode'"
          [searchTermValidationMessage]="zipErrorVisible() ? 'invalidZipcode' : null"
          (searchTextChanged)="type($event)"
          (countrySelected)="setControl('country', $event)"
          (radiusSelected)="setControl('radius', $event)"
        />
      }
    }
  `,
})
export class RadiusLocationFilterComponent extends BaseGridFilterDirective {
  readonly gridStore = input<GridStore | null>();
  /** The radius that stands for any distance. */
  readonly maxRadius = input<number | null>(null);
  readonly countryVisible = input(true, { transform: flagOr(true) });

  protected readonly Country = Country;
  protected readonly userCountry = inject(VexaService).userDealerCountry;
  protected readonly controls = signal<LocationFilterControls | null>(null);

  private readonly typedTerm = signal('');
  private pause = Subscription.EMPTY;

  protected readonly zipErrorVisible = computed(
    () => !!this.typedTerm() && !isValidZipForCountry(this.typedTerm(), this.userCountry),
  );

  override get grid(): GridStore {
    return this.gridStore() ?? super.grid;
  }

  /** What this filter itself sent says less than its controls show: they stay as they are. */
  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    if (this.isSending) return;
    this.pause.unsubscribe();
    const controls = this.buildControlsFromGridValue(Array.isArray(value) ? value : [value]);
    this.typedTerm.set(controls.searchTerm ?? '');
    this.controls.set(controls);
  }

  private buildControlsFromGridValue([radius, country, code]: FilterValue[]) {
    return {
      radius: radius == null ? this.maxRadius() : Number(radius),
      country:
        (country as FilterCountry | null) ??
        LocationFilterUtils.filterCountryOfDealer(this.userCountry),
      searchTerm: code == null ? null : String(code),
    };
  }

  protected type(term: string): void {
    this.typedTerm.set(term);
    this.pause.unsubscribe();
    this.pause = timer(TYPING_PAUSE).subscribe(() => this.setControl('searchTerm', term));
  }

  protected setControl<Key extends keyof LocationFilterControls>(
    key: Key,
    value: LocationFilterControls[Key],
  ): void {
    const controls = this.controls();
    if (!controls) return;
    this.controls.set({ ...controls, [key]: value });
    this.emitValueIfValid();
  }

  private emitValueIfValid(): void {
    const controls = this.controls();
    if (!controls) return;
    const { radius, country, searchTerm } = controls;
    const isValid = isValidZipForCountry(searchTerm, this.userCountry);
    // A mistyped code isn't everywhere: the list stays as it is until the code is mended.
    if (searchTerm && !isValid) return;
    this.emitChange(
      isValid
        ? [radius === null ? null : String(radius), country, searchTerm]
        : [null, country, null],
    );
  }

  override emitChange(values: FilterValue[]): void {
    if (!isEqualDeep(values, this.valuesInGrid())) super.emitChange(values);
  }

  /** Closing the filters confirms what was typed last. */
  override ngOnDestroy(): void {
    if (!this.pause.closed) {
      this.pause.unsubscribe();
      this.setControl('searchTerm', this.typedTerm());
    }
    super.ngOnDestroy();
  }
}
