/*
 * Turns the modal states in the store into dialogs on the page. The table in `dialogs` is filtered
 * by the `visible` of each key's entry, and every row that is left gets an outlet, which loads the
 * dialog and fills it. When an outlet asks to be closed, the request goes back to the modals
 * service, whose state decides what is drawn next.
 */
import { Component, computed, inject } from '@angular/core';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import {
  type BrontideModalKey,
  BrontideModalsService,
} from '@app/vehicle/record/store/modals.service';
import { DialogOutletComponent } from './dialog-outlet.component';
import { dialogs } from './dialogs';

/** Draws every dialog that somebody has set visible. */
@Component({
  selector: 'brontide-modals',
  imports: [DialogOutletComponent],
  template: `
    @for (dialog of shown(); track dialog.key) {
      <dialog-outlet
        [class]="dialog.size"
        [dialog]="dialog"
        [entry]="state()[dialog.key]"
        (close)="close(dialog.key)"
      />
    }
  `,
  styleUrl: './brontide-modals.component.scss',
})
export class BrontideModalsComponent {
  private readonly modals = inject(BrontideModalsService);
  private readonly appraisalStore = inject(AppraisalStore);

  protected readonly state = this.modals.selectSignal((state) => state);
  protected readonly shown = computed(() => dialogs.filter(({ key }) => this.state()[key].visible));

  protected close(key: BrontideModalKey): void {
    this.modals.close(key);
    // Closing the notes also has the appraisal saved. This runs even if the dialog's code could
    // not be loaded, as the outlet then emits the same event.
    if (key === 'notes') this.appraisalStore.saveAppraisalDebounced();
  }
}
