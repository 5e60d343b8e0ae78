/*
 * Offers filters for the search for buyers above the list of those found. Each control writes
 * straight to the shared filter service, and the signal from that service sets what the controls
 * show. The list subscribes to the same service and searches again when the filters change, so
 * this component hands it nothing. The postal code is checked against the rules of two countries
 * before it is accepted.
 */
import { Component, inject } from '@angular/core';
import { Country } from '@app/core/common/country';
import { Translatable } from '@app/core/common/translatable';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FieldTextDirective } from '@app/ui/inputs/field-text.directive';
import { Objection, unlessPostalCode } from '@app/ui/inputs/objections';
import { WidgetComponent } from '../sidebar/widget.component';
import { RecommendedBuyerStateService } from './recommended-buyer-state.service';
import { RecommendedBuyerWidgetListComponent } from './recommended-buyer-widget-list.component';
import { ZipcodeDirective } from './zipcode.directive';

/** Who may buy the vehicle, and where to look for buyers. */
@Component({
  selector: 'appraisal-widget-recommended-buyers',
  imports: [
    FieldTextDirective,
    RecommendedBuyerWidgetListComponent,
    TranslatePipe,
    WidgetComponent,
    ZipcodeDirective,
  ],
  template: `
    <widget title="recommendedBuyers" [allowOpen]="false">
      <div class="filters">
        <input
          zipcode
          type="text"
          autocomplete="off"
          maxlength="10"
          [attr.aria-label]="'widgets.postalCode' | translate"
          [fieldText]="filters().zip"
          [objection]="unlessZip"
          (settled)="service.setZip($event)"
        />
        <select
          #radius
          [attr.aria-label]="'widgets.radius' | translate"
          (change)="service.setRadius(+radius.value)"
        >
          @for (option of filters().radiusOptions; track option.value) {
            <option [value]="option.value" [selected]="option.value === filters().radius">
              {{ option.label }}
            </option>
          }
        </select>
        <label>
          <input
            #newCars
            type="checkbox"
            [checked]="filters().includeNewCarDealers"
            (change)="service.setIncludeNewCarDealers(newCars.checked)"
          />
          {{ 'widgets.newCarDealers' | translate }}
        </label>
      </div>
      <recommended-buyer-widget-list />
    </widget>
  `,
  styles: `
    .filters {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      align-items: center;
      margin-bottom: var(--space-2);
      font-size: var(--text-small);
    }

    input[type='text'],
    select {
      height: 28px;
      padding: 0 var(--space-2);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
    }

    input[type='text'] {
      width: 80px;
    }

    label {
      display: flex;
      gap: var(--space-1);
      align-items: center;
    }

    @media (pointer: coarse) {
      input[type='text'],
      select,
      label {
        height: 40px;
      }

      /* Smaller ones have phones zoom in on them. */
      input[type='text'],
      select {
        font-size: 16px;
      }

      input[type='text'] {
        width: 96px;
      }
    }
  `,
})
export class AppraisalWidgetRecommendedBuyersComponent {
  /**
   * The template calls the setters itself: the postal code on its settled event, the radius and
   * the checkbox on change.
   */
  protected readonly service = inject(RecommendedBuyerStateService);
  /**
   * Holds the radius as a number, while a select element gives its value as text. The template
   * therefore converts it with a plus sign, '20' to 20, before storing it. Kept as text it would
   * equal no option.value under the strict comparison, and no option would be marked as selected.
   */
  protected readonly filters = this.service.selectSignal((state) => state);
  /**
   * A code passes when at least one of the two countries has no objection. The check of a country
   * returns null for a good code, so the negation turns "no objection" into true and some() stops
   * there. If the American check objects and the Canadian one does not, the results are false,
   * then true, and the code is accepted. Only when both object does the user see invalidZipcode,
   * one message in place of two that would each speak of a single country. The input receives this
   * function itself and calls it with the text.
   */
  protected readonly unlessZip: Objection = (zip) =>
    [Country.USA, Country.CANADA].some((country) => !unlessPostalCode(country)(zip))
      ? null
      : new Translatable('invalidZipcode');
}
