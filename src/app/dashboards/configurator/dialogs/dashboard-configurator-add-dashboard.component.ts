/*
 * Collects a title and a position and passes them to the `carryOut` callback from the dialog's
 * data, which does the actual work. The dialog stays open and busy meanwhile, and closes itself
 * when the callback answers that it went well; after a `false` the input is still there for
 * another try. The position starts at the end of the list.
 */
import { Component, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { outlastsSession } from '@app/ui/forms/base/unsent-fields';
import { SelectInputComponent } from '@app/ui/forms/inputs/select-input.component';
import { TextInputComponent } from '@app/ui/forms/inputs/text-input.component';
import type { NamedPlace, SisenseModalConfig } from '../sisense-modal-config';
import { DashboardDialogComponent } from './dashboard-dialog.component';
import { DialogFieldComponent } from './dialog-field.component';

/** Asks for the name and the place of a new dashboard or of a copy. */
@Component({
  selector: 'dashboard-configurator-add-dashboard',
  imports: [
    DashboardDialogComponent,
    DialogFieldComponent,
    SelectInputComponent,
    TextInputComponent,
  ],
  template: `
    <dashboard-dialog [disabled]="!title()" [isBusy]="isSaving()" (confirmed)="save()">
      <dialog-field label="title">
        <text-input
          aria-label="title"
          [value]="title()"
          (onKeyup)="title.set($event)"
          (onEnterKeyup)="save()"
        />
      </dialog-field>
      <dialog-field label="position">
        <select-input
          aria-label="position"
          [options]="positions"
          [value]="position()"
          (onValueChange)="position.set($event ?? lastPosition)"
        />
      </dialog-field>
    </dashboard-dialog>
  `,
})
export class DashboardConfiguratorAddDashboardComponent {
  private readonly config = inject<SisenseModalConfig<NamedPlace>>(MAT_DIALOG_DATA);
  private readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);

  /**
   * One place more than there are, for the end of the list: a last position of 3 offers 1 to 4, a
   * missing one offers 1 alone. It has to stand above `positions` and `position`, as field
   * initialisers run in order.
   */
  protected readonly lastPosition = (this.config.lastPosition ?? 0) + 1;
  protected readonly positions = Array.from({ length: this.lastPosition }, (_, index) => ({
    id: index + 1,
    label: index + 1,
  }));
  protected readonly title = signal('');
  protected readonly position = signal(this.lastPosition);

  protected readonly isSaving = signal(false);

  constructor() {
    // The name of a copy is none for an empty dashboard.
    const name = this.config.dialogTitle;
    outlastsSession({ title: this.title, position: this.position }, { name });
  }

  protected async save(): Promise<void> {
    const [title, position] = [this.title(), this.position()];
    // Enter in the title field calls this without going through the button, so the button's
    // conditions are checked again here. Without the second one, pressing Enter twice would save
    // twice.
    if (!title || this.isSaving()) return;
    this.isSaving.set(true);
    const isSaved = await this.config.carryOut?.({ title, position });
    this.isSaving.set(false);
    // Without a `carryOut` the answer is `undefined`, and the dialog stays open.
    if (isSaved) this.dialog.close();
  }
}
