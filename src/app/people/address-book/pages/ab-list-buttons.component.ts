/*
 * Shows the button that creates a contact or a group, depending on the view selected in the store,
 * and hands the click to the service of that view. The requests view has no button, since requests
 * come from other dealers' users. The button is disabled while records of the current view are
 * checked.
 */
import { Component, inject } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { AddressBookContactsService } from '../store/address-book-contacts.service';
import { AddressBookGroupsService } from '../store/address-book-groups.service';
import { AddressBookStore } from '../store/address-book.store';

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
          (onClick)="contacts.openCreateContactModal()"
        />
      }
      @case ('groups') {
        <pill-button
          isBoxy
          height="32px"
          flavorKey="lightBlueBg"
          label="addressBook.groupList.buttons.createGroup"
          [disabled]="hasChecked()"
          (onClick)="groups.createGroupViaModal()"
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
  private readonly store = inject(AddressBookStore);
  protected readonly contacts = inject(AddressBookContactsService);
  protected readonly groups = inject(AddressBookGroupsService);
  /**
   * The cases in the template compare with the literal view ids, so a renamed id would make its
   * button vanish.
   */
  protected readonly view = this.store.selectSignal((state) => state.selectedBrowseView);
  /**
   * Counts only the view shown: 2 checked contacts don't disable the button for groups.
   */
  protected readonly hasChecked = this.store.selectSignal(
    ({ checkedCounts, selectedBrowseView }) => checkedCounts[selectedBrowseView] > 0,
  );
}
