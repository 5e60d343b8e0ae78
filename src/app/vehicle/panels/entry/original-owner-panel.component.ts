/*
 * Lets the user say whether the vehicle had one owner, more than one, or an unknown number, and
 * shows the resulting price. A choice goes to the owner state first, and then a debounced save of
 * the appraisal is requested.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import type { Choice } from '@app/ui/forms/inputs/choice';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { flag } from '@app/ui/input-transforms';
import { PanelHeaderComponent } from '@app/vehicle/frame/panel-header.component';
import type { Flag } from '@app/vehicle/record/model/appraisal';
import { OriginalOwnerStateService } from '@app/vehicle/record/sections/original-owner-state.service';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/**
 * The ids are the stored values, not owner counts: 1 means a single owner, 0 means two or more,
 * and null means unknown.
 */
const CHOICES: Choice[] = [
  { id: 1, label: '1' },
  { id: 0, label: '2+' },
  { id: null, label: 'unknown' },
];

@Component({
  selector: 'original-owner-panel',
  imports: [PanelHeaderComponent, SelectInputComponent, TranslatePipe],
  template: `
    <panel-header [title]="'owners' | translate" [price]="state().price" />
    <select-input
      data-qa="original-owner-value"
      [aria-label]="'owners'"
      [options]="choices"
      [value]="state().value"
      [disabled]="readOnly()"
      (onValueChange)="handleChange($event)"
    />
  `,
  styleUrl: './panel.scss',
})
export class OriginalOwnerPanelComponent {
  readonly readOnly = input(false, { transform: flag });

  private readonly owner = inject(OriginalOwnerStateService);
  private readonly appraisalStore = inject(AppraisalStore);
  protected readonly state = this.owner.selectSignal((state) => state);
  protected readonly choices = CHOICES;

  protected handleChange(value: number | null): void {
    // The cast relies on the choices above, which offer just 1, 0 and null. The value is set
    // before the save is requested.
    this.owner.setValue(value as Flag | null);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
