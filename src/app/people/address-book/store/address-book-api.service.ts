import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ServerErrorCode } from '@app/core/common/constants';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { Observable, map } from 'rxjs';
import { AddressBookKnownError, AddressBookRequestState } from '../model/codes';
import {
  AddressBookContact,
  type AddressBookContactRecord,
  type NewAddressBookContact,
} from '../model/contact';
import {
  AddressBookGroup,
  memberCountDisplay,
  type AddressBookGroupRecord,
  type SelectedGroupMembers,
} from '../model/group';
import { AddressBookRequest, type AddressBookRequestRecord } from '../model/request';

interface Results<T> {
  results: T[];
}

type Contacts$ = Observable<AddressBookContact[]>;

const CONTACTS = 'api/address-book/contacts/';
const GROUPS = 'api/address-book/groups/';
const REQUESTS = 'api/address-book/requests/';

const KNOWN_ERROR_TEXTS: Record<AddressBookKnownError, string> = {
  [AddressBookKnownError.GROUP_ALREADY_EXISTS]: 'addressBook.errors.groups.alreadyExists',
  [AddressBookKnownError.CONTACT_ALREADY_EXISTS]: 'addressBook.errors.contacts.alreadyExists',
};

/** The user's address book on the back end. Every record comes with its display fields. */
@Injectable({ providedIn: 'root' })
export class AddressBookApiService {
  private readonly brontide = inject(BrontideService);

  /** All contacts, or those that match the search. */
  fetchContacts(queryParams: { search?: string } = {}): Contacts$ {
    return this.brontide
      .getJson<Results<AddressBookContactRecord>>({ endpoint: CONTACTS, queryParams })
      .pipe(map(({ results }) => results.map(AddressBookContact.toExtended)));
  }

  createContact(body: NewAddressBookContact): Observable<AddressBookContact> {
    return this.brontide
      .postJson<AddressBookContactRecord>({ endpoint: CONTACTS, body })
      .pipe(map(AddressBookContact.toExtended));
  }

  patchContact(id: number, body: Partial<AddressBookContactRecord>): Observable<unknown> {
    return this.brontide.patchJson({ endpoint: `${CONTACTS}${id}/`, body });
  }

  archiveContacts(ids: number[]): Observable<unknown> {
    return this.brontide.postJson({ endpoint: `${CONTACTS}archive/`, body: { ids } });
  }

  resendInvite(id: number): Observable<unknown> {
    return this.brontide.postJson({ endpoint: `${CONTACTS}${id}/resend-invite/`, body: {} });
  }

  fetchGroups(): Observable<AddressBookGroup[]> {
    return this.brontide
      .getJson<Results<AddressBookGroupRecord>>({ endpoint: GROUPS })
      .pipe(map(({ results }) => results.map(AddressBookGroup.toExtended)));
  }

  createGroup(body: { title: string }): Observable<AddressBookGroup> {
    return this.brontide
      .postJson<AddressBookGroupRecord>({ endpoint: GROUPS, body })
      .pipe(map(AddressBookGroup.toExtended));
  }

  patchGroup(id: number, body: { title: string }): Observable<unknown> {
    return this.brontide.patchJson({ endpoint: `${GROUPS}${id}/`, body });
  }

  /** The members stay contacts. */
  archiveGroups(ids: number[]): Observable<unknown> {
    return this.brontide.postJson({ endpoint: `${GROUPS}archive/`, body: { ids } });
  }

  fetchGroupMembersListByGroupId(groupId: number): Observable<SelectedGroupMembers> {
    return this.brontide
      .getJson<Results<AddressBookContactRecord>>({ endpoint: `${GROUPS}${groupId}/members/` })
      .pipe(
        map(({ results }) => ({
          groupId,
          members: results.map(AddressBookContact.toExtended),
          count: results.length,
          countDisplay: memberCountDisplay(results.length),
        })),
      );
  }

  /** Answers the changed contacts, which keep their other groups. */
  addContactsToGroups(contacts: readonly { id: number }[], groups: number[]): Contacts$ {
    const body = { contacts: contacts.map(({ id }) => id), groups };
    return this.changedContacts(
      this.brontide.postJson({ endpoint: `${GROUPS}add-contacts/`, body }),
    );
  }

  /** Afterwards exactly these are members. Answers the contacts that came in or went out. */
  editGroupMembers(members: readonly { id: number }[], groupId: number): Contacts$ {
    const body = { contacts: members.map(({ id }) => id) };
    return this.changedContacts(
      this.brontide.putJson({ endpoint: `${GROUPS}${groupId}/members/`, body }),
    );
  }

  fetchContactRequests(): Observable<AddressBookRequest[]> {
    return this.brontide
      .getJson<Results<AddressBookRequestRecord>>({ endpoint: REQUESTS })
      .pipe(map(({ results }) => results.map(AddressBookRequest._toExtended)));
  }

  updateRequestStatus(id: number | string, state: AddressBookRequestState) {
    return this.brontide
      .patchJson<AddressBookRequestRecord>({ endpoint: `${REQUESTS}${id}/`, body: { state } })
      .pipe(map(AddressBookRequest._toExtended));
  }

  acceptRequest(id: number | string): Observable<AddressBookRequest> {
    return this.updateRequestStatus(id, AddressBookRequestState.Accepted);
  }

  /** The text for a refusal that the user can do something about, else the given one. */
  getKnownErrorOrDefault(failure: unknown, defaultKey: string): string {
    const code = failure instanceof HttpErrorResponse ? failure.error?.code : null;
    return KNOWN_ERROR_TEXTS[code as AddressBookKnownError] ?? defaultKey;
  }

  /** The text for a refused change of members: groups have a limit. */
  getMembersError(failure: unknown, groupIds: readonly number[]): string {
    const reasons = failure instanceof HttpErrorResponse ? failure.error?.groups : null;
    const isTooLong = groupIds.some((id) => reasons?.[id] === ServerErrorCode.MAX_LENGTH);
    const key = 'addressBook.alert.editGroupMembers.error';
    return isTooLong ? `${key}.maxLength` : key;
  }

  private changedContacts(reply$: Observable<Results<AddressBookContactRecord>>): Contacts$ {
    return reply$.pipe(map(({ results }) => results.map(AddressBookContact.toExtended)));
  }
}
