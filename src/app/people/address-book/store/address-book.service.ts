import { Injectable, inject } from '@angular/core';
import { ComponentName } from '@app/core/common/component-name';
import { LanguageFiles } from '@app/core/translation/language-files';
import { sameStill, whileSame } from '@app/core/utils/still';
import { assertRequired } from '@app/core/utils/values';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { Subject, take } from 'rxjs';
import { AddressBookSelectedLabels, AddressBookViewActions } from '../model/actions';
import { AddressBookActionId, AddressBookRequestState, AddressBookViewType } from '../model/codes';
import { AddressBookContact } from '../model/contact';
import {
  AddressBookRequests,
  hasInviteRequestParams,
  type AddressBookRequest,
} from '../model/request';
import { emptyCheckedSelections } from '../model/state';
import { AddressBookGroups } from './address-book-groups';

/** All that the user does in the address book. */
@Injectable({ providedIn: 'root' })
export class AddressBookService extends AddressBookGroups {
  private readonly languageFiles = inject(LanguageFiles);

  /** After each load, a failed one included. */
  readonly requestsFinishedLoading$ = new Subject<void>();

  // Views

  setSelectedView(view: AddressBookViewType): void {
    this.followedRoute = null;
    this.setState({
      checkedSelections: emptyCheckedSelections(),
      selectedBrowseView: view,
      availableActions: AddressBookViewActions[view],
      selectedRecordsDisplay: AddressBookSelectedLabels[view],
      contactsSearchTerm: null,
    });
    if (view === AddressBookViewType.Groups) this.fetchGroupsAndSelectedGroupMembers();
    if (view === AddressBookViewType.Requests) this.fetchRequests();
  }

  setMobileViewType(currentMobileView: ContactBrowserViewType): void {
    this.setState({ currentMobileView });
  }

  /** For an address that names another record of the view already shown. */
  selectRecordOfRoute(): void {
    const { contacts, groups } = this.state;
    const contact = this.findNamedByRoute(AddressBookViewType.Contacts, contacts);
    if (contact) this.setState({ selectedContact: contact });
    const group = this.findNamedByRoute(AddressBookViewType.Groups, groups);
    if (group) this.selectGroup(group);
  }

  handleAction(actionId: string): void {
    if (actionId === AddressBookActionId.ArchiveContacts) this.archiveCheckedContacts();
    if (actionId === AddressBookActionId.AddContactsToGroup) this.addCheckedContactsToGroup();
    if (actionId === AddressBookActionId.DeleteGroups) this.archiveCheckedGroups();
    if (actionId === AddressBookActionId.SaveSelectedContactChanges) {
      this.saveSelectedContactChanges();
    }
    if (actionId === AddressBookActionId.CancelSelectedContactChanges) {
      this.setIsEditingSelectedContact(false);
    }
  }

  onNavigateAwayFromAddressBook(): void {
    this.endEditing();
    this.clearAllCheckedSelections();
  }

  endEditing(): void {
    if (this.state.isEditingSelectedContact) this.setIsEditingSelectedContact(false);
    if (this.state.isEditingSelectedGroup) this.setIsEditingSelectedGroup(false);
  }

  // Requests

  fetchRequests(): void {
    this.loadList(AddressBookViewType.Requests, this.api.fetchContactRequests(), {
      flag: 'isLoadingRequests',
      next: (requests) => {
        this.setState({ requests: AddressBookRequests.buildState(requests) });
        this.requestsFinishedLoading$.next();
      },
      error: () => this.requestsFinishedLoading$.next(),
    });
  }

  handleRequestRowClick(selectedRequest: AddressBookRequest): void {
    this.setState({ selectedRequest, currentMobileView: ContactBrowserViewType.Detail });
  }

  updateRequestStatus(state: AddressBookRequestState, id: number): void {
    this.run(this.api.updateRequestStatus(id, state), {
      flag: 'isLoadingRequests',
      next: (request) => {
        const isAccepted = state === AddressBookRequestState.Accepted;
        this.setState({
          requests: AddressBookRequests.replaceRequest(request, this.state.requests),
          ...(isAccepted && { selectedRequest: null }),
        });
        if (isAccepted) this.followBack(request.owner.email);
      },
    });
  }

  /** Whoever was accepted becomes a contact. */
  followBack(email: string | null): void {
    assertRequired(email, 'Failed to follow back.  email is required.');
    const body = { ...AddressBookContact._emptyFormValue(), email };
    this.run(this.api.createContact(body), {
      flag: 'isLoadingContacts',
      next: (contact) => {
        this.setState({ contacts: [...this.state.contacts, contact] });
        this.fetchContacts();
      },
    });
  }

  /** Asked once after each login. */
  askToNavigateToRequestsPageIfHasPending(): void {
    this.requestsFinishedLoading$
      .pipe(
        take(1),
        whileSame(() => this.userScope.current),
      )
      .subscribe(() => void this.askAboutPendingRequests());
    this.fetchRequests();
  }

  private async askAboutPendingRequests(): Promise<void> {
    const { pendingCount } = this.state.requests;
    if (!pendingCount) return;
    const isSameUser = sameStill(() => this.userScope.current);
    // The answer may come before the first page behind the login, which brings the texts.
    await this.languageFiles.loadAll();
    if (!isSameUser() || !this.isPlaceToAskAboutRequests()) return;
    this.modals
      .confirmNavigateToPendingRequests(pendingCount)
      .subscribe(() => void this.navService.goToAddressBookView(AddressBookViewType.Requests));
  }

  private isPlaceToAskAboutRequests(): boolean {
    const page = this.navService.componentName();
    const isShowingRequests =
      page === ComponentName.AddressBookPageComponent &&
      this.routeViewType() === AddressBookViewType.Requests;
    return (
      page !== ComponentName.SignupVerifyCellphoneComponent &&
      !isShowingRequests &&
      !hasInviteRequestParams(this.navService.queryParams)
    );
  }
}
