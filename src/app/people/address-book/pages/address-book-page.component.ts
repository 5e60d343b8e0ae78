/*
 * Hosts the address book page and joins its tabs, actions, lists and details to the state in the
 * store. On creation it opens the address book and from then on follows the address after each
 * navigation. A chosen tab goes the other way, as a request to change the address. Unsaved edits
 * are guarded at two points: when the window is about to close, and when the user steps back to
 * the list.
 */
import { Component, computed, inject } from '@angular/core';
import type { ChoiceId } from '@app/core/common/choices';
import { ComponentName } from '@app/core/common/component-name';
import { ADDRESS_BOOK_REQUESTS_ENABLED } from '@app/core/common/switches';
import { BasePageComponent } from '@app/core/navigation/base-page';
import { LeavingService } from '@app/ui/dialogs/leaving.service';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { ToggleButtonsConfig } from '@app/ui/choices/toggle-buttons-config';
import { AccountPageShellComponent } from '@app/ui/display/account-page-shell.component';
import { ContactBrowserContainerComponent } from '@app/ui/records/contact-browser-container.component';
import { AddressBookContactDetailComponent } from '../contacts/address-book-contact-detail.component';
import { AddressBookContactListComponent } from '../contacts/address-book-contact-list.component';
import { AddressBookGroupDetailComponent } from '../groups/address-book-group-detail.component';
import { AddressBookGroupListComponent } from '../groups/address-book-group-list.component';
import { AddressBookViewType } from '../model/codes';
import { AddressBookRequestDetailComponent } from '../requests/address-book-request-detail.component';
import { AddressBookRequestListComponent } from '../requests/address-book-request-list.component';
import { AddressBookActions } from '../model/actions';
import { AddressBookAddress } from '../store/address-book-address.service';
import { AddressBookContactsService } from '../store/address-book-contacts.service';
import { AddressBookService } from '../store/address-book.service';
import { AddressBookStore } from '../store/address-book.store';
import { AbListButtonsComponent } from './ab-list-buttons.component';

/**
 * Taken out of the enum once, as the tabs and the check for editing below use them by their short
 * names.
 */
const { Contacts, Groups, Requests } = AddressBookViewType;

@Component({
  selector: 'address-book-page',
  imports: [
    AbListButtonsComponent,
    AccountPageShellComponent,
    AddressBookContactDetailComponent,
    AddressBookContactListComponent,
    AddressBookGroupDetailComponent,
    AddressBookGroupListComponent,
    AddressBookRequestDetailComponent,
    AddressBookRequestListComponent,
    ContactBrowserContainerComponent,
  ],
  templateUrl: './address-book-page.component.html',
  styles: `
    :host,
    #addressBookPage {
      display: block;
      height: 100%;
    }
  `,
})
export class AddressBookPageComponent extends BasePageComponent {
  protected readonly store = inject(AddressBookStore);
  protected readonly contacts = inject(AddressBookContactsService);
  protected readonly addressBook = inject(AddressBookService);
  /**
   * Writes the address, whereas `addressBook` is told to follow it.
   */
  private readonly address = inject(AddressBookAddress);
  private readonly leaving = inject(LeavingService);

  protected readonly toggleButtonsConfig = ToggleButtonsConfig.BlackAndWhiteWithGreyBorder;
  /** The parts that the page itself shows: the lists follow their own. */
  protected readonly state = this.store.selectSignal((state) => ({
    view: state.selectedBrowseView,
    searchTerm: state.contactsSearchTerm,
    actions: state.availableActions,
    /** "Save" has its place from the start: what appears under the pointer gets pressed. */
    disabledActions: {
      [AddressBookActions.SaveSelectedContactChanges.id]:
        state.isLoadingContact ||
        !(state.contactFormState?.hasChanges && state.contactFormState.isValid),
    },
    labels: state.selectedRecordsDisplay,
    numChecked: state.checkedCounts[state.selectedBrowseView],
    pendingCount: state.requests.pendingCount,
    isEditingContact: state.isEditingSelectedContact,
    isEditingGroup: state.isEditingSelectedGroup,
    currentMobileView: state.currentMobileView,
    leftButtonType: state.mobileHeaderLeftButtonType,
  }));
  /** The requests have their tab where they are shown. */
  protected readonly tabChoices = computed(() =>
    [Contacts, Groups, Requests]
      .filter((id) => id !== Requests || ADDRESS_BOOK_REQUESTS_ENABLED || id === this.state().view)
      .map((id) => ({ id, label: `addressBook.tabs.${id}` })),
  );
  /**
   * Only requests have a count on their tab. It is null until the requests have been built, so 0
   * appears only when it is known that none are pending.
   */
  protected readonly tabCounts = computed(() => ({ [Requests]: this.state().pendingCount }));
  /**
   * Looks at the flag of the view shown: a contact being edited doesn't count while groups are
   * open. For requests the result is false, since nothing there can be edited.
   */
  protected readonly isEditingSelectedItem = computed(() => {
    const { view, isEditingContact, isEditingGroup } = this.state();
    return view === Contacts ? isEditingContact : view === Groups && isEditingGroup;
  });

  constructor() {
    super(ComponentName.AddressBookPageComponent);
    // Passes a function and not a value, so that the store is asked at the moment of closing and
    // not when the page is created.
    warnsBeforeClosing(() => this.store.isEditing());
    // Comes before the subscription, so that no navigation is followed until `open` has been
    // called.
    this.addressBook.open();
    this.navigationEndEvents$.subscribe(() => this.addressBook.followAddress());
  }

  /**
   * The cast holds for the ids in `tabChoices`, which are view types. On a desktop `openView` adds
   * the id of the contact or group last selected in that view, so returning to a tab brings its
   * record back; on smaller screens it leads to the list.
   */
  protected navigateToView(view: ChoiceId | null): void {
    this.address.openView(view as AddressBookViewType);
  }

  protected async handleBackClick(): Promise<void> {
    // Hands over two functions: one tells whether edits are pending, the other ends the editing if
    // they are to be dropped. The answer may have to wait for the user, so nothing after this may
    // assume that the state is as it was before.
    const mayLeave = await this.leaving.mayLeave({
      isPending: () => this.store.isEditing(),
      forget: () => this.addressBook.endEditing(),
    });
    // If the user stays, nothing is done here, so the record and its edits remain open.
    if (mayLeave) this.addressBook.backToList();
  }
}
