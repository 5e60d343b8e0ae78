/*
 * Builds the role choices once, when the module loads, and offers a factory for roles outside the
 * standard list.
 */
import { UserRoles } from '@app/core/common/roles';
import type { Choice } from '../choice';

/**
 * Must stay above the class, whose static fields read it as they are set up. A role may be left
 * out.
 */
const labels: Partial<Record<UserRoles, string>> = {
  [UserRoles.SUPERADMIN]: 'userManagement.choices.userRole.superAdmin',
  [UserRoles.ACQUISITION_MANAGER]: 'userManagement.choices.userRole.acquisitionManager',
  [UserRoles.ACQUISITION_USER]: 'userManagement.choices.userRole.acquisitionUser',
  [UserRoles.SALES_MANAGER]: 'userManagement.choices.userRole.salesManager',
  [UserRoles.BDC_MANAGER]: 'userManagement.choices.userRole.bdcManager',
  [UserRoles.BASIC_USER]: 'userManagement.choices.userRole.basicUser',
  [UserRoles.API]: 'API',
  [UserRoles.BASIC_ADMIN]: 'BASIC_ADMIN',
};

/** The roles that can be given to a user. Others are given elsewhere. */
export class UserRoleChoice {
  static readonly BasicUser = UserRoleChoice.createChoice(UserRoles.BASIC_USER);
  static readonly BdcManager = UserRoleChoice.createChoice(UserRoles.BDC_MANAGER);
  static readonly SalesManager = UserRoleChoice.createChoice(UserRoles.SALES_MANAGER);
  static readonly AcquisitionUser = UserRoleChoice.createChoice(UserRoles.ACQUISITION_USER);
  static readonly AcquisitionManager = UserRoleChoice.createChoice(UserRoles.ACQUISITION_MANAGER);
  static readonly SuperAdmin = UserRoleChoice.createChoice(UserRoles.SUPERADMIN);

  /**
   * Has to follow the fields it lists, as statics are set in order. The super admin is a choice
   * but not part of this list.
   */
  static readonly ALL: readonly Choice<UserRoles>[] = [
    this.BasicUser,
    this.BdcManager,
    this.SalesManager,
    this.AcquisitionUser,
    this.AcquisitionManager,
  ];

  /**
   * A role without an entry gets an undefined label; the caller has to deal with it.
   */
  static createChoice(id: UserRoles): Choice<UserRoles> {
    return { id, label: labels[id] };
  }
}
