/*
 * Reads and changes users, invitations and dealerships at the back end, and shapes records for the
 * screens. Reads go through get and reject when they fail. Changes go through ChangeSender and
 * answer with an outcome. Where the result can be looked up, a change brings a readBack, which
 * settles what became of it when no answer came. Signed-in user data decides who counts as oneself
 * and which dealership can be read.
 */
import { Injectable, inject } from '@angular/core';
import type { UserRoles } from '@app/core/common/roles';
import { ChangeSender } from '@app/core/session/http/change-sender';
import type { Outcome } from '@app/core/session/http/outcome';
import { VexaUserSerializerService } from '@app/core/session/model/user-serializer';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { changesSince, hasTaken } from '@app/core/utils/changes-since';
import { omitKeys, setByPath, withoutNilValues } from '@app/core/utils/records';
import { lowerCase } from '@app/core/utils/texts';
import { assertRequired, throwIf } from '@app/core/utils/values';
import { sortBy } from 'lodash-es';
import { firstValueFrom } from 'rxjs';
import { type DealerProfileRecord, ExtendedDealer } from '../model/dealer-records';
import {
  type ListedUserRecord,
  type ManagedUserRecord,
  type UserChange,
  UserManagementFullUser,
  UserManagementUser,
} from '../model/user-records';
import { userListQuery } from './user-list-query';
import { UserManagementEndpoints } from './user-management-endpoints';

/**
 * Dealers left out or null mean the own dealership to sendInvitation, which then can read the
 * result.
 */
interface Invitation {
  emails: string[];
  dealers?: string[] | null;
}

/**
 * Values of the form as they come, passed on and compared without looking at their types.
 */
interface PersonFields {
  firstName?: unknown;
  lastName?: unknown;
  phone?: unknown;
  jobTitle?: unknown;
  role?: unknown;
}

/** Client of the back end's users and dealerships: who works there, and with which settings. */
@Injectable({ providedIn: 'root' })
export class UserManagementApiService {
  private readonly vexaService = inject(VexaService);
  private readonly vexaApi = inject(VexaApiService);
  private readonly changes = inject(ChangeSender);
  private readonly serializer = inject(VexaUserSerializerService);

  /** Who has yet to accept the invitation comes first, then the names in their order. */
  async fetchUsers(archived: boolean, searchTerm?: string | null): Promise<UserManagementUser[]> {
    const users = await this.get<ListedUserRecord[]>(
      archived
        ? UserManagementEndpoints.ArchivedUsers()
        : UserManagementEndpoints.UnarchivedUsers(),
      { query: JSON.stringify(userListQuery(searchTerm)) },
    );
    const extended = users.map((user) => UserManagementUser.toExtended(user, this.ownEmail));
    // The ranks are 0 for false, 1 for true and 2 for null or undefined. Names decide among equal
    // ranks, in lower case so that capitals don't come first.
    return sortBy(extended, [
      ({ account: { verified } }) => (verified == null ? 2 : Number(verified)),
      ({ _ext }) => lowerCase(_ext.fullNameOrEmail),
    ]);
  }

  async getUser(id: number): Promise<UserManagementFullUser> {
    const user = await this.get<ManagedUserRecord>(UserManagementEndpoints.User(id));
    // The profile is converted before the record is extended, and takes the place of the raw one.
    const profile = this.serializer.deserializeProfile(user.profile);
    return UserManagementFullUser.toExtended({ ...user, profile }, this.ownEmail);
  }

  /**
   * The id goes into both address and body. Before anything is sent, a missing one is refused.
   */
  async saveUser({ id, ...fields }: UserChange): Promise<Outcome<ManagedUserRecord>> {
    assertRequired(id, 'partialRecord?.id is required.');
    const endpoint = UserManagementEndpoints.User(id);
    // The one user has no such member: all that stands in it goes out at another place, too.
    const readable = omitKeys(fields, ['account']);
    // The whole change is sent, but the comparison afterwards leaves out account: it would never
    // be found in the record, and a save that worked would look undone.
    return this.changes.send({
      send: () => this.vexaApi.patchJson<ManagedUserRecord>({ endpoint, body: { id, ...fields } }),
      readBack: () => this.readIf(endpoint, readable),
    });
  }

  /**
   * With id 5, path 'user.language' and value 1 the body is { id: 5, user: { language: 1 } }.
   */
  setFieldAndSave(id: number, path: string, value: unknown): Promise<Outcome<ManagedUserRecord>> {
    return this.saveUser(setByPath({ id }, path, value));
  }

  /** The lists go by managed accounts, so the own one is told by that number. */
  async archiveUser(id: number): Promise<Outcome<unknown>> {
    const { user } = this.vexaService;
    // The id of the record is the fallback for a user without a managed account number. Being in
    // an async method, the refusal below reaches the caller as a rejected promise.
    const ownId = user?.profile?.active_managed_account_id ?? user?.id;
    throwIf(id === ownId, 'Not permitted to archive self.');
    return this.moveUser(id, UserManagementEndpoints.ArchiveUser(id), true);
  }

  /**
   * Requests go out side by side, and the outcomes keep the order of the ids. The own id among
   * them rejects the whole call.
   */
  archiveUsers(ids: readonly number[]): Promise<Outcome<unknown>[]> {
    return Promise.all(ids.map((id) => this.archiveUser(id)));
  }

  unarchiveUser(id: number): Promise<Outcome<unknown>> {
    return this.moveUser(id, UserManagementEndpoints.UnarchiveUser(id), false);
  }

  unarchiveUsers(ids: readonly number[]): Promise<Outcome<unknown>[]> {
    return Promise.all(ids.map((id) => this.unarchiveUser(id)));
  }

  /** Only who is back gets an invitation, and stays back when that can't be sent. */
  async unarchiveUserAndResendInvite(
    id: number,
  ): Promise<{ unarchived: Outcome<unknown>; invited: Outcome<unknown> | null }> {
    const unarchived = await this.unarchiveUser(id);
    // Null says that no invitation was tried, as opposed to one that failed.
    const invited = unarchived.kind === 'taken' ? await this.resendInvite(id) : null;
    return { unarchived, invited };
  }

  /** Nobody can read whether the message went out. */
  resendInvite(id: number): Promise<Outcome<unknown>> {
    // There is no readBack, so a missing answer can't be settled by reading. The key holds the id,
    // which keeps invitations of different users apart.
    return this.changes.send({
      once: `invitation of user ${id}`,
      send: () => this.vexaApi.postJson({ endpoint: UserManagementEndpoints.ResendInvite(id) }),
    });
  }

  invite(body: Invitation): Promise<Outcome<unknown>> {
    return this.sendInvitation(UserManagementEndpoints.Invite(), body);
  }

  inviteGroup(
    emails: string[],
    dealers: string[] | null,
    regions: string[] | null,
    role: UserRoles | null,
  ): Promise<Outcome<unknown>> {
    // Choices that are null are left out of the body: one address with role 6 and nothing else
    // sends just emails and role.
    return this.invite({ emails, ...withoutNilValues({ dealers, regions, role }) });
  }

  /** The new users start with the role and, if asked for, the product settings of the source. */
  inviteClone(
    emails: string[],
    dealers: string[] | null,
    regions: string[] | null,
    role: UserRoles | null,
    includeProductSettings: boolean,
    sourceUserId: number,
  ): Promise<Outcome<unknown>> {
    // Choices left open are omitted here too, whereas the flag for product settings is sent even
    // when false. The source user stands in the endpoint and not in the body.
    const choices = withoutNilValues({ dealers, regions, role });
    const body = { emails, ...choices, include_product_settings: includeProductSettings };
    return this.sendInvitation(UserManagementEndpoints.Clone(sourceUserId), body);
  }

  fetchGroupDealerChoices(): ReturnType<VexaApiService['fetchGroupDealershipChoices']> {
    return this.vexaApi.fetchGroupDealershipChoices();
  }

  async fetchDealer(id: number): Promise<ExtendedDealer> {
    assertRequired(id, 'id is required.');
    return ExtendedDealer.fromDealer(await this.get(UserManagementEndpoints.DealerProfile(id)));
  }

  async saveDealer(partial: Partial<DealerProfileRecord>): Promise<Outcome<DealerProfileRecord>> {
    assertRequired(partial?.id, 'partialRecord?.id is required.');
    const endpoint = UserManagementEndpoints.DealerProfile(partial.id);
    // Unlike with users, the full change is compared with the record read back, as nothing in it
    // is sent to a second place.
    return this.changes.send({
      send: () => this.vexaApi.patchJson<DealerProfileRecord>({ endpoint, body: partial }),
      readBack: () => this.readIf(endpoint, partial),
    });
  }

  async fetchDealerProfilePicture(id: number): Promise<unknown> {
    assertRequired(id, 'id is required.');
    return this.get(UserManagementEndpoints.DealerProfilePicture(id));
  }

  /** Name and phone stand in the record twice: the back end reads the one place or the other. */
  setArtificialApiProps<T extends object>(userObj: T, formValue: PersonFields): T {
    assertRequired(userObj, 'userObj is required.');
    assertRequired(formValue, 'formValue is required.');
    // Writes into the given object and returns that same one. Fields missing from the form are set
    // to undefined.
    setByPath(userObj, 'user.first_name', formValue.firstName);
    setByPath(userObj, 'user.last_name', formValue.lastName);
    setByPath(userObj, 'profile.contact_cellphone', formValue.phone);
    return setByPath(userObj, 'profile.job_title', formValue.jobTitle);
  }

  /** What the form of a person has changed since it was opened, wherever the back end reads it. */
  changesOf(opened: PersonFields, now: PersonFields): object {
    // Both states of the form go through this one function, so they have the same shape and differ
    // just where a value does. Changing the first name from A to Ann therefore shows up under
    // account.user and under user, and a job title at the top and in the profile.
    const fieldsOf = (value: PersonFields) => {
      const { firstName: first_name, lastName: last_name, phone, jobTitle, role } = value;
      const account = { contact_cellphone: phone, user: { first_name, last_name } };
      return this.setArtificialApiProps({ account, job_title: jobTitle, user_role: role }, value);
    };
    return changesSince(fieldsOf(opened), fieldsOf(now));
  }

  /**
   * Read at each use, so it follows a change of the signed-in user.
   */
  private get ownEmail(): string | undefined {
    return this.vexaService.user?.email;
  }

  /**
   * Takes the first answer and ends there; an error of the request becomes a rejection.
   */
  private get<T>(endpoint: string, queryParams = {}): Promise<T> {
    return firstValueFrom(this.vexaApi.getJson<T>({ endpoint, queryParams }));
  }

  /** The record, once it has these changes. */
  private async readIf<T extends object>(endpoint: string, changes: object): Promise<T | null> {
    // Null tells that the record was read but lacks the changes, while a failed read rejects.
    const record = await this.get<T>(endpoint);
    return hasTaken(record, changes) ? record : null;
  }

  /**
   * The move is proved by finding the user in the list they were moved to: the archived one after
   * archiving, the other after restoring. That list is fetched without a search, or the user could
   * be missing for not matching.
   */
  private moveUser(id: number, endpoint: string, isArchived: boolean): Promise<Outcome<unknown>> {
    return this.changes.send<unknown>({
      send: () => this.vexaApi.postJson({ endpoint, body: {} }),
      readBack: async () => (await this.fetchUsers(isArchived)).find((user) => user.id === id),
    });
  }

  /** An account is there from the invitation on, but only those of the own dealership can be read. */
  private sendInvitation(endpoint: string, body: Invitation): Promise<Outcome<unknown>> {
    const { emails, dealers } = body;
    // Without an own dealership this becomes the text 'undefined', which matches no dealer id, so
    // an invitation for named dealers then goes out without readBack.
    const ownDealer = String(this.vexaService.user?.profile?.dealer?.id);
    const readBack = async () => {
      const users = await this.fetchUsers(false);
      // Accounts already verified are no proof of a new invitation and are left out.
      const invited = users
        .filter(({ account }) => !account.verified)
        .map(({ account }) => account);
      const isInvited = (email: string) =>
        invited.some(({ user }) => lowerCase(user.email) === lowerCase(email));
      // One address missing among the open invitations is enough for null; a part of them doesn't
      // count as sent.
      return emails.every(isInvited) || null;
    };
    // The readBack is added when no dealers are named or the own one is among them. For others
    // alone the list would lack the new accounts and make a sent invitation look lost.
    return this.changes.send<unknown>({
      once: `invitation of ${emails.join()}`,
      send: () => this.vexaApi.postJson({ endpoint, body }),
      ...((!dealers || dealers.includes(ownDealer)) && { readBack }),
    });
  }
}
