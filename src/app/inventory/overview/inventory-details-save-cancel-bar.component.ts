import { Component, input, output } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { flag } from '@app/ui/input-transforms';

/** Ends an edit of the vehicle's details. Stays in sight while they scroll. */
@Component({
  selector: 'inventory-details-save-cancel-bar',
  imports: [PillButtonComponent],
  template: `
    <pill-button
      label="cancel"
      flavorKey="cancel"
      isBoxy
      [disabled]="isSaving()"
      (onClick)="cancel.emit()"
    />
    <pill-button label="update" isBoxy [isLoading]="isSaving()" (onClick)="save.emit()" />
  `,
  styles: `
    :host {
      position: sticky;
      z-index: 1;
      bottom: 20px;
      display: flex;
      gap: var(--space-3);
      justify-content: flex-end;
      padding: var(--space-2) var(--space-3);
      border: 1px solid var(--color-iron);
      border-radius: 6px;
      background: var(--color-white);
    }

    pill-button {
      min-width: 100px;
    }

    @media (max-width: 767px) {
      :host {
        position: fixed;
        z-index: var(--layer-bar);
        inset: auto 0 0;
        border-width: 1px 0 0;
        border-radius: 0;
      }

      pill-button {
        flex: 1;
      }
    }
  `,
})
export class InventoryDetailsSaveCancelBarComponent {
  readonly isSaving = input(false, { transform: flag });

  readonly save = output();
  readonly cancel = output();
}
