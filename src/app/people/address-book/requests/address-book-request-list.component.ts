/*
 * Lists the pending requests first and then the declined ones under their own heading. Requests at
 * hand take precedence over the loading and error display, so a reload or a failed one doesn't
 * hide the rows. The text for an empty list appears only when nothing is loading or has failed.
 * Accepted requests are not drawn: with 2 accepted and no others, the list counts as empty.
 */
import { Component, inject } from '@angular/core';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { SectionDividerComponent } from '@app/ui/display/section-divider.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { AddressBookRequestsService } from '../store/address-book-requests.service';
import { AddressBookStore } from '../store/address-book.store';
import { AbRequestRowComponent } from './ab-request-row.component';
import { NoRequestsDisplayComponent } from './no-requests-display.component';

@Component({
  selector: 'address-book-request-list',
  imports: [
    AbRequestRowComponent,
    AbSectionLabelComponent,
    ListStateComponent,
    NoRequestsDisplayComponent,
    SectionDividerComponent,
  ],
  template: `
    @if (requests().hasRequests) {
      @for (request of requests().pending; track request.id) {
        <ab-request-row
          hasDeclineButton
          [request]="request"
          [isLoading]="isLoading()"
          [isSelected]="request.id === selectedId()"
          (onRowClick)="service.handleRequestRowClick(request)"
        />
      }
      <section-divider margin="16px 0" [hasBorder]="false" />
      @if (requests().rejected.length) {
        <ab-section-label text="addressBook.requestList.declined.title" />
        @for (request of requests().rejected; track request.id) {
          <ab-request-row
            [request]="request"
            [isLoading]="isLoading()"
            [isSelected]="request.id === selectedId()"
            (onRowClick)="service.handleRequestRowClick(request)"
          />
        }
      }
    } @else if (isLoading() || hasFailed()) {
      <list-state
        [isLoading]="isLoading()"
        [hasFailed]="hasFailed()"
        (retried)="service.fetchRequests()"
      />
    } @else {
      <no-requests-display />
    }
  `,
  styles: `
    ab-section-label {
      padding: 0 var(--space-4) var(--space-2);
    }
  `,
})
export class AddressBookRequestListComponent {
  private readonly store = inject(AddressBookStore);
  protected readonly service = inject(AddressBookRequestsService);
  /**
   * An answer replaces the whole object. Rows are tracked by request id, so Angular can keep those
   * that stay in their section.
   */
  protected readonly requests = this.store.selectSignal((state) => state.requests);
  /**
   * Undefined while nothing is selected, which equals no request's id, so no row is marked.
   */
  protected readonly selectedId = this.store.selectSignal((state) => state.selectedRequest?.id);
  /**
   * The entry may be absent, and `!!` turns that into false.
   */
  protected readonly hasFailed = this.store.selectSignal(
    ({ failedLists }) => !!failedLists.requests,
  );
  /**
   * Used twice: for the loading display of an empty list, and to disable the buttons of all rows
   * while requests load.
   */
  protected readonly isLoading = this.store.selectSignal((state) => state.isLoadingRequests);
}
