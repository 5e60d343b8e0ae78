/*
 * Finds similar vehicles by one of two searches, each on its own tab, and keeps the state of both
 * in a single filter value. That value is a text of JSON: what arrives from the grid is parsed
 * into controls, and what a tab or search reports is merged into them and sent out again. The
 * template draws from controls alone.
 */
import { Component, signal } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import type { FilterValue } from '@app/ui/grid/model/search';
import {
  AuctionSimilarVehicleSearchControls,
  AuctionSimilarVehicleSearchType,
} from '../model/similar-vehicles';
import { BaseAuctionGridFilterDirective } from './base-auction-grid-filter.directive';
import type { SimilarVehiclesSelection } from './base-similar-vehicles-search.directive';
import { SimilarVehiclesVinSearchComponent } from './similar-vehicles-vin-search.component';
import { SimilarVehiclesYmmtSearchComponent } from './similar-vehicles-ymmt-search.component';

const AuctionSimilarVehicleSearchTabs = [
  { id: AuctionSimilarVehicleSearchType.VIN, label: 'vin' },
  { id: AuctionSimilarVehicleSearchType.YMMT, label: 'ymmt' },
];

@Component({
  selector: 'auction-vehicles-similar-vehicles-filter',
  imports: [
    SimilarVehiclesVinSearchComponent,
    SimilarVehiclesYmmtSearchComponent,
    SimpleHorizontalTabsComponent,
  ],
  template: `
    <simple-horizontal-tabs
      fontSize="13px"
      [tabs]="tabs"
      [selectedTab]="controls().type"
      (tabSelected)="handleTabSelection($event)"
    />
    @if (controls().type === Type.YMMT) {
      <similar-vehicles-ymmt-search
        [searchTerm]="controls().ymmtSearchTerm"
        [selectedGuids]="controls().ymmtSelectedGuids"
        [gridLoading]="gridLoading()"
        (onSelection)="handleYmmtSearch($event)"
      />
    } @else {
      <similar-vehicles-vin-search
        [vin]="controls().vinSearchTerm"
        [selectedGuids]="controls().vinSelectedGuids"
        [gridLoading]="gridLoading()"
        (onSelection)="handleVinSearch($event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
    }
  `,
})
export class AuctionVehiclesSimilarVehiclesFilterComponent extends BaseAuctionGridFilterDirective {
  protected readonly Type = AuctionSimilarVehicleSearchType;
  protected readonly tabs = AuctionSimilarVehicleSearchTabs;
  /**
   * Starts from the defaults until the grid's value arrives, and is written only from there.
   */
  protected readonly controls = signal<Partial<AuctionSimilarVehicleSearchControls>>(
    AuctionSimilarVehicleSearchControls.create(),
  );

  /**
   * Changes are sent as a list of one text, and String() of such a list is that text itself, so
   * both forms parse alike. Null is kept apart because String(null) would be the word 'null'.
   */
  protected override onValueReceivedFromGridState(value: FilterValue | FilterValue[]): void {
    const text = value === null ? null : String(value);
    this.controls.set(AuctionSimilarVehicleSearchControls.parseFromString(text));
  }

  /**
   * Fields that the partial doesn't name keep their values: a change of tab sends only type, so
   * the terms and ticks of both searches survive it. The signal isn't touched here; the view
   * follows when the grid hands the value back.
   */
  emitChangeFromPartial(partial: Partial<AuctionSimilarVehicleSearchControls>): void {
    const controls = { ...this.controls(), ...partial };
    this.emitChange([AuctionSimilarVehicleSearchControls.toStringifiedJson(controls)]);
  }

  protected handleTabSelection(type: ChoiceId): void {
    this.emitChangeFromPartial({ type: type as AuctionSimilarVehicleSearchType });
  }

  /**
   * Term and ticks go out in one change, so that the filter never holds ticks beside the term of
   * an earlier search.
   */
  protected handleVinSearch({ searchTerm, guids }: SimilarVehiclesSelection): void {
    this.emitChangeFromPartial({ vinSearchTerm: searchTerm, vinSelectedGuids: guids });
  }

  protected handleYmmtSearch({ searchTerm, guids }: SimilarVehiclesSelection): void {
    this.emitChangeFromPartial({ ymmtSearchTerm: searchTerm, ymmtSelectedGuids: guids });
  }
}
