/*
 * Puts the customer's contact details, answers about the sale and two prices into one sidebar
 * widget. Two stores feed its own texts: the dealer's offer comes from the appraisal, the rest
 * from the customer state. Computed values turn both into texts for display, so the template
 * follows either store without subscriptions. Opening the widget shows the customer modal through
 * the modals service.
 */
import { Component, computed, inject } from '@angular/core';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { numberDisplay } from '@app/core/utils/numbers';
import { joinNonEmpty } from '@app/core/utils/texts';
import { CustomerAppraisalEquityComponent } from '@app/people/customers/equity/customer-appraisal-equity.component';
import { CustomerLeaseDetailsComponent } from '@app/people/customers/panel/customer-lease-details.component';
import { type CustomerInfo, PaymentType } from '@app/people/customers/store/customer-info';
import { CustomerInfoStateService } from '@app/people/customers/store/customer-info-state.service';
import { PhoneDisplayPipe } from '@app/ui/display/phone-display.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { customCurrency } from '@app/ui/inputs/currency';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModalsService } from '@app/vehicle/record/store/modals.service';
import { WidgetComponent } from '../sidebar/widget.component';

/** Who brought the vehicle, and what he expects. */
@Component({
  selector: 'appraisal-widget-customer-information',
  imports: [
    BrontIconComponent,
    CustomerAppraisalEquityComponent,
    CustomerLeaseDetailsComponent,
    ExternalLinkDirective,
    LabelPipe,
    PhoneDisplayPipe,
    TranslatePipe,
    WidgetComponent,
  ],
  template: `
    <widget title="customerInformation" (open)="open()">
      <customer-lease-details />
      @if (name(); as text) {
        <p class="name">{{ text }}</p>
      }
      @if (customer().email; as email) {
        <p>
          <a [href]="'mailto:' + email">{{ email }}</a>
        </p>
      }
      @if (customer().phone; as phone) {
        <p class="row">
          <bront-icon name="phone_iphone" [fontSizePx]="16" /> {{ (phone | phoneDisplay) ?? phone }}
        </p>
      }
      @if (address(); as text) {
        <p class="row"><bront-icon name="location_on" [fontSizePx]="16" /> {{ text }}</p>
      }
      <dl>
        @for (line of lines(); track line.label) {
          <div>
            <dt>{{ line.label | label }}</dt>
            <dd>{{ line.value || (line.missing | translate) }}</dd>
          </div>
        }
      </dl>
      @if (customer().makingpaymenttype === PaymentType.LOAN) {
        <customer-appraisal-equity />
      }
    </widget>
  `,
  styles: `
    p {
      overflow-wrap: anywhere;
      padding: 2px 0;
    }

    .name {
      font-family: var(--font-medium);
    }

    .row {
      display: flex;
      gap: var(--space-1);
    }

    dl {
      margin: var(--space-2) 0 0;
    }

    dl div {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-1);
      padding: 2px 0;
    }

    dt {
      color: var(--color-gray);
    }
  `,
})
export class AppraisalWidgetCustomerInformationComponent {
  /**
   * A template sees only members of its class, so the enum is held here for the comparison with
   * LOAN that decides on the equity block.
   */
  protected readonly PaymentType = PaymentType;
  private readonly modals = inject(BrontideModalsService);
  /**
   * Undefined while no appraisal is loaded. The line for the offer then shows its "none" text.
   */
  private readonly offer = inject(AppraisalStore).selectSignal(
    ({ appraisal }) => appraisal?.user_offer_price,
  );

  protected readonly customer = inject(CustomerInfoStateService).selectSignal((state) => state);
  /**
   * An empty name is falsy, so the template leaves its paragraph out.
   */
  protected readonly name = computed(() =>
    joinNonEmpty([this.customer().firstname, this.customer().lastname], ' '),
  );
  protected readonly address = computed(() => addressOf(this.customer()));

  /**
   * Built anew when the customer or the offer changes. The order here is the order in the widget,
   * and the loop tracks by label, so labels must stay distinct.
   */
  protected readonly lines = computed(() => {
    const customer = this.customer();
    // Number turns null into 0 and text that is no number into NaN. Both are falsy, so the price
    // line falls back to "none", as it does for a price of 0.
    const price = Number(customer.purchase_price);
    const offer = this.offer();
    return [
      answer('stillMakingPayments', customer.makingpaymenttype_display),
      answer('interestedInReplacementVehicle', customer.isinterestednewvehicle_display),
      answer('timeframeToSell', customer.expect_transact_months_display),
      answer('preferredContactTime', customer.best_time_to_contact_display),
      amount('priceDealerPurchased', price ? numberDisplay(price) : null),
      amount('dealerOffer', offer ? customCurrency(offer, false) : null),
    ];
  });

  protected open(): void {
    this.modals.setOne('customerInfo', { visible: true });
  }
}

/** Nobody has answered yet: "None" would be an answer. */
const answer = (label: string, value: string | null) => ({ label, value, missing: 'unknown' });
/**
 * The template translates the missing text only when the value is falsy. The value itself is shown
 * as it is, so it must be formatted before it comes here.
 */
const amount = (label: string, value: string | null) => ({ label, value, missing: 'none' });

/**
 * With '12 Main St', 'Austin', 'TX' and '78701' this gives '12 Main St Austin, TX 78701'. With the
 * street and city alone it gives '12 Main St Austin', without a comma.
 */
function addressOf({ address1, city, state, zip }: CustomerInfo): string {
  const comma = city && (state || zip) ? ',' : '';
  // The fallback for the city keeps null from being printed as a word. The empty part that results
  // is filtered out, so no double space is left.
  return [address1, `${city ?? ''}${comma}`, state, zip].filter(Boolean).join(' ');
}
