/*
 * Shows one contact request as a contact row with buttons to accept or decline it. The row draws
 * the sender from `owner` and reports clicks to the parent through `onRowClick`, while the buttons
 * call the requests service directly with the new state and the request's id. So the parent
 * handles the selection but not the answer.
 */
import { Component, inject, input, output } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { flag } from '@app/ui/input-transforms';
import { AbContactRowComponent } from '../contacts/ab-contact-row.component';
import { AddressBookRequestState } from '../model/codes';
import type { AddressBookRequest } from '../model/request';
import { AddressBookRequestsService } from '../store/address-book-requests.service';

@Component({
  selector: 'ab-request-row',
  imports: [AbContactRowComponent, PillButtonComponent],
  template: `
    @if (request(); as shown) {
      <ab-contact-row
        [contact]="shown.owner"
        [isSelected]="isSelected()"
        [isChecked]="isChecked()"
        [showCheckbox]="false"
        [showIndicators]="false"
        (onRowClick)="onRowClick.emit()"
      >
        <div rightContent class="buttons">
          <pill-button
            isBoxy
            height="32px"
            flavorKey="lightBlueBg"
            label="common.accept"
            [subject]="shown.owner._ext.fullNameOrEmailDisplay"
            [disabled]="isLoading()"
            (onClick)="requests.updateRequestStatus(State.Accepted, shown.id)"
          />
          @if (hasDeclineButton()) {
            <pill-button
              isBoxy
              height="32px"
              flavorKey="lightBlueBorderBlackText"
              label="common.decline"
              [subject]="shown.owner._ext.fullNameOrEmailDisplay"
              [disabled]="isLoading()"
              (onClick)="requests.updateRequestStatus(State.Rejected, shown.id)"
            />
          }
        </div>
      </ab-contact-row>
    }
  `,
  styles: `
    .buttons {
      display: flex;
      gap: var(--space-2);
    }
  `,
})
export class AbRequestRowComponent {
  /**
   * With null or undefined the template renders nothing at all.
   */
  readonly request = input<AddressBookRequest | null>();
  /**
   * Disables both buttons, so that they can't send a second answer in the meantime.
   */
  readonly isLoading = input(false, { transform: flag });
  readonly isSelected = input(false, { transform: flag });
  readonly isChecked = input(false, { transform: flag });
  /**
   * Off unless set: the list turns it on for pending requests, while declined ones can only be
   * accepted. Set as a bare attribute it arrives as an empty string, which `flag` makes a boolean.
   */
  readonly hasDeclineButton = input(false, { transform: flag });

  readonly onRowClick = output();

  /**
   * A template reaches only members of its class, so the enum needs a field.
   */
  protected readonly State = AddressBookRequestState;
  protected readonly requests = inject(AddressBookRequestsService);
}
