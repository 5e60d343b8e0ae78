import { DestroyRef, inject } from '@angular/core';
import { LeavingService } from './leaving.service';

/**
 * For the constructor of a form that a button saves. As long as it says that something is unsaved,
 * every change of the address asks first, and so does the browser before the page is closed. What a
 * save has on its way isn't unsaved. Where the form may stay on the screen, `forget` empties it.
 *
 *     asksWhileUnsaved(() => this.hasChanges() && !this.isSaving(), () => this.cancelChanges());
 */
export function asksWhileUnsaved(isPending: () => boolean, forget = () => undefined as void): void {
  inject(DestroyRef).onDestroy(inject(LeavingService).join({ isPending, forget }));
}
