import { Component, input } from '@angular/core';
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
      {{ 'thereAre' | translate }} {{ recordCount() || 0 | numberDisplay }}
      {{ 'similarVehiclesWithin' | translate }}
    }
  `,
})
export class SimilarVehiclesComponent {
  readonly fetching = input(false, { transform: flag });
  readonly recordCount = input<number | null>(null);
}
