import { Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { calculatePanelAdjustment } from '@app/vehicle/record/condition/defects';
import type { Appraisal, PanelRecord } from '@app/vehicle/record/model/appraisal';
import type { ConditionAdjustments } from '@app/vehicle/record/model/vehicle';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { PanelDamageItemComponent } from './panel-damage-item.component';
import { PanelPhotosService } from './panel-photos.service';

export type PanelCountField = keyof Pick<
  Appraisal,
  'damagedPanelSliderValue' | 'repairedPanelSliderValue'
>;
export type PanelAmountField = keyof Pick<
  ConditionAdjustments,
  'panelsToRepair' | 'panelsRepairedWithBadCarfax' | 'panelsRepairedWithGoodCarfax'
>;

/** The panels behind one count of the body: each with its amount, or only their number. */
@Component({
  selector: 'panel-damage-list',
  imports: [BrontIconComponent, PanelDamageItemComponent, TranslatePipe],
  templateUrl: './panel-damage-list.component.html',
  styleUrl: './panel-damage-list.component.scss',
})
export class PanelDamageListComponent {
  /** The appraisal's own list, changed in place. */
  readonly panels = input<PanelRecord[] | null>();
  readonly title = input<string>('');
  readonly sliderKey = input.required<PanelCountField>();
  readonly amountKey = input.required<PanelAmountField>();

  readonly update = output();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly panelPhotos = inject(PanelPhotosService);

  protected readonly expanded = signal(false);
  protected readonly readOnly = inject(AppraisalReadOnlyService).selectSignal(
    ({ isReadOnly }) => isReadOnly,
  );
  protected readonly rows = this.appraisalStore.selectSignal(() => this.panels() ?? []);
  protected readonly adjustment = this.appraisalStore.selectSignal(({ appraisal, vehicle }) =>
    calculatePanelAdjustment(
      this.panels(),
      appraisal?.[this.sliderKey()],
      vehicle?.conditionadj?.[this.amountKey()],
    ),
  );
  protected readonly count = this.appraisalStore.selectSignal(
    ({ appraisal }) => appraisal?.[this.sliderKey()] ?? 0,
  );
  protected readonly isOpen = computed(() => this.expanded() && this.rows().length > 0);

  protected damageAmountChanged(): void {
    this.appraisalStore.saveAppraisalDebounced();
    this.update.emit();
  }

  protected removePanel(panel: PanelRecord): void {
    this.panelPhotos.remove(panel);
    const panels = this.panels() ?? [];
    panels.splice(panels.indexOf(panel), 1);
    if (panels.length === 0) this.clearCount();
    this.damageAmountChanged();
  }

  protected removeAllPanelDamage(): void {
    this.clearCount();
    this.damageAmountChanged();
  }

  private clearCount(): void {
    this.appraisalStore.setPartialAppraisal({ [this.sliderKey()]: 0 });
  }
}
