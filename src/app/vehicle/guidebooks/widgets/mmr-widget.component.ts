/*
 * Shows the MMR valuation in a guidebook card: a trim selector, the adjusted prices with their
 * range, and a table of historical values. The template tests loading first, then error, then
 * info, so the content appears only when neither of the first two holds. Choices of area and trim
 * go straight to the service, and the view follows from the signals of the base class.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { LoaderComponent } from '@app/ui/display/loader.component';
import { type MmrVehicleInfo, MmrService } from '../books/mmr.service';
import { GuidebookErrorBannerComponent } from '../controls/guidebook-error-banner.component';
import { BookWidgetBase } from './book-widget-base';
import { GuidebookWidgetMmrAdjustmentsComponent } from './guidebook-widget-mmr-adjustments.component';
import { GuidebookWidgetTrimSelectorComponent } from './guidebook-widget-trim-selector.component';
import {
  GuidebookWidgetValuationTableComponent,
  type WidgetRow,
} from './guidebook-widget-valuation-table.component';
import { GuidebookWidgetComponent } from './guidebook-widget.component';

@Component({
  selector: 'mmr-widget',
  imports: [
    GuidebookErrorBannerComponent,
    GuidebookWidgetComponent,
    GuidebookWidgetMmrAdjustmentsComponent,
    GuidebookWidgetTrimSelectorComponent,
    GuidebookWidgetValuationTableComponent,
    LoaderComponent,
    TranslatePipe,
  ],
  template: `
    <guidebook-widget
      [title]="title | translate"
      [logo]="logo"
      [options]="bookInfo()?.formattedAreas"
      [selectedOption]="bookInfo()?.selectedArea"
      [readOnly]="isReadOnly()"
      [isError]="isError()"
      (onOptionSelect)="book.updatePackagedViewAreaChange($event)"
      (print)="openPrint('')"
      (open)="openPage()"
    >
      @if (isLoading()) {
        <loader cover="container" />
      } @else if (isError()) {
        <guidebook-error-banner [hasFailed]="valuation()?.hasFailed" />
      } @else if (info(); as info) {
        <guidebook-widget-trim-selector
          [trims]="info.trims"
          [selectedTrim]="info.selectedTrim"
          [readOnly]="isReadOnly()"
          (onTrimSelect)="book.updatePackagedViewSelectedVehicle($event)"
        />
        <guidebook-widget-mmr-adjustments
          [prices]="info.allAdjustedValues.baseAndAdjustedValues"
          [rangeLow]="info.allAdjustedValues.lowRange"
          [rangeHigh]="info.allAdjustedValues.highRange"
        />
        <guidebook-widget-valuation-table
          [tableTitle]="info.historyTitle"
          [conditions]="info.historicalValues.order"
          [rows]="rows()"
        />
      }
    </guidebook-widget>
  `,
})
export class MmrWidgetComponent extends BookWidgetBase<MmrVehicleInfo> {
  /**
   * Used by the template directly, for area and trim changes.
   */
  protected readonly book = inject(MmrService);
  /**
   * Turns the two historical series into table rows, mileage first and value last, where the table
   * sets off its closing row. No markets are passed to the table, so its corner shows
   * historyTitle.
   */
  protected readonly rows = computed((): WidgetRow[] => {
    // The empty object lets the destructuring work before info has arrived; historicalValues is
    // then undefined and the result an empty list.
    const { historicalValues } = this.info() ?? {};
    return historicalValues
      ? [
          { key: 'mileage', ...historicalValues.mileage },
          { key: 'guidebook.value', ...historicalValues.value },
        ]
      : [];
  });
}
