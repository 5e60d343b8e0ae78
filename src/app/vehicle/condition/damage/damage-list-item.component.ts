import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { flagOr, or } from '@app/ui/input-transforms';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { DisclosureLineComponent } from '../parts/disclosure-line.component';

/** One damage. Its record is the appraisal's own and changed in place. */
@Component({
  selector: 'damage-list-item',
  imports: [DisclosureLineComponent],
  template: `
    <disclosure-line
      closedIcon="chevron_right"
      [name]="description()"
      [amount]="value()"
      [comment]="defect().comment"
      [imageLabel]="type()"
      [images]="defect().defect.pics"
      [readOnly]="readOnly()"
      (amountChanged)="changeAmount($event)"
      (commentChanged)="defect().comment = $event"
      (commentDone)="defectChanged.emit(defect())"
      (remove)="defectRemoved.emit(defect())"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class DamageListItemComponent {
  readonly defect = input.required<DefectRecord>();
  /** Under which its photos are stored. */
  readonly type = input('', { transform: or('') });
  readonly readOnly = input(true, { transform: flagOr(true) });

  readonly defectChanged = output<DefectRecord>();
  readonly defectRemoved = output<DefectRecord>();

  protected readonly value = linkedSignal(() => this.defect().amt);
  protected readonly description = computed(() => {
    const { location, issue } = this.defect();
    return capitalizeWords(`${location.trim()} ${issue}`);
  });

  protected changeAmount(amount: number): void {
    this.defect().amt = amount;
    this.value.set(amount);
    this.defectChanged.emit(this.defect());
  }
}

const capitalizeWords = (text: string): string =>
  text.replace(/(^|\s)\S/g, (start) => start.toUpperCase());
