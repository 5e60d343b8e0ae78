/*
 * Hands each change of the audience step to the marketplace store and renders from the state of
 * that store, so the component holds no form values of its own. The recipients take a second path:
 * they are picked in the address book service, and its stream of email addresses is copied into
 * the form value for as long as the component lives.
 */
import { Component, OnInit, inject } from '@angular/core';
import { BaseComponent } from '@app/core/base/base-component';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { arraysMatch } from '@app/core/utils/lists';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BlockRadioSelectComponent } from '@app/ui/forms/inputs/block-radio-select.component';
import { TextareaWithImmutableTextComponent } from '@app/ui/forms/inputs/textarea-with-immutable-text.component';
import { MarketplaceAddressBookService } from '../api/marketplace-address-book.service';
import { ListingVisibility } from '../model/codes';
import type { MarketplaceShareForm } from '../model/share-form';
import { MarketplaceService } from '../store/marketplace.service';
import { MarketplaceAudienceDisplayComponent } from './marketplace-audience-display.component';
import { MarketplaceContactGroupSelectComponent } from './marketplace-contact-group-select.component';

/** Who shall see the open appraisal as a listing. */
@Component({
  selector: 'share-on-marketplace-audience',
  imports: [
    BlockRadioSelectComponent,
    MarketplaceAudienceDisplayComponent,
    MarketplaceContactGroupSelectComponent,
    TextButtonComponent,
    TextareaWithImmutableTextComponent,
    TranslationComponent,
  ],
  templateUrl: './share-on-marketplace-audience.component.html',
  styleUrl: './share-step.scss',
})
export class ShareOnMarketplaceAudienceComponent extends BaseComponent implements OnInit {
  protected readonly marketplace = inject(MarketplaceService);
  protected readonly addressBook = inject(MarketplaceAddressBookService);

  protected readonly ListingVisibility = ListingVisibility;
  protected readonly state = this.marketplace.selectSignal((state) => state);

  ngOnInit(): void {
    // The form may come from an earlier visit: judged anew, it says at once whether one can go on.
    this.change({});
    this.takeUntilDestroyed(this.addressBook.recipientEmails$).subscribe((messageRecipients) => {
      // Read from the store at each emission, so the comparison is with what the form holds now. A
      // list that matches is dropped and causes no further form change.
      const current = this.marketplace.getState().formValue.messageRecipients;
      if (!arraysMatch(messageRecipients, current)) this.change({ messageRecipients });
    });
  }

  protected change(value: Partial<MarketplaceShareForm>): void {
    this.marketplace.onFormValueChange(value);
  }

  /**
   * The select deals in plain numbers, so the cast narrows the type without changing the value;
   * null is passed on as it is.
   */
  protected changeShareWith(id: number | null): void {
    this.change({ shareWith: id as ListingVisibility | null });
  }
}
