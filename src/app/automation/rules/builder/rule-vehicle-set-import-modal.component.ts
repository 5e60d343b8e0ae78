/*
 * Lets the user pick a CSV file and uploads it, then reports the outcome as a notification. The
 * chosen file sits in a signal that decides whether confirming is possible, and a second signal
 * marks a running upload. An accepted upload closes the dialog. Any other outcome leaves it open
 * with the file still chosen, so the user can try again or pick another.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { Translatable } from '@app/core/common/translatable';
import { textOfFailure } from '@app/core/session/http/outcome';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { isRecord } from '@app/core/utils/records';
import { ModalContainerComponent } from '@app/ui/dialogs/modal-container.component';
import { SimpleSpinnerComponent } from '@app/ui/display/simple-spinner.component';
import { FileInputComponent } from '@app/ui/forms/inputs/file-input.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import { RulesApi } from '../api/rules.api';
import { MAX_IMPORT_ROW_COUNT } from '../model/settings';

const ALERT = 'rulesEngine.alert.ruleVehiclesImportStarted';
const REQUIREMENTS = 'rulesEngine.rulesImportModal.requirements';

/** Sends a file with vehicles to the back end, which goes on by itself. */
@Component({
  selector: 'rule-vehicle-set-import-modal',
  imports: [
    FileInputComponent,
    ModalContainerComponent,
    SimpleSpinnerComponent,
    TranslationComponent,
  ],
  template: `
    <modal-container
      titleText="rulesEngine.rulesImportModal.title"
      confirmLabel="import"
      cancelLabel="common.cancel"
      buttonWidth="127px"
      buttonHeight="34px"
      hasCancelButton
      horizontalButtons
      [hasCloseButton]="false"
      [confirmDisabled]="!formValid() || isLoading()"
      (onConfirm)="handleConfirm()"
      (onCancel)="dialog.close()"
    >
      <div class="requirements">
        <translation class="label" t="requirements" />
        <ul>
          @for (requirement of requirements; track $index) {
            <li><translation [t]="requirement" /></li>
          }
        </ul>
      </div>
      <translation class="label" t="sourceFile" />
      <file-input
        accept=".csv"
        [acceptedExtensions]="['.csv']"
        (onValidFileSelected)="handleFileSelected($event)"
        (onFileCleared)="handleFileCleared()"
      />
      @if (isLoading()) {
        <simple-spinner [diameter]="24" />
      }
    </modal-container>
  `,
  styles: `
    .requirements {
      margin-bottom: var(--space-4);
      padding: var(--space-3);
      border-radius: 4px;
      background: var(--color-alabaster);
    }

    .label {
      display: block;
      margin-bottom: var(--space-2);
      font-family: var(--font-medium);
    }

    ul {
      padding-left: var(--space-4);
      line-height: 20px;
      list-style: disc;
    }
  `,
})
export class RuleVehicleSetImportModalComponent {
  protected readonly dialog = inject(MatDialogRef<RuleVehicleSetImportModalComponent>);
  private readonly rulesApi = inject(RulesApi);
  private readonly notificationService = inject(NotificationService);

  /**
   * Shown to the user only: this component doesn't count rows. The number in the text comes from
   * the shared setting, so the text follows when the setting changes.
   */
  protected readonly requirements = [
    new Translatable(`${REQUIREMENTS}.typeCsv`),
    new Translatable(`${REQUIREMENTS}.maxRowCount`, { maxRowCount: MAX_IMPORT_ROW_COUNT }),
  ];
  /**
   * Replaced as a whole by set() and never mutated, because formValid recomputes only when the
   * signal gets a new value.
   */
  private readonly formData = signal<{ file?: File }>({});
  protected readonly formValid = computed(() => !!this.formData().file);
  protected readonly isLoading = signal(false);

  handleFileSelected(file?: File): void {
    this.formData.set({ file });
  }

  /**
   * Calls the handler without a file, which makes formValid false and disables the confirm button
   * again.
   */
  handleFileCleared(): void {
    this.handleFileSelected();
  }

  async handleConfirm(): Promise<void> {
    const { file } = this.formData();
    // Repeats the button's condition, so that a second confirm during an upload sends nothing. The
    // check also narrows the file's type for the call below.
    if (!file || this.isLoading()) return;
    // Must be set before the await: from there on other events can run, and the guard above relies
    // on it.
    this.isLoading.set(true);
    const outcome = await this.rulesApi.importRulesFromCsv(file);
    this.isLoading.set(false);
    if (outcome.kind === 'taken') {
      this.notificationService.showSuccess(`${ALERT}.success`, { timeoutInMs: 8_000 });
      this.dialog.close();
    } else {
      // Only a refusal carries an error body that may explain the file size. Other failures, and
      // refusals without such a message, fall back to the general text for the outcome.
      const fileSize = outcome.kind === 'refused' ? fileSizeMessage(outcome.error) : null;
      this.notificationService.showError(fileSize ?? textOfFailure(outcome, `${ALERT}.error`));
    }
  }
}

/**
 * Looks for a string at error.error.file_size, checking each level because the type is unknown. {
 * error: { file_size: 'Too large' } } gives 'Too large'; a missing level or a value that is not a
 * string gives null, which lets the caller's fallback apply.
 */
function fileSizeMessage(error: unknown): string | null {
  const body = isRecord(error) ? error['error'] : null;
  const message = isRecord(body) ? body['file_size'] : null;
  return typeof message === 'string' ? message : null;
}
