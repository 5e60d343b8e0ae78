/*
 * Takes a radius as a whole number, shows it at once and emits it as the filter value, with a
 * debounce set for typing.
 */
import { Component, OnInit, linkedSignal } from '@angular/core';
import { NumberInputComponent } from '@app/ui/forms/inputs/number-input.component';
import { BaseGridFilterDirective } from '@app/ui/grid/filters/base-grid-filter.directive';

const TYPING_PAUSE = 800;

/** How far from the user's own dealership the vehicles may stand. */
@Component({
  selector: 'ma-wholesale-radius-filter',
  imports: [NumberInputComponent],
  template: `
    <number-input
      isWhole
      placeholder="marketplaceAutomationList.filters.radius.placeholder"
      [value]="radius()"
      (onKeyup)="type($event)"
    />
  `,
})
export class MaWholesaleRadiusFilterComponent extends BaseGridFilterDirective implements OnInit {
  /**
   * Follows the filter value but can be overwritten by type, so the input keeps the latest entry
   * meanwhile. A value that is not a number shows as an empty radius.
   */
  protected readonly radius = linkedSignal(() => {
    const value = this.value();
    return typeof value === 'number' ? value : null;
  });

  override ngOnInit(): void {
    // Set first, so that the pause is in place when the base class initialises.
    this.setDebounceTime(TYPING_PAUSE);
    super.ngOnInit();
  }

  protected type(radius: number | null): void {
    this.radius.set(radius);
    this.emitChange([radius]);
  }
}
