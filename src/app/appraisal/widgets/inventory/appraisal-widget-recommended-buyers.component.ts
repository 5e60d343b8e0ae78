import { Component, inject, signal } from '@angular/core';
import { Country } from '@app/core/common/country';
import { isValidZipForCountry } from '@app/core/common/patterns';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { WidgetComponent } from '../sidebar/widget.component';
import { RecommendedBuyerStateService } from './recommended-buyer-state.service';
import { RecommendedBuyerWidgetListComponent } from './recommended-buyer-widget-list.component';
import { ZipcodeDirective } from './zipcode.directive';

/** Who may buy the vehicle, and where to look for buyers. */
@Component({
  selector: 'appraisal-widget-recommended-buyers',
  imports: [
    FormErrorComponent,
    RecommendedBuyerWidgetListComponent,
    TranslatePipe,
    WidgetComponent,
    ZipcodeDirective,
  ],
  template: `
    <widget title="recommendedBuyers" [allowOpen]="false">
      <div class="filters">
        <input
          #zip
          zipcode
          type="text"
          autocomplete="off"
          maxlength="10"
          [attr.aria-label]="'widgets.postalCode' | translate"
          [attr.aria-invalid]="isIncomplete() || null"
          [value]="filters().zip"
          (change)="takeZip(zip.value.trim())"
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
        @if (isIncomplete()) {
          <form-error t="invalidZipcode" />
        }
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
  protected readonly service = inject(RecommendedBuyerStateService);
  protected readonly filters = this.service.selectSignal((state) => state);
  protected readonly isIncomplete = signal(false);

  protected takeZip(zip: string): void {
    const isComplete = [Country.USA, Country.CANADA].some((one) => isValidZipForCountry(zip, one));
    this.isIncomplete.set(!!zip && !isComplete);
    if (!this.isIncomplete()) this.service.setZip(zip);
  }
}
