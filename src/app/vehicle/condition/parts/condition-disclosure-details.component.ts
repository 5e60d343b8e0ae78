import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag, flagOr } from '@app/ui/input-transforms';
import type { ManualAdjustment } from '@app/vehicle/record/condition/checklist-state-service';
import type { DisclosureDetails } from '@app/vehicle/record/model/appraisal';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { DisclosureLineComponent } from './disclosure-line.component';

const TYPING_PAUSE = 700;

/** What the dealer says of one ticked item. */
@Component({
  selector: 'condition-disclosure-details',
  imports: [DisclosureLineComponent, TranslatePipe],
  template: `
    <disclosure-line
      [name]="translationKey() | translate"
      [amount]="value()"
      [amountPause]="typingPause"
      [comment]="details().comment"
      [imageLabel]="hasPhotos() ? key() : null"
      [readOnly]="readOnly()"
      [allowRemove]="allowRemove()"
      (amountChanged)="valueChanged.emit({ key: key(), value: $event })"
      (commentChanged)="details().comment = $event"
      (commentDone)="save()"
      (remove)="remove.emit()"
    />
  `,
  styles: `
    :host {
      display: block;
      text-transform: uppercase;
    }
  `,
  host: { '[attr.data-qa]': "'details-' + key()" },
})
export class ConditionDisclosureDetailsComponent {
  readonly adjustmentValue = input<number | null>();
  readonly allowRemove = input(true, { transform: flagOr(true) });
  /** The appraisal's own record: the description is written into it. */
  readonly details = input.required<DisclosureDetails>();
  readonly key = input.required<string>();
  readonly readOnly = input(false, { transform: flag });
  readonly translationKey = input<string | null>();
  readonly hasPhotos = input(true, { transform: flagOr(true) });

  readonly remove = output();
  readonly valueChanged = output<ManualAdjustment>();

  private readonly appraisalStore = inject(AppraisalStore);

  protected readonly typingPause = TYPING_PAUSE;
  protected readonly value = computed(() => {
    // Read first: a change of it also tells of an amount written into the details.
    const adjustment = this.adjustmentValue() ?? 0;
    return this.details().amount || adjustment;
  });

  protected save(): void {
    this.appraisalStore.saveAppraisalDebounced();
  }
}
