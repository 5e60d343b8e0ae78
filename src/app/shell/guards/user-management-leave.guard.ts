/*
 * Specializes LeaveGuard by fixing its alwaysForgets flag to true.
 */
import { Injectable } from '@angular/core';
import { LeaveGuard } from '@app/ui/dialogs/leave.guard';

@Injectable()
export class UserManagementLeaveGuard extends LeaveGuard {
  protected override readonly alwaysForgets = true;
}
