/*
 * Shows a button with three dots that opens a menu for editing or deleting an option. It changes
 * nothing itself: a click on an entry emits onEdit or onDelete, and the parent decides what
 * follows. The entries sit in a lazy template, so they are created when the menu opens.
 */
import { Component, input, output } from '@angular/core';
import { MatMenu, MatMenuContent, MatMenuItem, MatMenuTrigger } from '@angular/material/menu';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { GridActions } from '@app/ui/forms/base/actions';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { flag } from '@app/ui/input-transforms';

/** What can be done with one of the dealership's own options. */
@Component({
  selector: 'vdp-option-choice-action-select',
  imports: [
    BrontIconComponent,
    MatMenu,
    MatMenuContent,
    MatMenuItem,
    MatMenuTrigger,
    TranslatePipe,
  ],
  template: `
    <button
      type="button"
      [disabled]="disabled()"
      [matMenuTriggerFor]="menu"
      [attr.aria-label]="'inventoryVdp.option.actions' | translate"
    >
      <bront-icon name="more_horiz" [fontSizePx]="14" />
    </button>
    <mat-menu #menu>
      <ng-template matMenuContent>
        @if (canEdit()) {
          <button mat-menu-item (click)="onEdit.emit()">
            {{ actions.Edit.label | translate }}
          </button>
        }
        @if (canDelete()) {
          <button mat-menu-item (click)="onDelete.emit()">
            {{ actions.Delete.label | translate }}
          </button>
        }
      </ng-template>
    </mat-menu>
  `,
  styles: `
    button:not([mat-menu-item]) {
      padding: var(--space-1) var(--space-2);
      cursor: pointer;
    }
  `,
})
export class VdpOptionChoiceActionSelectComponent {
  /**
   * Off by default, like canDelete, so a parent has to ask for each entry. With neither of them
   * the menu has no entries.
   */
  readonly canEdit = input(false, { transform: flag });
  readonly canDelete = input(false, { transform: flag });
  readonly disabled = input(false, { transform: flag });

  readonly onEdit = output();
  readonly onDelete = output();

  /**
   * A template reaches members of its class but not the imports, so the shared labels are held
   * here.
   */
  protected readonly actions = GridActions;
}
