/*
 * Adapts one disclosed item to the general disclosure line. Details, key and adjustment go down to
 * the line as inputs; a changed amount or comment comes back up with the item's key attached, so a
 * host that listens to several items can tell them apart. Nothing is stored here: what the line
 * shows follows from the inputs alone.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag, flagOr } from '@app/ui/input-transforms';
import type { ManualAdjustment } from '@app/vehicle/record/condition/checklist-state-service';
import type { DisclosureDetails } from '@app/vehicle/record/model/appraisal';
import { DisclosureLineComponent } from './disclosure-line.component';

export interface ItemComment {
  key: string;
  comment: string;
}

/** What the dealer says of one ticked item. */
@Component({
  selector: 'condition-disclosure-details',
  imports: [DisclosureLineComponent, TranslatePipe],
  template: `
    <disclosure-line
      [name]="translationKey() | translate"
      [amount]="value()"
      [comment]="details().comment"
      [imageLabel]="hasPhotos() ? key() : null"
      [readOnly]="readOnly()"
      [allowRemove]="allowRemove()"
      (amountChanged)="valueChanged.emit({ key: key(), value: $event })"
      (commentChanged)="described.emit({ key: key(), comment: $event })"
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
  readonly details = input.required<DisclosureDetails>();
  readonly key = input.required<string>();
  readonly readOnly = input(false, { transform: flag });
  readonly translationKey = input<string | null>();
  readonly hasPhotos = input(true, { transform: flagOr(true) });

  readonly remove = output();
  readonly valueChanged = output<ManualAdjustment>();
  readonly described = output<ItemComment>();

  /**
   * An amount of 0 counts as none, because of `||`: with 0 in the details and an adjustment of
   * -200 the line gets -200. With neither it gets 0, as the line requires a number.
   */
  protected readonly value = computed(() => this.details().amount || (this.adjustmentValue() ?? 0));
}
