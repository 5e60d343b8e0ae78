/*
 * Draws a logo button that asks the modals store to show the `carfaxCaConfig` entry, whether or
 * not a `url` was passed in. The `url` decides the opacity alone: 1 for a non-empty string, 0.25
 * for null, undefined or an empty one.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';

/** Leads to the address of the Carfax Canada report; faded while there is none. */
@Component({
  selector: 'carfax-canada-badge',
  imports: [TranslatePipe],
  template: `
    <button type="button" [attr.aria-label]="'openCarfaxCanadaReport' | translate" (click)="open()">
      <img
        alt=""
        src="assets/images/logos/carfax-canada-logo-small.png"
        [style.opacity]="url() ? 1 : 0.25"
      />
    </button>
  `,
  styleUrl: './badge.scss',
  host: { class: 'report-available' },
})
export class CarfaxCanadaBadgeComponent {
  readonly url = input<string | null>();

  private readonly modals = inject(BrontideModalsService);

  protected open(): void {
    this.modals.setOne('carfaxCaConfig', { visible: true });
  }
}
