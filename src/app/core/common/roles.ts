/**
 * Holds two separate numberings of users, by role and by type, with the translation keys of their
 * names and the test for manager roles. The same number means different things in each: 4 is a
 * sales manager as a role and a sales representative as a type. A value must therefore go to the
 * function of its own numbering.
 */
export const UserRoles = {
  SUPERADMIN: 1,
  ACQUISITION_MANAGER: 2,
  ACQUISITION_USER: 3,
  SALES_MANAGER: 4,
  BDC_MANAGER: 5,
  BASIC_USER: 6,
  API: 7,
  BASIC_ADMIN: 8,
} as const;
export type UserRoles = (typeof UserRoles)[keyof typeof UserRoles];

export const UserType = {
  Super_Admin: 1,
  Cr_Writer: 2,
  Sales_Manager: 3,
  Sales_Representative: 4,
  Dealer_Admin: 5,
  Dealer_Manager: 6,
  Dealer_User: 7,
} as const;
export type UserType = (typeof UserType)[keyof typeof UserType];

/** Which kinds of appraisal a user may start. */
export const StartAppraisalMode = { BOTH: 0, DEALER: 1, CONSUMER: 2, NONE: 3 } as const;
export type StartAppraisalMode = (typeof StartAppraisalMode)[keyof typeof StartAppraisalMode];

/**
 * Leaves out ACQUISITION_USER and BASIC_USER. The element type is unknown so that includes accepts
 * a missing role without a cast.
 */
const MANAGER_ROLES: readonly unknown[] = [
  UserRoles.SUPERADMIN,
  UserRoles.ACQUISITION_MANAGER,
  UserRoles.SALES_MANAGER,
  UserRoles.BDC_MANAGER,
  UserRoles.API,
  UserRoles.BASIC_ADMIN,
];

const ROLE_KEYS: Record<number, string> = {
  [UserRoles.SUPERADMIN]: 'SUPER_ADMIN',
  [UserRoles.ACQUISITION_MANAGER]: 'ACQUISITION_MANAGER',
  [UserRoles.ACQUISITION_USER]: 'ACQUISITION_USER',
  [UserRoles.SALES_MANAGER]: 'SALES_MANAGER',
  [UserRoles.BDC_MANAGER]: 'BDC_MANAGER',
  [UserRoles.BASIC_USER]: 'BASIC_USER',
  [UserRoles.API]: 'API',
  [UserRoles.BASIC_ADMIN]: 'BASIC_ADMIN',
};

/**
 * These keys carry the 'userTypes.' prefix, while the role keys above have none.
 */
const TYPE_KEYS: Record<number, string> = {
  [UserType.Super_Admin]: 'userTypes.SUPER_ADMIN',
  [UserType.Cr_Writer]: 'userTypes.CR_WRITER',
  [UserType.Sales_Manager]: 'userTypes.SALES_MANAGER',
  [UserType.Sales_Representative]: 'userTypes.SALES_REPRESENTATIVE',
  [UserType.Dealer_Admin]: 'userTypes.DEALER_ADMIN',
  [UserType.Dealer_Manager]: 'userTypes.DEALER_MANAGER',
  [UserType.Dealer_User]: 'userTypes.DEALER_USER',
};

export function isManagerRole(role?: number | null): boolean {
  return MANAGER_ROLES.includes(role);
}

/** The translation key of the role's name. */
export function userRoleKey(role?: number | null): string {
  // No role is numbered 0, so a missing role ends in the empty text, just as an unlisted number
  // does.
  return ROLE_KEYS[role ?? 0] ?? '';
}

/** The translation key of the type's name. */
export function userTypeKey(type?: number | null): string {
  return TYPE_KEYS[type ?? 0] ?? '';
}
