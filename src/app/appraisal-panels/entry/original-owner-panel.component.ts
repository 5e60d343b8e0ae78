/*
 * Lets the user say how many owners the vehicle had and shows the price that goes with the answer.
 * The value and price are read from the owner state service; a change is written there first and
 * then saved through the appraisal store, so the panel keeps no copy of its own.
 */
import { Component, inject, input } from '@angular/core';
import type { Flag } from '@app/appraisal/record/appraisal';
import { OriginalOwnerStateService } from '@app/appraisal/sections/original-owner-state.service';
import { AppraisalStore } from '@app/appraisal/store/appraisal.store';
import type { Choice } from '@app/forms/inputs/choice';
import { SelectInputComponent } from '@app/forms/inputs/select-input.component';
import { TranslatePipe } from '@app/shell/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { PanelHeaderComponent } from '../panel-header.component';

/**
 * The ids are the values that get stored. 0 and null are different answers, '2+' and 'unknown', so
 * a test for falsy values would mix them up.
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
    // The cast holds because the select offers only the ids of CHOICES: 1, 0 and null.
    this.owner.setValue(value as Flag | null);
    this.appraisalStore.saveAppraisalDebounced();
  }
}
