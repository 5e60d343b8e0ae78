/*
 * Turns the user's choice in the dialog into one TimezonePromptResult, handed over by closing the
 * dialog. Nothing is saved here: whoever opened the dialog reads the result and acts on it. The
 * config supplies the detected zone, which is preselected, and the profile's id, which goes back
 * unchanged with a confirmed zone.
 */
import { Component, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { LabelPipe } from '@app/core/translation/label.pipe';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { TranslationService } from '@app/core/translation/translation.service';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { TimezoneSelectComponent } from '@app/ui/forms/inputs/selects/timezone-select.component';
import { TimezonePromptConfig, TimezonePromptResult } from './timezone-prompt-config';

/** Offers to move the profile to the detected time zone, or to another one. */
@Component({
  selector: 'timezone-prompt-change',
  imports: [
    ConfirmCancelButtonsComponent,
    TextButtonComponent,
    TimezoneSelectComponent,
    LabelPipe,
    TranslationComponent,
  ],
  templateUrl: './timezone-prompt-change.component.html',
  styleUrl: './timezone-prompt-change.component.scss',
})
export class TimezonePromptChangeComponent {
  /**
   * Has to stay above newTimezone, isHorizontal and detected, whose initial values read it while
   * the component is being created.
   */
  protected readonly config = inject<TimezonePromptConfig>(MAT_DIALOG_DATA);
  protected readonly newTimezone = signal(this.config.detectedTimezone);
  /**
   * Only an explicit false turns this off: a config without the field, as TimezonePromptService
   * builds it, gives true.
   */
  protected readonly isHorizontal = this.config.isHorizontal !== false;

  private readonly translation = inject(TranslationService);
  private readonly dialog =
    inject<MatDialogRef<TimezonePromptChangeComponent, TimezonePromptResult>>(MatDialogRef);

  /** Stands there also while the list is missing, or doesn't know the browser's zone. */
  protected readonly detected = {
    id: this.config.detectedTimezone,
    label: `${this.config.detectedTimezone} (${this.translation.translate('detected')})`,
  };
  /**
   * Maps the zone's id to its label, for instance 'America/Toronto' to the same name followed by
   * the translated word in brackets.
   */
  protected readonly labels = { [this.detected.id]: this.detected.label };

  protected confirm(): void {
    // The id has to go along, as the service saves a zone only when it gets both.
    this.dialog.close({ timezone: this.newTimezone(), id: this.config.userId });
  }

  protected dismiss(): void {
    this.dialog.close({ dismiss: true });
  }

  protected remindLater(): void {
    this.dialog.close({ reminder: true });
  }
}
