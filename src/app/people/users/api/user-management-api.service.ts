import { Injectable, inject } from '@angular/core';
import type { UserRoles } from '@app/core/common/roles';
import { VexaUserSerializerService } from '@app/core/session/model/user-serializer';
import { VexaApiService } from '@app/core/session/vexa/vexa-api.service';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { setByPath, withoutNilValues } from '@app/core/utils/records';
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

interface NameAndPhone {
  firstName?: unknown;
  lastName?: unknown;
  phone?: unknown;
  jobTitle?: unknown;
}

/** Client of the back end's users and dealerships: who works there, and with which settings. */
@Injectable({ providedIn: 'root' })
export class UserManagementApiService {
  private readonly vexaService = inject(VexaService);
  private readonly vexaApi = inject(VexaApiService);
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
    return sortBy(extended, [
      ({ account: { verified } }) => (verified == null ? 2 : Number(verified)),
      ({ _ext }) => lowerCase(_ext.fullNameOrEmail),
    ]);
  }

  async getUser(id: number): Promise<UserManagementFullUser> {
    const user = await this.get<ManagedUserRecord>(UserManagementEndpoints.User(id));
    const profile = this.serializer.deserializeProfile(user.profile);
    return UserManagementFullUser.toExtended({ ...user, profile }, this.ownEmail);
  }

  async saveUser(partial: UserChange): Promise<ManagedUserRecord> {
    assertRequired(partial?.id, 'partialRecord?.id is required.');
    const endpoint = UserManagementEndpoints.User(partial.id);
    return firstValueFrom(this.vexaApi.patchJson({ endpoint, body: partial }));
  }

  setFieldAndSave(id: number, path: string, value: unknown): Promise<ManagedUserRecord> {
    return this.saveUser(setByPath({ id }, path, value));
  }

  /** The lists go by managed accounts, so the own one is told by that number. */
  async archiveUser(id: number): Promise<unknown> {
    const { user } = this.vexaService;
    const ownId = user?.profile?.active_managed_account_id ?? user?.id;
    throwIf(id === ownId, 'Not permitted to archive self.');
    return this.post(UserManagementEndpoints.ArchiveUser(id), {});
  }

  archiveUsers(ids: readonly number[]): Promise<unknown[]> {
    return Promise.all(ids.map((id) => this.archiveUser(id)));
  }

  unarchiveUser(id: number): Promise<unknown> {
    return this.post(UserManagementEndpoints.UnarchiveUser(id), {});
  }

  unarchiveUsers(ids: readonly number[]): Promise<unknown[]> {
    return Promise.all(ids.map((id) => this.unarchiveUser(id)));
  }

  async unarchiveUserAndResendInvite(id: number): Promise<unknown> {
    const [reply] = await Promise.all([this.unarchiveUser(id), this.resendInvite(id)]);
    return reply;
  }

  resendInvite(id: number): Promise<unknown> {
    return this.post(UserManagementEndpoints.ResendInvite(id));
  }

  invite(body: object): Promise<unknown> {
    return this.post(UserManagementEndpoints.Invite(), body);
  }

  inviteGroup(
    emails: string[],
    dealers: string[] | null,
    regions: string[] | null,
    role: UserRoles | null,
  ): Promise<unknown> {
    return this.invite(withoutNilValues({ emails, dealers, regions, role }));
  }

  /** The new users start with the role and, if asked for, the product settings of the source. */
  inviteClone(
    emails: string[],
    dealers: string[] | null,
    regions: string[] | null,
    role: UserRoles | null,
    includeProductSettings: boolean,
    sourceUserId: number,
  ): Promise<unknown> {
    const body = {
      emails,
      dealers,
      regions,
      role,
      include_product_settings: includeProductSettings,
    };
    return this.post(UserManagementEndpoints.Clone(sourceUserId), withoutNilValues(body));
  }

  fetchGroupDealerChoices(): ReturnType<VexaApiService['fetchGroupDealershipChoices']> {
    return this.vexaApi.fetchGroupDealershipChoices();
  }

  async fetchDealer(id: number): Promise<ExtendedDealer> {
    assertRequired(id, 'id is required.');
    return ExtendedDealer.fromDealer(await this.get(UserManagementEndpoints.DealerProfile(id)));
  }

  async saveDealer(partial: Partial<DealerProfileRecord>): Promise<DealerProfileRecord> {
    assertRequired(partial?.id, 'partialRecord?.id is required.');
    const endpoint = UserManagementEndpoints.DealerProfile(partial.id);
    return firstValueFrom(this.vexaApi.patchJson({ endpoint, body: partial }));
  }

  async fetchDealerProfilePicture(id: number): Promise<unknown> {
    assertRequired(id, 'id is required.');
    return this.get(UserManagementEndpoints.DealerProfilePicture(id));
  }

  /** Name and phone stand in the record twice: the back end reads the one place or the other. */
  setArtificialApiProps<T extends object>(userObj: T, formValue: NameAndPhone): T {
    assertRequired(userObj, 'userObj is required.');
    assertRequired(formValue, 'formValue is required.');
    setByPath(userObj, 'user.first_name', formValue.firstName);
    setByPath(userObj, 'user.last_name', formValue.lastName);
    setByPath(userObj, 'profile.contact_cellphone', formValue.phone);
    return setByPath(userObj, 'profile.job_title', formValue.jobTitle);
  }

  private get ownEmail(): string | undefined {
    return this.vexaService.user?.email;
  }

  private get<T>(endpoint: string, queryParams = {}): Promise<T> {
    return firstValueFrom(this.vexaApi.getJson<T>({ endpoint, queryParams }));
  }

  private post(endpoint: string, body?: object): Promise<unknown> {
    return firstValueFrom(this.vexaApi.postJson({ endpoint, body }));
  }
}
