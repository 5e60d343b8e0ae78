/*
 * Shows the odometer reading with its price and, as a subtitle, the base odometer value it is
 * compared with. The reading is printed in the unit it was entered in. For Canadian users the base
 * value is converted when needed to match that unit, and the unit is named; for others it is
 * printed as it is.
 */
import { Component, computed, inject } from '@angular/core';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TranslationService } from '@app/core/translation/translation.service';
import { kilometersToMiles, numberDisplay, round } from '@app/core/utils/numbers';
import { FormattedPriceComponent } from '@app/ui/display/formatted-price.component';
import { MissingAmountComponent } from '@app/vehicle/frame/missing-amount.component';
import { OdometerStateService } from '@app/vehicle/record/sections/odometer-state.service';
import { AppraisalPanelComponent } from './appraisal-panel.component';
import { SummaryPanelBase } from './summary-panel.base';

@Component({
  selector: 'appraisal-odometer-panel',
  imports: [
    AppraisalPanelComponent,
    FormattedPriceComponent,
    MissingAmountComponent,
    TranslatePipe,
  ],
  template: `
    <appraisal-panel
      [title]="'odometer' | translate"
      [subtitle]="subtitle()"
      [price]="state().price"
    >
      <ul>
        <li [class]="getListItemValueClass(state().price)">
          <span class="line-item"
            ><strong
              >{{ reading() }} {{ (state().is_miles ? 'miles' : 'kilometers') | translate }}</strong
            ></span
          >
          <formatted-price [price]="state().price" />
        </li>
      </ul>
      <missing-amount of="odometer" />
    </appraisal-panel>
  `,
})
export class AppraisalOdometerPanelComponent extends SummaryPanelBase {
  protected readonly state = inject(OdometerStateService).selectSignal((state) => state);
  private readonly translation = inject(TranslationService);
  /**
   * Read once when the component is created; the subtitle doesn't follow a later change of
   * country.
   */
  private readonly isCanada = inject(VexaService).isCanadaUser;

  /**
   * Only the number is formatted here; the template adds the unit from is_miles.
   */
  protected readonly reading = computed(() => numberDisplay(this.state().value));
  /** The vehicle's tables are in the unit of the country. */
  protected readonly subtitle = computed(() => {
    const { baseMiles, is_miles } = this.state();
    const label = this.translation.translate('baseOdometer');
    // Outside Canada the base is taken as it is and no unit is added, whatever is_miles says.
    if (!this.isCanada) return `${label} ${numberDisplay(baseMiles)}`;
    // Despite its name, baseMiles holds kilometers for Canadian users, so it is converted when the
    // reading is in miles: 100000 becomes about 62137. A reading in kilometers uses the base
    // unchanged.
    const base = is_miles ? round(kilometersToMiles(baseMiles)) : baseMiles;
    const unit = this.translation.translate(is_miles ? 'miles' : 'kilometers');
    return `${label} ${numberDisplay(base)} ${unit}`;
  });
}
