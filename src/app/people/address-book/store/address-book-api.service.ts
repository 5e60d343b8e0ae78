/*
 * Reads and changes the address book on the back end, and turns raw records into extended ones
 * through the `toExtended` functions of the models. Reads are Observables that fetch a whole list
 * or one search. Changes go through `ChangeSender` and end in an `Outcome`; most also pass a
 * `readBack`, which looks for the effect of the change in a freshly fetched list. Where the right
 * request depends on what the server holds by now, as with group lists, member sets and declined
 * requests, `afterReading` supplies that state first. The text methods turn an outcome that wasn't
 * taken into a translation key.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ServerErrorCode } from '@app/core/common/constants';
import { BrontideService } from '@app/core/session/brontide/brontide.service';
import { ChangeSender, afterReading } from '@app/core/session/http/change-sender';
import { describeFailure } from '@app/core/session/http/errors';
import {
  type Outcome,
  type Refused,
  type Unknown,
  UNANSWERED,
} from '@app/core/session/http/outcome';
import { hasTaken } from '@app/core/utils/changes-since';
import { unique, without } from '@app/core/utils/lists';
import { lowerCase } from '@app/core/utils/texts';
import { Observable, firstValueFrom, map, of } from 'rxjs';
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

type Contacts = Results<AddressBookContactRecord>;
type Groups = AddressBookContactRecord['groups'] | undefined;
type ChangedContacts = Promise<Outcome<AddressBookContact[]>>;

const CONTACTS = 'api/address-book/contacts/';
const GROUPS = 'api/address-book/groups/';
const REQUESTS = 'api/address-book/requests/';

const GONE = 'addressBook.alert.gone';

/**
 * Being a `Record` over the enum, this stops compiling when a new known error is added without a
 * text.
 */
const KNOWN_ERROR_TEXTS: Record<AddressBookKnownError, string> = {
  [AddressBookKnownError.GROUP_ALREADY_EXISTS]: 'addressBook.errors.groups.alreadyExists',
  [AddressBookKnownError.CONTACT_ALREADY_EXISTS]: 'addressBook.errors.contacts.alreadyExists',
};

/** The user's address book on the back end. Every record comes with its display fields. */
@Injectable({ providedIn: 'root' })
export class AddressBookApiService {
  private readonly brontide = inject(BrontideService);
  private readonly changes = inject(ChangeSender);

  /** All contacts, or those that match the search. */
  fetchContacts(queryParams: { search?: string } = {}): Observable<AddressBookContact[]> {
    return this.brontide
      .getJson<Contacts>({ endpoint: CONTACTS, queryParams })
      .pipe(map(toContacts));
  }

  /**
   * The e-mail is lowered both in the key and in the comparison of `readBack`, so spellings that
   * differ only in case count as the same contact.
   */
  createContact(body: NewAddressBookContact): Promise<Outcome<AddressBookContact>> {
    return this.changes.send({
      once: `contact ${lowerCase(body.email)}`,
      send: () =>
        this.brontide
          .postJson<AddressBookContactRecord>({ endpoint: CONTACTS, body })
          .pipe(map(AddressBookContact.toExtended)),
      readBack: () => this.findContact(({ email }) => lowerCase(email) === lowerCase(body.email)),
    });
  }

  patchContact(
    id: number,
    body: Partial<AddressBookContactRecord>,
  ): Promise<Outcome<Partial<AddressBookContactRecord> | null>> {
    return this.changes.send<Partial<AddressBookContactRecord> | null>({
      send: () => this.brontide.patchJson({ endpoint: `${CONTACTS}${id}/`, body }),
      // The id alone would prove nothing, as the contact is there with or without the patch. The
      // sent fields have to be compared too.
      readBack: () => this.findContact((one) => one.id === id && hasTaken(one, body)),
    });
  }

  /**
   * Answers the contact as it is now. Its groups go as one list: those that the user has changed on
   * another device meanwhile stay so.
   */
  changeContact(
    opened: AddressBookContact,
    changes: Partial<AddressBookContactRecord>,
  ): Promise<Outcome<AddressBookContact>> {
    const { groups } = changes;
    // Only a change of groups needs the current contact. Without one, `latest` is null and the
    // changes go out as they are, which also happens when the list no longer has the contact.
    const latest$ = groups ? this.findContact(({ id }) => id === opened.id) : of(null);
    return afterReading(latest$, async (latest) => {
      const body = latest
        ? { ...changes, groups: joinGroups(opened.groups, groups, latest.groups) }
        : changes;
      const outcome = await this.patchContact(opened.id, body);
      // Anything but a taken change goes back untouched, so the caller can still tell a refusal
      // from a missing answer.
      if (outcome.kind !== 'taken') return outcome;
      // What another device has changed comes with the answer.
      const changed = { ...opened, ...outcome.reply, ...body };
      // The later spread wins: the opened contact is the base, the reply overrides it, and the
      // fields just sent override both. A null reply adds nothing. The display fields are then
      // built anew from the merged record.
      return { ...outcome, reply: AddressBookContact.toExtended(changed) };
    });
  }

  archiveContacts(ids: number[]): Promise<Outcome<unknown>> {
    // Fetched without a search, because an id that a search merely hides would otherwise look
    // archived.
    return this.archive(CONTACTS, ids, () => this.fetchContacts());
  }

  /** Nobody can read whether the message went out. */
  resendInvite(id: number): Promise<Outcome<unknown>> {
    return this.changes.send({
      once: `invitation of contact ${id}`,
      send: () => this.brontide.postJson({ endpoint: `${CONTACTS}${id}/resend-invite/`, body: {} }),
    });
  }

  fetchGroups(): Observable<AddressBookGroup[]> {
    return this.brontide
      .getJson<Results<AddressBookGroupRecord>>({ endpoint: GROUPS })
      .pipe(map(({ results }) => results.map(AddressBookGroup.toExtended)));
  }

  createGroup(body: { title: string }): Promise<Outcome<AddressBookGroup>> {
    return this.changes.send({
      once: `group ${body.title.trim()}`,
      send: () =>
        this.brontide
          .postJson<AddressBookGroupRecord>({ endpoint: GROUPS, body })
          .pipe(map(AddressBookGroup.toExtended)),
      // The title is compared trimmed, so " Team " is looked for as "Team". Unlike a contact's
      // e-mail, case counts here.
      readBack: () => this.findGroup(({ title }) => title === body.title.trim()),
    });
  }

  patchGroup(id: number, body: { title: string }): Promise<Outcome<unknown>> {
    return this.changes.send<unknown>({
      send: () => this.brontide.patchJson({ endpoint: `${GROUPS}${id}/`, body }),
      // Finding the group isn't enough, since it existed before the patch. It must also carry the
      // new title, trimmed as in `createGroup`.
      readBack: () => this.findGroup((one) => one.id === id && one.title === body.title.trim()),
    });
  }

  /** The members stay contacts. */
  archiveGroups(ids: number[]): Promise<Outcome<unknown>> {
    return this.archive(GROUPS, ids, () => this.fetchGroups());
  }

  /**
   * The count comes from the same results as the members, so the two can't disagree. The group's
   * id goes along to say whose members these are.
   */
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
  addContactsToGroups(contacts: readonly { id: number }[], groups: number[]): ChangedContacts {
    const ids = contacts.map(({ id }) => id);
    // A contact passes only if it holds all the given groups. One without a group list fails as
    // soon as a group is asked for.
    const isIn = ({ groups: held }: AddressBookContact) => groups.every((id) => held?.includes(id));
    return this.changes.send({
      send: () =>
        this.brontide
          .postJson<Contacts>({
            endpoint: `${GROUPS}add-contacts/`,
            body: { contacts: ids, groups },
          })
          .pipe(map(toContacts)),
      // Answers null as soon as one of the contacts found lacks a group. With contacts 4 and 7 and
      // group 2, groups [2, 5] for 4 and [5] for 7 give null, though 4 is in.
      readBack: () =>
        this.fetchContacts().pipe(
          map((list) => list.filter(({ id }) => ids.includes(id))),
          map((changed) => (changed.every(isIn) ? changed : null)),
        ),
    });
  }

  /** Afterwards exactly these are members. Answers the contacts that came in or went out. */
  editGroupMembers(members: readonly { id: number }[], groupId: number): ChangedContacts {
    const ids = members.map(({ id }) => id);
    // Checks both directions: those wanted must be in, all others must be out. The `!!` turns the
    // undefined of a contact without groups into false, which the strict comparison needs.
    const isAsWanted = ({ id, groups }: AddressBookContact) =>
      ids.includes(id) === !!groups?.includes(groupId);
    return this.changes.send({
      send: () =>
        this.brontide
          .putJson<Contacts>({ endpoint: `${GROUPS}${groupId}/members/`, body: { contacts: ids } })
          .pipe(map(toContacts)),
      // The read shows who is a member now, not who came in or went out. The reply is therefore
      // the whole list of contacts, not just the moved ones.
      readBack: () =>
        this.fetchContacts().pipe(map((list) => (list.every(isAsWanted) ? list : null))),
    });
  }

  /** By contact, whether it is to be a member: all others stay what they are by now. */
  changeGroupMembers(
    isMember: Readonly<Record<string, boolean>>,
    groupId: number,
  ): ChangedContacts {
    // The request in `editGroupMembers` replaces the whole set, so the present members must be
    // read first. The `??` lets an explicit false count. With {3: true, 5: false} and present
    // members 5 and 8, the contacts sent are 3 and 8.
    return afterReading(this.fetchContacts(), (contacts) =>
      this.editGroupMembers(
        contacts.filter(({ id, groups }) => isMember[id] ?? groups?.includes(groupId)),
        groupId,
      ),
    );
  }

  fetchContactRequests(): Observable<AddressBookRequest[]> {
    return this.brontide
      .getJson<Results<AddressBookRequestRecord>>({ endpoint: REQUESTS })
      .pipe(map(({ results }) => results.map(AddressBookRequest._toExtended)));
  }

  updateRequestStatus(
    id: number | string,
    state: AddressBookRequestState,
  ): Promise<Outcome<AddressBookRequest>> {
    return this.changes.send({
      send: () =>
        this.brontide
          .patchJson<AddressBookRequestRecord>({ endpoint: `${REQUESTS}${id}/`, body: { state } })
          .pipe(map(AddressBookRequest._toExtended)),
      // The id may come as a number or as text, so both sides are compared as text: 7 matches "7".
      // The state must match too, as the request is listed before the change as well.
      readBack: () =>
        this.fetchContactRequests().pipe(
          map((list) => list.find((one) => String(one.id) === String(id) && one.state === state)),
        ),
    });
  }

  /** Answers the request as it stands: one that was accepted on another device meanwhile stays so. */
  declineRequest(id: number): Promise<Outcome<AddressBookRequest>> {
    return afterReading(this.fetchContactRequests(), async (list) => {
      // An accepted request is answered as taken although nothing was sent, so a caller has to
      // look at the state in the reply. A request that isn't in the list is still sent as
      // rejected.
      const latest = list.find((one) => one.id === id);
      return latest?.state === AddressBookRequestState.Accepted
        ? { kind: 'taken', reply: latest }
        : this.updateRequestStatus(id, AddressBookRequestState.Rejected);
    });
  }

  acceptRequest(id: number | string): Promise<Outcome<AddressBookRequest>> {
    return this.updateRequestStatus(id, AddressBookRequestState.Accepted);
  }

  /** The text for a refusal that the user can do something about, else the given one. */
  getKnownErrorOrDefault(failure: unknown, defaultKey: string): string {
    // Failures that aren't HTTP responses, and responses without a code, find no entry in the
    // table and so fall through to the default.
    const code = failure instanceof HttpErrorResponse ? failure.error?.code : null;
    return KNOWN_ERROR_TEXTS[code as AddressBookKnownError] ?? defaultKey;
  }

  textOf(outcome: Refused | Unknown, defaultKey: string): string {
    // The order matters: an outcome of kind unknown is settled first, which leaves a refusal whose
    // error can be examined. A 404 then goes before any code in the response.
    if (outcome.kind === 'unknown') return UNANSWERED;
    if (isGone(outcome)) return GONE;
    return this.getKnownErrorOrDefault(outcome.error, defaultKey);
  }

  textOfMembers(outcome: Refused | Unknown, groupIds: readonly number[]): string {
    const failure = outcome.kind === 'refused' ? outcome.error : null;
    // The members' text is only the default here, so a missing answer, a 404 or a known code still
    // takes precedence over it.
    return this.textOf(outcome, this.getMembersError(failure, groupIds));
  }

  /** The text for a refused change of members: groups have a limit. */
  getMembersError(failure: unknown, groupIds: readonly number[]): string {
    // The reasons are looked up by group id, and one group over its limit among those given is
    // enough for the special text. Reasons for groups that weren't asked about are ignored.
    const reasons = failure instanceof HttpErrorResponse ? failure.error?.groups : null;
    const isTooLong = groupIds.some((id) => reasons?.[id] === ServerErrorCode.MAX_LENGTH);
    const key = 'addressBook.alert.editGroupMembers.error';
    return isTooLong ? `${key}.maxLength` : key;
  }

  /**
   * Sends all ids in one request and, after a 404, tries again with those still listed. For [1, 2,
   * 3] with 2 already gone, the second request carries [1, 3]. Each repeat has fewer ids than the
   * one before, so the recursion ends.
   */
  private async archive(
    endpoint: string,
    ids: readonly number[],
    fetchAll: () => Observable<readonly { id: number }[]>,
  ): Promise<Outcome<unknown>> {
    const outcome = await this.changes.send<unknown>({
      send: () => this.brontide.postJson({ endpoint: `${endpoint}archive/`, body: { ids } }),
      // Gives true once none of the ids is listed, and null, not false, while some still are. The
      // other read-backs on whole lists also use null for a change that hasn't shown.
      readBack: () => fetchAll().pipe(map((list) => idsIn(list, ids).length === 0 || null)),
    });
    if (!isGone(outcome)) return outcome;
    // Another device has archived some of them: the others are still to go.
    const left = await firstValueFrom(fetchAll().pipe(map((list) => idsIn(list, ids)))).catch(
      () => ids,
    );
    // All of them are gone, which is what was wanted, so the refusal turns into a taken change.
    if (left.length === 0) return { kind: 'taken', reply: null };
    // If the read failed, `left` is `ids` itself, so the lengths are equal and the refusal goes
    // back instead of being repeated without end.
    return left.length < ids.length ? this.archive(endpoint, left, fetchAll) : outcome;
  }

  /**
   * Fetches the whole list for each search. The result is undefined when no contact fits.
   */
  private findContact(isWanted: (contact: AddressBookContact) => boolean) {
    return this.fetchContacts().pipe(map((list) => list.find(isWanted)));
  }

  private findGroup(isWanted: (group: AddressBookGroup) => boolean) {
    return this.fetchGroups().pipe(map((list) => list.find(isWanted)));
  }
}

/**
 * A constant below the class works because the methods look it up when they are called, after the
 * module has loaded.
 */
const toContacts = ({ results }: Contacts) => results.map(AddressBookContact.toExtended);

/** What both lists of groups have changed since the form was opened. */
function joinGroups(before: Groups, mine: Groups, theirs: Groups): number[] {
  const kept = (mine ?? []).filter((id) => theirs?.includes(id) || !before?.includes(id));
  return unique([...kept, ...without(theirs, before)]);
}

/** What was to be changed isn't there any more. */
export const isGone = (outcome: Outcome<unknown>): boolean =>
  outcome.kind === 'refused' && describeFailure(outcome.error).status === 404;

/**
 * Answers those of the given ids that the list still has, in the order of `ids`.
 */
const idsIn = (list: readonly { id: number }[], ids: readonly number[]) =>
  ids.filter((id) => list.some((one) => one.id === id));
