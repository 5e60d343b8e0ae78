/*
 * Lists damages with their location and issue, and adds a comment and photos where a damage has
 * them. Prices appear when the parent switches adjustments on. An empty list shows a message
 * instead. A damage with an amount is marked negative; one with 0 or null is marked neutral.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { flag, or } from '@app/ui/input-transforms';
import type { DefectRecord } from '@app/vehicle/record/model/appraisal';
import { AppraisalPanelPhotosComponent } from './appraisal-panel-photos.component';

/** What was found, with descriptions and photos. */
@Component({
  selector: 'appraisal-panel-damage-list',
  imports: [AppraisalPanelPhotosComponent, FormattedPriceComponent, TranslatePipe],
  template: `
    @for (damage of damages(); track $index) {
      <div [class]="damage.amt ? 'negative' : 'zero'">
        <div class="damage">
          <span [class.minor]="damage.minor"
            >• {{ damage.location.trim() | translate }} {{ damage.issue }}</span
          >
          @if (adjustments()) {
            <formatted-price zeroIsNeutral [price]="neg(damage.amt)" />
          }
        </div>
        @if (damage.defect.pics.length || damage.comment) {
          <div class="details">
            <appraisal-panel-photos [photos]="photosOf(damage)" />
            {{ damage.comment }}
          </div>
        }
      </div>
    } @empty {
      <p class="no-items">{{ 'noDamage' | translate }}</p>
    }
  `,
  styles: `
    .damage {
      display: flex;
      gap: var(--space-2);
      justify-content: space-between;
      padding: 3px 0;
    }

    .negative .damage > span {
      color: var(--color-red);
    }

    .negative .minor {
      color: #9a6a00;
    }

    .details {
      padding: 0 0 var(--space-1) var(--space-2);
      color: var(--color-dark-grey);
      overflow-wrap: anywhere;
    }
  `,
  host: { class: 'damages-container' },
})
export class AppraisalPanelDamageListComponent {
  readonly damages = input([], { transform: or<readonly DefectRecord[]>([]) });
  /**
   * Off by default, so a parent that shows the prices elsewhere gets the descriptions alone.
   */
  readonly adjustments = input(false, { transform: flag });

  /** Damage only ever takes from the price, whatever sign it was stored with. */
  protected neg(amount: number | null): number {
    // Both 250 and -250 give -250, and null gives 0. Subtracting from 0 rather than negating keeps
    // an amount of 0 from turning into JavaScript's negative zero.
    return 0 - Math.abs(amount ?? 0);
  }

  /**
   * Unwraps the pictures of a defect: the photo itself sits in the key property, and that is what
   * the photo component takes.
   */
  protected photosOf({ defect }: DefectRecord) {
    return defect.pics.map(({ key }) => key);
  }
}
