/*
 * Shows the sender of the request selected in the store, with changes switched off, and stays
 * empty while none is selected.
 */
import { Component, inject } from '@angular/core';
import { AbContactDetailHeaderComponent } from '../contacts/ab-contact-detail-header.component';
import { AddressBookStore } from '../store/address-book.store';

/** Who asks to be added. */
@Component({
  selector: 'address-book-request-detail',
  imports: [AbContactDetailHeaderComponent],
  template: `
    @if (request(); as shown) {
      <ab-contact-detail-header [contact]="shown.owner" [canChange]="false" />
    }
  `,
  styleUrl: '../pages/detail-pane.scss',
})
export class AddressBookRequestDetailComponent {
  /**
   * As a signal it lets the header follow each new selection.
   */
  protected readonly request = inject(AddressBookStore).selectSignal(
    (state) => state.selectedRequest,
  );
}
