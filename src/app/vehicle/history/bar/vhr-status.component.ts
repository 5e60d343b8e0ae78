/*
 * Draws a small translated label, red by default. In consumer mode together with `isPalvero` or
 * `isOmbrin` the host gets the `brand` class and its other red. It does not check the history
 * itself, so its parent has to decide when to show it.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';

/** Marks a price or a vehicle whose history is bad. */
@Component({
  selector: 'vhr-status',
  imports: [TranslatePipe],
  template: `{{ 'vhr' | translate }}`,
  styles: `
    :host {
      display: inline-block;
      padding: 0 5px;
      border-radius: 3px;
      background: var(--color-red);
      color: var(--color-white);
      font: 11px / 18px var(--font-medium);
    }

    :host(.brand) {
      background: var(--color-palvero-red);
    }
  `,
  host: { '[class.brand]': 'hasBrandRed()' },
})
export class VhrStatusComponent {
  protected readonly hasBrandRed = inject(BrontideModeStateService).selectSignal(
    ({ isConsumerMode, isPalvero, isOmbrin }) => !!isConsumerMode && (isPalvero || isOmbrin),
  );
}
