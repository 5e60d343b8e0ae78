/*
 * Offers the possible key counts as tick boxes and stores the ticked one. The state holds a single
 * value, so ticking another count replaces the first. No boxes are drawn until the adjustments are
 * there.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { flag } from '@app/ui/input-transforms';
import { AdjustmentItemComponent } from '@app/vehicle/condition/parts/adjustment-item.component';
import { PanelHeaderComponent } from '@app/vehicle/frame/panel-header.component';
import { KeysStateService } from '@app/vehicle/record/sections/keys-state.service';

/**
 * Each entry is both a key into the adjustments and the value that is stored and compared
 * strictly, so the mix of numbers and the text "3+" has to stay as it is.
 */
const COUNTS = [0, 1, 2, '3+'] as const;
type KeyCount = (typeof COUNTS)[number];

/** How many keys come with the vehicle. */
@Component({
  selector: 'keys-panel',
  imports: [AdjustmentItemComponent, PanelHeaderComponent, TranslatePipe],
  template: `
    <panel-header [title]="'keys' | translate" [price]="state().price" />
    @if (state().adjustments; as amounts) {
      <div class="items" role="group" [attr.aria-label]="'keys' | translate">
        @for (count of counts; track count) {
          <adjustment-item
            [label]="'' + count"
            [value]="amounts[count]"
            [showValue]="false"
            [checked]="state().value === count"
            [readOnly]="readOnly()"
            (onChange)="setKeyCount(count, $event.checked)"
          />
        }
      </div>
    }
  `,
  styleUrl: './panel.scss',
})
export class KeysPanelComponent {
  readonly readOnly = input(false, { transform: flag });

  private readonly keys = inject(KeysStateService);
  protected readonly state = this.keys.selectSignal((state) => state);
  protected readonly counts = COUNTS;

  protected setKeyCount(count: KeyCount, isChecked: boolean): void {
    // Unticking clears the answer to null, which differs from 0: ticking 0 stores "no keys", and
    // unticking it stores "not answered".
    this.keys.setValue(isChecked ? count : null);
  }
}
