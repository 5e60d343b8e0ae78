/*
 * Turns one inventory record into the texts and warnings that a phone shows for it. All of it is
 * worked out in a single computed value, so the template needs one check for a missing record and
 * no logic of its own. The texts come from the list's formatters, the warnings from the raw
 * numbers.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { BaseGridCellComponent } from '@app/ui/grid/view/table/base-grid-cell.component';
import {
  InventoryListFormatters as Formatters,
  InventoryListRecord,
} from '../inventory-list-record';
import { InventoryListPhotoComponent } from './inventory-list-photo.component';

/** From here on a vehicle has stood for too long. */
const LONG_ON_LOT = 60;

/** A vehicle on phones. */
@Component({
  selector: 'inventory-mobile-row',
  imports: [InventoryListPhotoComponent, LabelPipe, TranslatePipe],
  templateUrl: './inventory-mobile-row.component.html',
  styleUrl: './inventory-mobile-row.component.scss',
})
export class InventoryMobileRowComponent extends BaseGridCellComponent<InventoryListRecord> {
  private readonly translation = inject(TranslationService);
  private readonly vexaService = inject(VexaService);

  protected readonly view = computed(() => {
    const row = this.record();
    if (!row) return null;
    // Strictly more than the limit: 60 days are not highlighted, 61 are. An unknown number counts
    // as 0.
    const highlightDom = (row.days_on_lot ?? 0) > LONG_ON_LOT;
    // Only a loss stands out; a profit of 0 or an unknown one does not. The same goes for `water`.
    const highlightProfit = (row.profit ?? 0) < 0;
    const highlightWater = (row.water ?? 0) < 0;
    // One warning is enough for `needsAttention`: 45 days, a profit of 200 and a water of -50 set
    // only `highlightWater`, and with it `needsAttention`.
    return {
      name: Formatters._yearMakeModel(row),
      odometer: Formatters._odometer(row, this.vexaService.odometerUnits),
      retailListPrice: Formatters._retailListPrice(row),
      depreciation: Formatters._monthlyDepreciation(
        row,
        this.translation.translate('inventoryList.month'),
      ),
      dom: Formatters._dom(row),
      profit: Formatters._profit(row),
      water: Formatters._water(row),
      highlightDom,
      highlightProfit,
      highlightWater,
      needsAttention: highlightDom || highlightProfit || highlightWater,
    };
  });
}
