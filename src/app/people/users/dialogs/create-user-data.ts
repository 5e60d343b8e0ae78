import type { Choice } from '@app/core/common/choices';
import type { UserRoles } from '@app/core/common/roles';
import type { UserProfile } from '@app/core/session/model/user';
import type { UserManagementState } from '../model/user-management-state';

export interface RegionWithDealerships {
  region_id: number;
  dealers: { dealer_id: number }[];
}

/** What the new users take over from the one whose account is cloned. */
export interface CreateUserDefaultSettings {
  userId: number;
  selectedRegions: string[];
  selectedDealerships: string[];
  selectedRole: UserRoles;
  fullNameOrEmail: string;
}

type TextChoice = Choice<string, string>;

export interface CreateUserModalData {
  dealerships: readonly TextChoice[];
  isGroupManager: boolean;
  regions: readonly TextChoice[];
  regionsWithDealerships: readonly RegionWithDealerships[];
  dealershipsWithoutRegions: readonly TextChoice[];
  defaultSettings?: CreateUserDefaultSettings;
  isClone: boolean;
}

export interface CreateUserModalResult {
  emails: string[];
  didSendInvites: true;
  responseText: unknown;
}

/** Who works for several dealerships of a group also says to which of them new users belong. */
export function createUserModalData(
  state: UserManagementState,
  profile: UserProfile | undefined,
  isClone: boolean,
): CreateUserModalData {
  const dealerships = state.currentUserGroupDealerships ?? [];
  const regionsWithDealerships = profile?.group_dealers?.regions ?? [];
  const inRegions = regionsWithDealerships.flatMap(({ dealers }) =>
    dealers.map(({ dealer_id }) => String(dealer_id)),
  );
  const regionIds = regionsWithDealerships.map(({ region_id }) => region_id);
  return {
    dealerships,
    isGroupManager: dealerships.length > 1,
    regions: (profile?.regions_with_membership ?? [])
      .filter(({ id }) => regionIds.includes(id))
      .map(({ id, name }) => ({ id: String(id), label: name })),
    regionsWithDealerships,
    dealershipsWithoutRegions: dealerships.filter(({ id }) => !inRegions.includes(id)),
    defaultSettings: isClone ? settingsOf(state) : undefined,
    isClone,
  };
}

function settingsOf({ selectedUser }: UserManagementState): CreateUserDefaultSettings | undefined {
  if (!selectedUser) return undefined;
  const { initialFormValue, fullNameOrEmail } = selectedUser._ext;
  return {
    userId: selectedUser.id,
    selectedRegions: initialFormValue.regionIds ?? [],
    selectedDealerships: initialFormValue.dealershipIds ?? [],
    selectedRole: selectedUser.user_role,
    fullNameOrEmail,
  };
}
