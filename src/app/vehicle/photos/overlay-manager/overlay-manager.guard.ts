/*
 * Ties the record browser's guard to the user permission for the photo overlay manager.
 */
import { Injectable } from '@angular/core';
import { UserPermissions } from '@app/core/common/user-permissions';
import { RecordBrowserGuard } from '@app/ui/records/record-browser.guard';

@Injectable()
export class OverlayManagerGuard extends RecordBrowserGuard {
  protected readonly isAllowed = UserPermissions.photoOverlayManagerAllowed;
}
