/*
 * Shows a place's text beside a pin icon, as a link to the map when the place has a mapUrl and as
 * plain text otherwise. A link without text gets a translated label instead, since it would have
 * nothing to press.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import type { Place } from './place';

/** A place, with its map where the position is known. */
@Component({
  selector: 'appraisal-location',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <bront-icon name="location_on" [fontSizePx]="12" />
    @if (place().mapUrl; as address) {
      <a [href]="address" target="_blank" rel="noopener">
        {{ place().text || ('dealerInfo.showOnMap' | translate) }}
      </a>
    } @else {
      {{ place().text }}
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: var(--space-1);
      align-items: center;
    }
  `,
})
export class AppraisalLocationComponent {
  readonly place = input.required<Place>();
}
