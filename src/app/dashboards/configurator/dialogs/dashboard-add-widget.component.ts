import { Component, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import {
  SisenseModalAction,
  SisenseModalConfig,
  SisenseModalResult,
} from '../sisense-modal-config';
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
          [disabled]="isEdit"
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
  private readonly dialog = inject<MatDialogRef<unknown, SisenseModalResult>>(MatDialogRef);

  protected readonly widths = WIDTHS;
  protected readonly isEdit = this.config.action === SisenseModalAction.EDIT_WIDGET;
  protected readonly widget = signal(this.config.widget ?? null);
  protected readonly colspan = signal(this.config.colspan || 1);

  protected save(): void {
    const { action, dashboardId, id, position = 1 } = this.config;
    const [widget, colspan] = [this.widget(), this.colspan()];
    this.dialog.close({ action, dashboardId, id, position, widget, colspan });
  }
}
