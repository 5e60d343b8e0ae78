/*
 * Puts a heading above the shared radius filter and hands it the filter's id, its type and the
 * grid's store. The inner control works on that store directly, so this class has no value of its
 * own to set up or pass back.
 */
import { Component } from '@angular/core';
import { BaseGridFilterDirective } from '@app/grid/filters/base-grid-filter.directive';
import { LocationFilterUtils } from '@app/grid/filters/location-filter-utils';
import { RadiusLocationFilterComponent } from '@app/grid/filters/radius-location-filter.component';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';

@Component({
  selector: 'inventory-pricing-location-filter',
  imports: [RadiusLocationFilterComponent, TranslatePipe],
  template: `
    <h3>{{ 'range' | translate }}</h3>
    <radius-location-filter
      [filterId]="filterId()"
      [filterType]="filterType()"
      [gridStore]="grid"
      [maxRadius]="ALL_RADIUS"
    />
  `,
  styles: `
    h3 {
      margin-bottom: var(--space-2);
      font: var(--text-normal) / 16px var(--font-medium);
    }
  `,
})
export class InventoryPricingLocationFilterComponent extends BaseGridFilterDirective {
  /**
   * A template sees only members of its class, so the constant is repeated here to serve as the
   * upper limit.
   */
  protected readonly ALL_RADIUS = LocationFilterUtils.ALL_RADIUS;

  /** The controls inside keep the value. */
  override ngOnInit(): void {}
}
