import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { numberDisplay } from '@app/core/utils/numbers';
import { flag } from '@app/ui/input-transforms';

/** Begins the sentence that the radius and the place end. */
@Component({
  selector: 'similar-vehicles',
  imports: [TranslatePipe],
  template: `
    @if (fetching()) {
      {{ 'lookingForVehicles' | translate }}
    } @else {
      {{ 'thereAre' | translate }} {{ numberDisplay(recordCount() || 0) }}
      {{ 'similarVehiclesWithin' | translate }}
    }
  `,
})
export class SimilarVehiclesComponent {
  readonly fetching = input(false, { transform: flag });
  readonly recordCount = input<number | null>(null);

  protected readonly numberDisplay = numberDisplay;
}
