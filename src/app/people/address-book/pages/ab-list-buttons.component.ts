import { Component, inject } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { AddressBookService } from '../store/address-book.service';

/** Creates a record of the view shown. */
@Component({
  selector: 'ab-list-buttons',
  imports: [PillButtonComponent],
  template: `
    @switch (view()) {
      @case ('contacts') {
        <pill-button
          isBoxy
          height="32px"
          flavorKey="lightBlueBg"
          label="addressBook.headerButtons.createContact"
          [disabled]="hasChecked()"
          (onClick)="addressBook.openCreateContactModal()"
        />
      }
      @case ('groups') {
        <pill-button
          isBoxy
          height="32px"
          flavorKey="lightBlueBg"
          label="addressBook.groupList.buttons.createGroup"
          [disabled]="hasChecked()"
          (onClick)="addressBook.createGroupViaModal()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      justify-content: flex-end;
      padding: 0 20px var(--space-3);
    }
  `,
})
export class AbListButtonsComponent {
  protected readonly addressBook = inject(AddressBookService);
  protected readonly view = this.addressBook.selectSignal((state) => state.selectedBrowseView);
  protected readonly hasChecked = this.addressBook.selectSignal(
    ({ checkedCounts, selectedBrowseView }) => checkedCounts[selectedBrowseView] > 0,
  );
}
