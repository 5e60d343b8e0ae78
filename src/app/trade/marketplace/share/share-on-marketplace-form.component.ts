/*
 * Sends what is entered about price, explanation and title status to the marketplace store and
 * renders from its state. The explanation is the exception: a copy stays in the component, is
 * filled from the form value at creation, is updated with each edit and goes out again with each
 * price.
 */
import { Component, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { numberDisplay } from '@app/core/utils/numbers';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { FormErrorComponent } from '@app/ui/forms/base/form-error.component';
import { CurrencyInputComponent } from '@app/ui/forms/inputs/currency-input.component';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import type { MarketplaceTitleStatus } from '@app/ui/forms/inputs/selects/title-status-choices';
import { TitleStatusSelectInputComponent } from '@app/ui/forms/inputs/selects/title-status-select-input.component';
import { TextAreaComponent } from '@app/ui/forms/inputs/text-area.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { BuyerSellerFeesDisplayComponent } from '../display/buyer-seller-fees-display.component';
import { MarketplaceLimits } from '../model/codes';
import type { MarketplaceShareForm } from '../model/share-form';
import { MarketplaceService } from '../store/marketplace.service';

/** What the open appraisal shall cost as a listing, and who handles the sale. */
@Component({
  selector: 'share-on-marketplace-form',
  imports: [
    BrontIconComponent,
    BuyerSellerFeesDisplayComponent,
    CurrencyInputComponent,
    FormErrorComponent,
    ListStateComponent,
    SelectInputComponent,
    TextAreaComponent,
    TitleStatusSelectInputComponent,
    TranslationComponent,
  ],
  templateUrl: './share-on-marketplace-form.component.html',
  styleUrl: './share-step.scss',
})
export class ShareOnMarketplaceFormComponent {
  protected readonly marketplace = inject(MarketplaceService);

  /**
   * A template can only reach members of its class, so imported constants must be exposed as
   * fields.
   */
  protected readonly MarketplaceLimits = MarketplaceLimits;
  protected readonly priceMaxDisplay = numberDisplay(MarketplaceLimits.priceMax);
  protected readonly BrontideColor = BrontideColor;
  protected readonly state = this.marketplace.selectSignal((state) => state);

  /** The prices that pass while another one is typed mustn't take it away. */
  private explanation = this.state().formValue.priceExplanation;

  protected change(value: Partial<MarketplaceShareForm>): void {
    this.marketplace.onFormValueChange(value);
  }

  /**
   * Both values go out in one change, so the store never sees the new price without the kept
   * explanation, whatever its form value holds by then.
   */
  protected changePrice(price: number | null): void {
    this.change({ price, priceExplanation: this.explanation });
  }

  protected explain(priceExplanation: string): void {
    // The field must follow each edit, since the next price change sends the field's text; without
    // this line it would bring back an older explanation.
    this.explanation = priceExplanation;
    this.change({ priceExplanation });
  }

  /**
   * A cleared selection arrives as null and is stored as 0, which the type allows beside the title
   * statuses. An id such as 3 is passed on unchanged.
   */
  protected changeTitleStatus(id: number | null): void {
    this.change({ titleStatus: (id ?? 0) as MarketplaceTitleStatus | 0 });
  }
}
