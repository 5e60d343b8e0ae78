import { Component } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BaseLocalMarketCell } from './base-local-market-cell';

/** What the seller's history report says of the vehicle; nothing when it says nothing good. */
@Component({
  selector: 'local-market-carfax-status',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    @if (record(); as listing) {
      @if (listing.carfax_clean_title || listing.carfax_1_owner) {
        <img src="assets/images/logos/carfax-logo.svg" alt="Carfax" />
      }
      @if (listing.carfax_clean_title) {
        <bront-icon
          name="verified"
          color="var(--color-green)"
          [fontSizePx]="15"
          [title]="'localMarket.filters.cleanTitle.label' | translate"
        />
      }
      @if (listing.carfax_1_owner) {
        <bront-icon
          name="person"
          color="var(--color-green)"
          [fontSizePx]="15"
          [title]="'localMarket.filters.oneOwner.label' | translate"
        />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 2px;
    }

    img {
      width: 40px;
    }
  `,
})
export class LocalMarketCarfaxStatusComponent extends BaseLocalMarketCell {}
