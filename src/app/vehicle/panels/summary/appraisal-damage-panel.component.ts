/*
 * Prepares the price, the damages and, for the body, the counted panels that the damage summary
 * shows. The type input chooses the slice of the disclosures store for price and damages. The
 * panel blocks are worked out from the complete appraisal and the vehicle instead, through the
 * pricing functions, so they don't come from that slice.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { dollarDisplay } from '@app/core/utils/numbers';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { DamageGraphicComponent } from '@app/vehicle/condition/graphics/damage-graphic.component';
import {
  calculatePanelAdjustment,
  tablesOfPanels,
} from '@app/vehicle/record/pricing/condition/damage';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalPanelDamageListComponent } from './appraisal-panel-damage-list.component';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { PhotoTileComponent } from './photo-tile.component';

/** The damages of the body, the interior or the glass, on a drawing and as a list. */
@Component({
  selector: 'appraisal-damage-panel',
  imports: [
    AppraisalPanelComponent,
    AppraisalPanelDamageListComponent,
    DamageGraphicComponent,
    FormattedPriceComponent,
    PhotoTileComponent,
    TranslatePipe,
  ],
  templateUrl: './appraisal-damage-panel.component.html',
  styleUrl: './appraisal-damage-panel.component.scss',
})
export class AppraisalDamagePanelComponent {
  /**
   * The value is also the key into the disclosures state, so it has to match a section there that
   * holds a price and damages.
   */
  readonly type = input.required<'body' | 'interior' | 'glass'>();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly disclosures = inject(DisclosuresStore).selectSignal((state) => state);
  /**
   * The selector ignores the state it could be passed and asks the store for the assembled
   * appraisal. The result can be empty, which panelBlocks checks for.
   */
  private readonly appraisal = this.appraisalStore.selectSignal(() =>
    this.appraisalStore.getCompleteAppraisal(),
  );
  protected readonly vehicle = this.appraisalStore.selectSignal(({ vehicle }) => vehicle);

  protected readonly price = computed(() => this.disclosures()[this.type()].price);
  protected readonly defect_list = computed(() => this.disclosures()[this.type()].damages);

  /** Only the body has panels. Without a list of them their number counts. */
  protected readonly panelBlocks = computed(() => {
    // Both signals are read before the early return. Without an appraisal, or for the interior and
    // the glass, there are no blocks.
    const appraisal = this.appraisal();
    if (!appraisal || this.type() !== 'body') return [];
    // The order of the pair matters: the first table prices panels still to be repaired, the
    // second those already repaired.
    const [toRepair, repaired] = tablesOfPanels(appraisal, this.vehicle());
    const { damagePanels, repairedPanels } = appraisal;
    // A slider value other than 0 wins over the length of the list. With the slider at 5 and 3
    // panels listed the count is 5; with the slider at 0 it is 3. Blocks that count 0 are dropped
    // before the total is calculated, so calculatePanelAdjustment isn't asked about them.
    return [
      {
        label: 'panelsNeedingRepair',
        count: appraisal.damagedPanelSliderValue || (damagePanels?.length ?? 0),
        panels: damagePanels ?? [],
        amounts: toRepair,
      },
      {
        label: 'previouslyRepairedPanels',
        count: appraisal.repairedPanelSliderValue || (repairedPanels?.length ?? 0),
        panels: repairedPanels ?? [],
        amounts: repaired,
      },
    ]
      .filter(({ count }) => count > 0)
      .map((block) => ({
        ...block,
        total: calculatePanelAdjustment(block.panels, block.count, block.amounts),
      }));
  });

  /**
   * Forces the amount below zero before formatting, so 250, -250 and '250' all read as a deduction
   * of 250. When the formatter returns nothing, the text is empty.
   */
  protected deduction(amount: number | string | null): string {
    return dollarDisplay(-Math.abs(Number(amount))) ?? '';
  }
}
