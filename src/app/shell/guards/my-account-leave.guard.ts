import { Injectable } from '@angular/core';
import { LeaveGuard } from './leave.guard';

@Injectable()
export class MyAccountLeaveGuard extends LeaveGuard {}
