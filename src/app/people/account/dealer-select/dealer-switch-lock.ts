import { DestroyRef, Injectable, Signal, computed, inject, signal } from '@angular/core';

/** Keeps the user in the dealership while a record of it is being edited. */
@Injectable({ providedIn: 'root' })
export class DealerSwitchLock {
  private readonly editors = signal<readonly Signal<boolean>[]>([]);

  readonly isLocked = computed(() => this.editors().some((isEditing) => isEditing()));

  /**
   * For an area in whose store a record can be under edit. Called while that store, or the page, is
   * being constructed; it ends with it.
   */
  lockWhile(isEditing: Signal<boolean>): void {
    this.editors.update((editors) => [...editors, isEditing]);
    inject(DestroyRef).onDestroy(() =>
      this.editors.update((editors) => editors.filter((editor) => editor !== isEditing)),
    );
  }
}
