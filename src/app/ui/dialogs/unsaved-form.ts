import { DestroyRef, inject } from '@angular/core';
import { LeavingService, type UnsavedForm } from './leaving.service';

/**
 * For the constructor of a form that a button saves. As long as it says that something is pending,
 * every change of the address asks first, and so does the browser before the page is closed. What a
 * save has on its way is pending, too: `isSaving` has everybody wait for its outcome. Where the form
 * may stay on the screen, `forget` empties it.
 *
 *     asksWhileUnsaved({ isPending: () => this.hasChanges(), isSaving: () => this.isSaving() });
 */
export function asksWhileUnsaved(form: UnsavedForm): void {
  inject(DestroyRef).onDestroy(inject(LeavingService).join(form));
}
