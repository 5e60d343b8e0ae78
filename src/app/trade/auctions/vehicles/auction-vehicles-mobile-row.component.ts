/*
 * Draws one auction vehicle as a mobile row: photo, vehicle details and status icon fill the
 * shell, and a footer adds lane, run, grade and a line of text. The record and the two shift flags
 * are inherited from the base cell, while the grid is looked up through the resolver by the search
 * service's mode. That grid's config supplies the row actions handed to the shell. Without a grid
 * or a record the template renders nothing.
 */
import { Component, computed, inject } from '@angular/core';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { MobileRowShellComponent } from '@app/ui/grid/view/tiles/mobile-row-shell.component';
import type { AuctionVehicle } from '@app/vehicle/record/model/auction-vehicle';
import { AppraisalMobileCellComponent } from '@app/vehicle/rows/appraisal-mobile-cell.component';
import { AuctionGridResolver } from '../grids/auction-grid-resolver';
import { AuctionsSearchService } from '../store/auctions-search.service';
import { AppraisalAuctionStatusIconComponent } from './appraisal-auction-status-icon.component';

/**
 * A lane or run that is null, empty or the number 0 gets no badge, and an empty grade drops its
 * label too. The span around the badges is rendered even when it holds none: `space-between` needs
 * that first child to keep the grade at the right edge.
 */
@Component({
  selector: 'auction-vehicles-mobile-row',
  imports: [
    AppraisalAuctionStatusIconComponent,
    AppraisalMobileCellComponent,
    MobileRowShellComponent,
    LabelPipe,
    TranslatePipe,
  ],
  template: `
    @let vehicle = record();
    @if (grid && vehicle) {
      <mobile-row-shell
        padding="5px"
        hasFooter
        [imageUrl]="vehicle._ext.firstPhotoUrlSmall"
        [actions]="actions()"
        [isShiftedLeft]="isShiftedLeft()"
        [isShiftedRight]="isShiftedRight()"
      >
        <appraisal-mobile-cell
          columnTwoContent
          [year]="vehicle.year"
          [make]="vehicle.make"
          [model]="vehicle.model"
          [style]="vehicle.trim"
          [vin]="vehicle.vin"
          [odometerDisplay]="vehicle._ext.odometerDisplayWithUnits"
          [grade]="vehicle._ext.gradeDisplay"
        />
        <appraisal-auction-status-icon
          columnThreeContent
          [auctionRecordAppraisal]="vehicle.appraisal"
        />
        <div footerRowContent class="footer">
          <div class="first">
            <span>
              @if (vehicle.lane_number) {
                <span class="badge"
                  >{{ 'auctions.lane' | translate }} {{ vehicle.lane_number }}</span
                >
              }
              @if (vehicle.run_number) {
                <span class="badge">{{ 'auctions.run' | translate }} {{ vehicle.run_number }}</span>
              }
            </span>
            @if (vehicle._ext.gradeDisplay; as grade) {
              <span>
                {{ 'grade' | label }}
                <strong>{{ grade }}</strong>
              </span>
            }
          </div>
          <div class="place">{{ vehicle._ext.mobileFooterDisplay }}</div>
        </div>
      </mobile-row-shell>
    }
  `,
  styles: `
    .footer {
      width: 100%;
      min-width: 0;
      font-size: 12px;
      line-height: 20px;
    }

    .first {
      display: flex;
      justify-content: space-between;
    }

    .badge {
      margin-right: var(--space-1);
      padding: 0 var(--space-1);
      border-radius: 4px;
      background: var(--color-lily-white);
    }

    .place {
      overflow: hidden;
      color: var(--color-dark-grey);
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class AuctionVehiclesMobileRowComponent extends BaseGridCellComponent<AuctionVehicle> {
  /**
   * Resolved once, while the row is constructed, so a later change of mode doesn't reach a row
   * that already exists.
   */
  protected readonly grid = inject(AuctionGridResolver).resolveGrid(
    inject(AuctionsSearchService).getMode(),
  );
  /**
   * The value of `view()` goes unused, but reading it inside `computed` makes the signals behind
   * it dependencies, so the actions are looked up again when they change. No grid or no
   * `rowActions` gives an empty list.
   */
  protected readonly actions = computed(() => {
    this.grid?.view();
    return this.grid?.gridConfig?.rowActions ?? [];
  });
}
