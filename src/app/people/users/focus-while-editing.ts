import { ElementRef, Signal, afterRenderEffect, inject } from '@angular/core';

const FIRST_FIELD = 'input:not([type=file], :disabled)';
const EDIT_BUTTON = '[data-qa=contact-detail-header-title-row-buttons] button';

/**
 * The form and what it was made from take each other's place, and the button that was pressed goes:
 * the keyboard then goes on in the first field, and afterwards on "Edit".
 */
export function focusWhileEditing(isEditing: Signal<boolean>): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let wasEditing: boolean | undefined;

  afterRenderEffect(() => {
    const hasChanged = wasEditing !== undefined && wasEditing !== isEditing();
    wasEditing = isEditing();
    // On a phone the focus would open the keyboard over the form.
    if (!hasChanged || !window.matchMedia?.('(hover: hover)').matches) return;
    const target = host.querySelector<HTMLElement>(wasEditing ? FIRST_FIELD : EDIT_BUTTON);
    target?.focus({ preventScroll: true });
  });
}
