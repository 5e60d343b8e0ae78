/*
 * Shows a vehicle in a narrow grid cell: year, make and model on the first line, style on the
 * second, VIN and mileage on the third. The grid fills the inputs from paths in the row, and the
 * template reads them as signals, so the text follows each change. Lines without content keep
 * their height, which keeps rows equally tall.
 */
import { Component, computed, input } from '@angular/core';
import { joinNonEmpty } from '@app/core/utils/texts';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import { flagOr } from '@app/ui/input-transforms';
import type { LooseFlag } from '@app/vehicle/record/model/appraisal';

type Text = string | number | null;

/** A vehicle in three lines, for the phone rows of all vehicle lists. */
@Component({
  selector: 'appraisal-mobile-cell',
  template: `
    <div class="vehicle">{{ yearMakeModel() }}</div>
    <div>{{ style() }}</div>
    <div class="reading">
      @if (vin()) {
        <span class="vin">{{ vin() }} | </span>
      }
      <strong>{{ odometerDisplay() }}</strong>
    </div>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
      font-size: 12px;
      line-height: 16px;
    }

    div {
      overflow: hidden;
      min-height: 16px;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .vehicle {
      font: 13px / 18px var(--font-medium);
    }

    /* Where both don't fit, the mileage stays whole. */
    .reading {
      display: flex;
      gap: 3px;
    }

    .vin {
      overflow: hidden;
      color: var(--color-dark-grey);
      font-size: 11px;
      text-overflow: ellipsis;
    }

    strong {
      flex: none;
    }
  `,
})
export class AppraisalMobileCellComponent extends BaseGridCellComponent {
  /**
   * The columns pass their values under these names, as the keys of `vehiclePaths`, so an input
   * and its key must be renamed together.
   */
  readonly year = input<Text>();
  readonly make = input<Text>();
  readonly model = input<Text>();
  readonly style = input<Text>();
  readonly vin = input<Text>();
  readonly odometerDisplay = input<Text>();

  /** Callers bind these; the three lines don't show them. */
  readonly carfaxIcon = input<Text>();
  readonly autocheckStatus = input<Text>();
  readonly hasBadVhr = input<LooseFlag>();
  readonly kestrinStatus = input<Text>();
  readonly salesRepFirstLastName = input<Text>();
  readonly dealershipName = input<Text>();
  readonly fourthRowMutedText = input<Text>();
  readonly showVhrIcons = input(true, { transform: flagOr(true) });
  readonly grade = input<Text>();

  /**
   * Missing parts leave no gap: a year and a model without a make are joined by one space.
   */
  protected readonly yearMakeModel = computed(() =>
    joinNonEmpty([this.year(), this.make(), this.model()], ' '),
  );
}
