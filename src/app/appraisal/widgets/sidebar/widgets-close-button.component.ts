/*
 * Shows a button, on screens at least 1600px wide, that makes the column count positive again
 * through WidgetsStateService. A count below zero means collapsed, so dropping the sign expands
 * the sidebar with as many columns as before.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { WidgetsStateService } from './widgets-state.service';

/** Brings the collapsed sidebar back. */
@Component({
  selector: 'widgets-close-button',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <button type="button" [attr.aria-label]="'widgets.expand' | translate" (click)="restore()">
      <bront-icon name="exit_to_app" />
    </button>
  `,
  styles: `
    :host {
      display: none;
    }

    button {
      display: flex;
      padding: var(--space-2);
      border: 1px solid var(--color-iron);
      border-right: 0;
      border-radius: 6px 0 0 6px;
      background: var(--color-white);
      cursor: pointer;
    }

    bront-icon {
      scale: -1 1;
    }

    @media (min-width: 1600px) {
      :host {
        display: block;
      }
    }
  `,
})
export class WidgetsCloseButtonComponent {
  private readonly widgetsStateService = inject(WidgetsStateService);

  protected restore(): void {
    // Null means that nothing usable was saved, which gives one column.
    const count = this.widgetsStateService.getSavedColumnCount() ?? 1;
    // A saved -2 becomes 2; a count that is already positive stays as it is.
    this.widgetsStateService.setColumnCount(Math.abs(count));
  }
}
