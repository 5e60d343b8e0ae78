/*
 * Behaves just as LeaveGuard does, under an injection token of its own.
 */
import { Injectable } from '@angular/core';
import { LeaveGuard } from '@app/ui/dialogs/leave.guard';

@Injectable()
export class MyAccountLeaveGuard extends LeaveGuard {}
