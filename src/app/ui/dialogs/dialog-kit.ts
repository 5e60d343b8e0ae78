/* All that a question needs, fetched together on first use. */
export { MatDialog } from '@angular/material/dialog';
export { ConfirmCancelModalComponent } from './confirm-cancel-modal.component';
