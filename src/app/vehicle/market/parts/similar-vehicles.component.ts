/*
 * Says that a search is running or how many similar vehicles it found, as the opening half of a
 * sentence.
 */
import { Component, computed, input } from '@angular/core';
import { isSingular } from '@app/core/common/count-text';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { NumberDisplayPipe } from '@app/ui/display/number-display.pipe';
import { flag } from '@app/ui/input-transforms';

/** Begins the sentence that the radius and the place end. */
@Component({
  selector: 'similar-vehicles',
  imports: [NumberDisplayPipe, TranslatePipe],
  template: `
    @if (fetching()) {
      {{ 'lookingForVehicles' | translate }}
    } @else {
      {{ (isOne() ? 'thereIs' : 'thereAre') | translate }} {{ recordCount() || 0 | numberDisplay }}
      {{ (isOne() ? 'similarVehicleWithin' : 'similarVehiclesWithin') | translate }}
    }
  `,
})
export class SimilarVehiclesComponent {
  readonly fetching = input(false, { transform: flag });
  /**
   * Null is shown as 0, so "none found" and "not known" read alike.
   */
  readonly recordCount = input<number | null>(null);

  /**
   * Both parts of the sentence ask this, so verb and noun agree: a count of 1 takes 'thereIs' with
   * 'similarVehicleWithin'.
   */
  protected readonly isOne = computed(() => isSingular(this.recordCount() || 0));
}
