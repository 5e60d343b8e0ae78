import { Injectable } from '@angular/core';
import { LeaveGuard } from './leave.guard';

@Injectable()
export class UserManagementLeaveGuard extends LeaveGuard {
  protected override readonly alwaysForgets = true;
}
