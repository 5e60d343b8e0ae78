/*
 * Draws the mechanical checklist from the `mechanical` part of the disclosures store and, above it
 * in red, a note reported by the consumer. Events of the list go to inherited handlers, and
 * `toggle` hands the key to the category service. The note is read from the same state as the
 * list, so both change together.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { DisclosuresStore } from '@app/vehicle/record/condition/disclosures.store';
import { MechanicalDisclosuresStateService } from '@app/vehicle/record/condition/mechanical-disclosures-state.service';
import { ChecklistEditorBase } from './checklist-editor.base';
import { ConditionChecklistComponent } from './condition-checklist.component';

@Component({
  selector: 'mechanical-disclosures',
  imports: [BrontIconComponent, ConditionChecklistComponent, TranslatePipe],
  template: `
    @if (consumerNote(); as note) {
      <div class="consumer-note">
        <bront-icon name="error" [fontSizePx]="18" />
        <span>"{{ note }}" - {{ 'reportedByConsumer' | translate }}</span>
      </div>
    }
    <condition-checklist
      scanSection="mechanical"
      [state]="state()"
      [readOnly]="readOnly()"
      (toggled)="toggleAdjustment($event)"
      (valueChanged)="valueChanged($event)"
      (described)="describe($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    .consumer-note {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      color: var(--color-red);
      overflow-wrap: anywhere;
    }
  `,
})
export class MechanicalDisclosuresComponent extends ChecklistEditorBase {
  protected readonly category = inject(MechanicalDisclosuresStateService);

  protected readonly state = inject(DisclosuresStore).selectSignal(({ mechanical }) => mechanical);
  /** The one entry whose value is a text. */
  protected readonly consumerNote = computed(() => {
    const value: unknown = this.state().disclosures['mechanicalOtherNote']?.value;
    return typeof value === 'string' ? value : '';
  });

  protected override toggle(key: string): void {
    this.category.toggleSelected(key);
  }
}
