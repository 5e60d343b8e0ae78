import { Signal } from '@angular/core';
import type { MatAutocompleteTrigger } from '@angular/material/autocomplete';
import { swallowOutsideClicks } from '@app/ui/dialogs/outside-clicks';

/** Suggestions close like menus: what lies beside them isn't opened by the same click. */
export function closeSuggestions(trigger: Signal<MatAutocompleteTrigger>): void {
  swallowOutsideClicks(
    () => trigger().panelOpen,
    () => '.mat-mdc-autocomplete-panel',
    () => trigger().closePanel(),
  );
}
