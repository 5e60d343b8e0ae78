/*
 * Lets the user choose a widget and a width of one to four columns, and closes the dialog with
 * both as its result; saving them is left to whoever opened it. The two selects write into
 * signals, and `save` reads these when the shared dialog frame reports a confirmation. If the
 * dialog's data names a widget, that select is locked and the width alone can change.
 */
import { Component, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import type { ChosenWidget, SisenseModalConfig } from '../sisense-modal-config';
import { DashboardDialogComponent } from './dashboard-dialog.component';
import { DialogFieldComponent } from './dialog-field.component';

const WIDTHS = [1, 2, 3, 4].map((id) => ({ id, label: `${id}x` }));

/** Asks which widget to place and how wide; of a placed one only the width changes. */
@Component({
  selector: 'dashboard-add-widget',
  imports: [DashboardDialogComponent, DialogFieldComponent, SelectInputComponent],
  template: `
    <dashboard-dialog [disabled]="!widget()" (confirmed)="save()">
      <dialog-field label="widget">
        <select-input
          aria-label="widget"
          [options]="config.widgets"
          [value]="widget()"
          [disabled]="!!config.widget"
          (onValueChange)="widget.set($event)"
        />
      </dialog-field>
      <dialog-field label="width">
        <select-input
          aria-label="width"
          [options]="widths"
          [value]="colspan()"
          (onValueChange)="colspan.set($event ?? 1)"
        />
      </dialog-field>
    </dashboard-dialog>
  `,
})
export class DashboardAddWidgetComponent {
  protected readonly config = inject<SisenseModalConfig>(MAT_DIALOG_DATA);
  private readonly dialog = inject<MatDialogRef<unknown, ChosenWidget>>(MatDialogRef);

  protected readonly widths = WIDTHS;
  /**
   * `null` means that nothing is chosen yet, which keeps the confirm button disabled.
   */
  protected readonly widget = signal(this.config.widget ?? null);
  /**
   * With `||`, a width of 0 becomes 1 just as a missing one does.
   */
  protected readonly colspan = signal(this.config.colspan || 1);

  constructor() {
    // Others have widths of their own.
    const name = `widget ${this.config.widget ?? ''}`;
    // The name keeps entries apart by widget: `widget 7` when 7 is being changed, `widget ` with
    // nothing behind it when a new one is placed.
    outlastsSession({ widget: this.widget, colspan: this.colspan }, { name });
  }

  protected save(): void {
    const widget = this.widget();
    if (widget) this.dialog.close({ widget, colspan: this.colspan() });
  }
}
