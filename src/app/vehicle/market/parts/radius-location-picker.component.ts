/*
 * Lets the user choose radius, country and place for the market search in a dropdown under a line
 * of text. MarketCheckService holds the chosen values; this component keeps only whether the popup
 * is open and what is typed. Radius and country go straight to setControls and close the popup,
 * while a typed place is looked up first and closes it when the lookup completes with a result.
 * Both ways end by telling the scorecard that the location changed.
 */
import { Component, ElementRef, Injector, inject, signal } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { closeOnEscape } from '@app/ui/dialogs/escape';
import { swallowOutsideClicks } from '@app/ui/dialogs/outside-clicks';
import { LocationFilterUtils } from '@app/ui/grid/filters/location-filter-utils';
import { LocationRadiusFilterControlsComponent } from '@app/ui/grid/filters/location-radius-filter-controls.component';
import { ClickOutsideDirective } from '@app/ui/inputs/click-outside.directive';
import { MarketCheckService } from '../store/market-check.service';
import { ScorecardStateService } from '../store/scorecard-state.service';
import type { VehicleSearchControls } from '../store/search-controls';
import { RadiusLocationPickerDropdownToggleComponent } from './radius-location-picker-dropdown-toggle.component';

/** Where the market is searched. Every choice counts at once and is kept for the user. */
@Component({
  selector: 'radius-location-picker',
  imports: [
    ClickOutsideDirective,
    LocationRadiusFilterControlsComponent,
    RadiusLocationPickerDropdownToggleComponent,
  ],
  template: `
    <div class="picker" (clickOutside)="closeAndClearPopup()">
      <radius-location-picker-dropdown-toggle
        [locationDisplay]="state().locationDisplay"
        [radius]="state().controls?.radius ?? null"
        [maxRadius]="maxRadius"
        [isPlaceMissing]="!state().fetching && !state().controls?.location"
        [isOpen]="dropdownVisible()"
        [readOnly]="market.isPrintedCr"
        (toggleClicked)="toggleDropdown()"
      />
      @if (dropdownVisible()) {
        <div class="dropdown" data-qa="radius-location-picker-dropdown">
          <location-radius-filter-controls
            [userCountry]="userCountry"
            [radius]="state().controls?.radius ?? null"
            [allRadiusValue]="maxRadius"
            [hasNoResults]="!!state().noResults"
            [isLoading]="state().fetching"
            [selectedCountry]="state().controls?.country ?? null"
            [locationDisplay]="state().locationDisplay"
            [searchTerm]="locationSearchText()"
            (searchTextChanged)="locationSearchText.set($event)"
            (searchExecuted)="search()"
            (radiusSelected)="choose({ radius: $event ?? maxRadius })"
            (countrySelected)="choose({ country: $event })"
          />
        </div>
      }
    </div>
  `,
  styles: `
    .picker {
      display: inline-block;
    }

    // Begins where the sentence does: beside it there may be no room.
    .dropdown {
      position: absolute;
      z-index: var(--layer-dropdown);
      left: 0;
      width: 300px;
      max-width: 100%;
      margin-top: var(--space-1);
      border-radius: 6px;
      background: var(--color-white);
      box-shadow: var(--shadow-popup);
    }
  `,
})
export class RadiusLocationPickerComponent extends BaseComponent {
  protected readonly market = inject(MarketCheckService);
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * Also stands in when the controls report no radius, so choosing "all" stores this number and
   * not null.
   */
  protected readonly maxRadius = LocationFilterUtils.ALL_RADIUS;
  protected readonly userCountry = inject(VexaService).userDealerCountry;
  /**
   * The whole state as one signal: the template reads controls, fetching and noResults from the
   * same snapshot.
   */
  protected readonly state = this.market.selectSignal((state) => state);
  protected readonly dropdownVisible = signal(false);
  protected readonly locationSearchText = signal('');
  /**
   * The text last sent off, to tell whether a completed lookup still belongs to the field. After a
   * search for "Columbus", typing "Dayton" before the reply makes the two differ, and the popup
   * stays open.
   */
  private searched = '';

  constructor() {
    super();
    closeOnEscape(() => this.closeByKey(), this.dropdownVisible);
    swallowOutsideClicks(this.dropdownVisible);
    this.takeUntilDestroyed(this.market.latLongSearchCompleted).subscribe(() => {
      // The user's own postal code may be found after the popup was opened, or another place be
      // in the field by now.
      const isChosen =
        this.market.initializationCompleted && this.searched === this.locationSearchText();
      // Without a result the popup stays open, because its controls are what shows hasNoResults,
      // and the text is kept for correction.
      if (isChosen && !this.market.getState().noResults) this.closeAndClearPopup();
    });
    // Last, so that the subscription above is already there if a lookup completes while init runs.
    this.market.init();
  }

  /**
   * Closing this way keeps the typed text, unlike closeAndClearPopup, so it is there again at the
   * next opening.
   */
  protected toggleDropdown(): void {
    this.dropdownVisible.update((isVisible) => !isVisible);
  }

  /**
   * Takes just the control that changed; the template sends either a radius or a country.
   */
  protected choose(controls: Partial<VehicleSearchControls>): void {
    this.market.setControls(controls);
    this.dropdownVisible.set(false);
    // After setControls, so the scorecard is told when the new controls have been handed over.
    this.updateScorecard();
  }

  protected async search(): Promise<void> {
    // Noted before the lookup starts, as the completion handler compares against it and may run
    // before the await returns.
    this.searched = this.locationSearchText();
    await this.market.searchForAddressInfo(this.searched);
    // Waits for the lookup: told earlier, the scorecard could still work with the former place.
    this.updateScorecard();
  }

  protected closeByKey(): void {
    // Moves the focus before the popup and the field in it are removed, else it would be lost with
    // them. The first button in the element is the toggle, which precedes the dropdown. Focus is
    // left alone when nothing was open.
    if (this.dropdownVisible()) this.element.querySelector('button')?.focus();
    this.closeAndClearPopup();
  }

  /**
   * Called for clicks outside, for Escape and after a successful lookup; harmless when the popup
   * is already closed.
   */
  protected closeAndClearPopup(): void {
    this.dropdownVisible.set(false);
    this.locationSearchText.set('');
  }

  /** Fetched only now: it asks for figures as soon as it is there. */
  private updateScorecard(): void {
    this.injector.get(ScorecardStateService).locationChanged();
  }
}
