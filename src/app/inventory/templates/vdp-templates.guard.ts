import { Injectable } from '@angular/core';
import { RecordBrowserGuard } from '@app/address-book/record-browser/record-browser.guard';
import { UserPermissions } from '@app/shell/common/user-permissions';

@Injectable()
export class VdpTemplatesGuard extends RecordBrowserGuard {
  protected readonly isAllowed = UserPermissions.vdpAllowed;
}
