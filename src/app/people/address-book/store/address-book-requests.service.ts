/*
 * Loads the requests of others to become contacts, answers them, and creates a contact for each
 * sender who was accepted. Answers go through AddressBookCalls and update the store; an acceptance
 * then leads to followBack, which creates the contact and reloads the contacts. After a login,
 * askToNavigateToRequestsPageIfHasPending starts a load and, once it has finished, may offer to
 * open the requests page. requestsFinishedLoading$ joins the two: it fires after the state is
 * written, so the pending count can be read from the store.
 */
import { Injectable, inject } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { UserScope } from '@app/core/state/user-scope';
import { LanguageFiles } from '@app/core/translation/language-files';
import { sameStill, whileSame } from '@app/core/utils/still';
import { assertRequired } from '@app/core/utils/values';
import { warnsBeforeClosing } from '@app/ui/dialogs/warn-before-closing';
import { ContactBrowserViewType } from '@app/ui/records/contact-browser-view-type';
import { Subject, filter, firstValueFrom, take } from 'rxjs';
import { AddressBookModalService } from '../dialogs/address-book-modal.service';
import { AddressBookRequestState, AddressBookViewType } from '../model/codes';
import { AddressBookContact } from '../model/contact';
import {
  AddressBookRequests,
  hasInviteRequestParams,
  type AddressBookRequest,
} from '../model/request';
import { AddressBookAddress } from './address-book-address.service';
import { AddressBookApiService } from './address-book-api.service';
import { AddressBookCalls } from './address-book-calls.service';
import { AddressBookContactsService } from './address-book-contacts.service';
import { AddressBookStore } from './address-book.store';

/**
 * Compared in followBack with the text of an outcome, to pass over in silence the case where the
 * sender is a contact already.
 */
const ALREADY_THERE = 'addressBook.errors.contacts.alreadyExists';

/** Others who ask to be the user's contacts. */
@Injectable({ providedIn: 'root' })
export class AddressBookRequestsService {
  private readonly store = inject(AddressBookStore);
  private readonly calls = inject(AddressBookCalls);
  private readonly api = inject(AddressBookApiService);
  private readonly modals = inject(AddressBookModalService);
  private readonly address = inject(AddressBookAddress);
  private readonly contacts = inject(AddressBookContactsService);
  private readonly navService = inject(NavService);
  private readonly userScope = inject(UserScope);
  private readonly languageFiles = inject(LanguageFiles);
  private readonly state = this.store.getState();

  /** How many were accepted whose sender is no contact yet. */
  private followingBack = 0;

  /** After each load, a failed one included. */
  readonly requestsFinishedLoading$ = new Subject<void>();

  constructor() {
    this.userScope.onEnd(() => (this.followingBack = 0));
    // followBack raises the count before its call and lowers it after, so the warning applies
    // while an accepted sender is still being added.
    warnsBeforeClosing(() => this.followingBack > 0);
  }

  fetchRequests(): void {
    this.calls.loadList(AddressBookViewType.Requests, this.api.fetchContactRequests(), {
      flag: 'isLoadingRequests',
      next: (requests) => {
        // Stored before the signal below, because askAboutPendingRequests reads pendingCount from
        // the state as soon as it fires.
        this.store.setState({ requests: AddressBookRequests.buildState(requests) });
        this.requestsFinishedLoading$.next();
      },
      error: () => this.requestsFinishedLoading$.next(),
    });
  }

  handleRequestRowClick(selectedRequest: AddressBookRequest): void {
    this.store.setState({ selectedRequest, currentMobileView: ContactBrowserViewType.Detail });
  }

  updateRequestStatus(state: AddressBookRequestState, id: number): void {
    // What the user chose, as against isAccepted below, which is what the reply says. The two can
    // differ: a request that was declined may come back as accepted.
    const isAccepting = state === AddressBookRequestState.Accepted;
    void this.calls.change(isAccepting ? this.api.acceptRequest(id) : this.api.declineRequest(id), {
      flag: 'isLoadingRequests',
      next: (request) => {
        const isAccepted = request.state === AddressBookRequestState.Accepted;
        // Spreading false adds no key, so the selected request is cleared only when the reply says
        // accepted; after a decline it stays selected.
        this.store.setState({
          requests: AddressBookRequests.replaceRequest(request, this.state.requests),
          ...(isAccepted && { selectedRequest: null }),
        });
        if (isAccepting) void this.followBack(request.owner.email);
        else if (isAccepted) {
          // The user declined, yet the request turned out accepted. He is told so, and the
          // contacts are loaded again to match.
          this.calls.notifyError('addressBook.alert.requestAccepted');
          this.contacts.fetchContacts();
        }
      },
      failed: 'addressBook.alert.requestAnswered.error',
    });
  }

  /** Whoever was accepted becomes a contact, if he isn't one already. */
  async followBack(email: string | null): Promise<void> {
    assertRequired(email, 'Failed to follow back.  email is required.');
    // Starts from the empty form's values, so the new contact has the sender's email and otherwise
    // only defaults.
    const body = { ...AddressBookContact._emptyFormValue(), email };
    this.followingBack += 1;
    const outcome = await this.api.createContact(body);
    this.followingBack -= 1;
    const otherwise = 'addressBook.alert.followedBack.error';
    // A 'taken' outcome gives no text and so no message. Otherwise textOf gets the general error
    // as its second argument, and what it returns is shown unless it is ALREADY_THERE.
    const text = outcome.kind === 'taken' ? null : this.api.textOf(outcome, otherwise);
    if (text && text !== ALREADY_THERE) this.calls.notifyError(text);
    // Runs whatever the outcome was, so a sender who was already a contact shows up too.
    this.contacts.fetchContacts();
  }

  /** Asked once after each login. */
  askToNavigateToRequestsPageIfHasPending(): void {
    // Subscribed before the fetch starts, so its signal can't be missed. take(1) keeps later loads
    // from asking again, and a change of user in between drops the question.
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
    // Remembers the user before the wait, which may outlast the session.
    const isSameUser = sameStill(() => this.userScope.current);
    // The answer may come before the first page behind the login.
    await Promise.all([this.languageFiles.loadAll(), this.firstPage()]);
    // User and page are both checked after the wait, since either may have changed during it.
    if (!isSameUser() || !this.isPlaceToAskAboutRequests()) return;
    this.modals
      .confirmNavigateToPendingRequests(pendingCount)
      .subscribe(() => void this.navService.goToAddressBookView(AddressBookViewType.Requests));
  }

  private firstPage(): Promise<unknown> {
    // No url yet, an empty one, or one such as '/auth/login' doesn't count; the first other url
    // ends the wait.
    const isInside = (url: string | null) => !!url && !url.startsWith('/auth/');
    return firstValueFrom(this.navService.state$.pipe(filter(({ url }) => isInside(url))));
  }

  private isPlaceToAskAboutRequests(): boolean {
    // No question for a user who is on the requests page already, or whose address carries the
    // parameters of an invitation.
    return (
      !this.address.isShown(AddressBookViewType.Requests) &&
      !hasInviteRequestParams(this.navService.queryParams)
    );
  }
}
