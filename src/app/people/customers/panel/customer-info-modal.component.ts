/*
 * Shows the customer's forms in a dialog, split over tabs, with only the chosen tab's content
 * created. Which tabs and which extra sections appear depends on what the viewer may see and on
 * the customer's answers. The forms save themselves into the shared info, so the dialog has no
 * save step; closing it only has to make sure that the last field is left first.
 */
import { Component, DOCUMENT, computed, inject, output, signal } from '@angular/core';
import { ReadOnlyTagComponent } from '@app/ui/choices/read-only-tag.component';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { SimpleHorizontalTabsComponent } from '@app/ui/display/simple-horizontal-tabs.component';
import { SightService } from '@app/vehicle/record/store/sight.service';
import { CustomerAppraisalEquityComponent } from '../equity/customer-appraisal-equity.component';
import { PaymentType } from '../store/customer-info';
import { CustomerInfoTab, customerInfoTabs } from '../store/customer-info-tab';
import { CustomerAdditionalDetailsComponent } from './customer-additional-details.component';
import { CustomerBasicInfoComponent } from './customer-basic-info.component';
import { CustomerDealerDataComponent } from './customer-dealer-data.component';
import { CustomerFormBase } from './customer-form.base';
import { CustomerLeaseDetailsComponent } from './customer-lease-details.component';
import { CustomerServiceDetailsComponent } from './customer-service-details.component';

/** All that the dealership knows of the customer behind the open appraisal. */
@Component({
  selector: 'customer-info-modal',
  imports: [
    CustomerAdditionalDetailsComponent,
    CustomerAppraisalEquityComponent,
    CustomerBasicInfoComponent,
    CustomerDealerDataComponent,
    CustomerLeaseDetailsComponent,
    CustomerServiceDetailsComponent,
    ModalComponent,
    ReadOnlyTagComponent,
    SimpleHorizontalTabsComponent,
  ],
  template: `
    <modal
      title="customerInformation"
      padding="40px"
      scrollable
      [isOpen]="true"
      (onClose)="handleClose()"
    >
      @if (readOnly()) {
        <read-only-tag class="append-title" />
      }
      <simple-horizontal-tabs
        [tabs]="tabs()"
        [selectedTab]="selectedTab()"
        (tabSelected)="selectedTab.set($any($event))"
      />
      <div class="content">
        @switch (selectedTab()) {
          @case (Tab.CUSTOMER_DETAILS) {
            <customer-lease-details />
            <customer-basic-info modal />
          }
          @case (Tab.CUSTOMER_QA) {
            <customer-additional-details [useSubheader]="false" />
            @if (hasEquity()) {
              <customer-appraisal-equity />
            }
          }
          @case (Tab.DEALER_USE) {
            <customer-dealer-data header="offerDetails" />
            <customer-service-details header="serviceDetails" />
          }
        }
      </div>
    </modal>
  `,
  styles: `
    .content {
      display: grid;
      gap: var(--space-5);
      padding: var(--space-4) 0;
    }
  `,
  host: { 'data-qa': 'customer-information-modal' },
})
export class CustomerInfoModalComponent extends CustomerFormBase {
  readonly onClose = output();

  private readonly document = inject(DOCUMENT);
  protected readonly Tab = CustomerInfoTab;
  private readonly sight = inject(SightService);
  /**
   * Drops only the tab for dealer use, and only while dealing is out of the viewer's sight. It
   * follows that permission live.
   */
  protected readonly tabs = computed(() =>
    customerInfoTabs.filter(
      ({ id }) => id !== CustomerInfoTab.DEALER_USE || this.sight.ofDealing(),
    ),
  );
  /**
   * Starts on a tab that the filter above does not remove.
   */
  protected readonly selectedTab = signal<CustomerInfoTab>(CustomerInfoTab.CUSTOMER_DETAILS);
  /** The lender knows what a customer left out. It is set against the offer, which names its amount. */
  protected readonly hasEquity = computed(() => {
    // Needs a loan, no usable remaining amount and sight of the offer. Null, an empty text, 0 and
    // text that is no number count as missing, since Number turns them into 0 or NaN. A loan with
    // '12000' left hides the equity section; the same loan with the amount left blank shows it.
    const { makingpaymenttype, makingPaymentLoanAmountRemaining } = this.info();
    const isOwed = makingpaymenttype === PaymentType.LOAN;
    return isOwed && !Number(makingPaymentLoanAmountRemaining) && this.sight.ofOffer();
  });

  /**
   * The order matters: blur runs its listeners before it returns, so the field's save has been
   * started by the time the parent is told. Emitting first would let the parent remove the dialog
   * with the text still unsaved.
   */
  protected handleClose(): void {
    // A field still being typed in is saved by leaving it.
    (this.document.activeElement as HTMLElement | null)?.blur();
    this.onClose.emit();
  }
}
