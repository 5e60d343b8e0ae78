/*
 * Offers Cancel and Update in a floating bar and turns the clicked action into one of two outputs.
 * It does no saving itself: the parent does the work and reports back through the inputs.
 */
import { Component, input, output } from '@angular/core';
import { FloatingActionsBarComponent } from '@app/ui/choices/floating-actions-bar.component';
import { GridActionId, GridActions } from '@app/ui/forms/base/actions';
import { flag } from '@app/ui/input-transforms';

/** Ends an edit of the vehicle. Stays in sight while its fields scroll. */
@Component({
  selector: 'inventory-details-save-cancel-bar',
  imports: [FloatingActionsBarComponent],
  template: `
    <floating-actions-bar
      [actions]="actions"
      [allActionsDisabled]="isSaving()"
      [disabledActions]="{ update: isUpdateDisabled() }"
      (actionClicked)="finish($event)"
    />
  `,
  styles: `
    /* Without a height of its own: the bar inside hangs on its lower edge. */
    :host {
      position: sticky;
      z-index: var(--layer-bar);
      bottom: 20px;
      display: block;
      margin: 0 calc(-1 * var(--space-2));
    }

    @media (max-width: 767px), (max-height: 480px) {
      :host {
        position: fixed;
        inset: auto 0 0;
        margin: 0;
      }
    }
  `,
})
export class InventoryDetailsSaveCancelBarComponent {
  /**
   * Disables both actions, so an edit can be neither sent twice nor cancelled while it is being
   * saved.
   */
  readonly isSaving = input(false, { transform: flag });
  /**
   * Blocks Update alone; the user can still cancel.
   */
  readonly isUpdateDisabled = input(false, { transform: flag });

  readonly save = output();
  readonly cancel = output();

  protected readonly actions = [GridActions.Cancel, GridActions.Update];

  /**
   * Whatever is not Update counts as a cancel, so an action added to the list needs a branch of
   * its own here.
   */
  protected finish(id: string | number): void {
    if (id === GridActionId.Update) this.save.emit();
    else this.cancel.emit();
  }
}
