import { Component, computed, inject, signal } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { ConfirmCancelButtonsComponent } from '@app/ui/buttons/confirm-cancel-buttons.component';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { TimezoneService } from '../state/timezone.service';
import { TranslatePipe } from '../translation/translate.pipe';
import { TranslationComponent } from '../translation/translation.component';
import { TimezonePromptConfig, TimezonePromptResult } from './timezone-prompt-config';

/** Offers to move the profile to the detected time zone, or to another one. */
@Component({
  selector: 'timezone-prompt-change',
  imports: [
    ConfirmCancelButtonsComponent,
    TextButtonComponent,
    TranslatePipe,
    TranslationComponent,
  ],
  templateUrl: './timezone-prompt-change.component.html',
  styleUrl: './timezone-prompt-change.component.scss',
})
export class TimezonePromptChangeComponent {
  protected readonly config = inject<TimezonePromptConfig>(MAT_DIALOG_DATA);
  protected readonly newTimezone = signal(this.config.detectedTimezone);
  protected readonly isHorizontal = this.config.isHorizontal !== false;

  private readonly timezoneService = inject(TimezoneService);
  private readonly dialog =
    inject<MatDialogRef<TimezonePromptChangeComponent, TimezonePromptResult>>(MatDialogRef);

  private readonly choices = this.timezoneService.selectSignal((state) => state.timezoneChoices);
  /** The detected zone stands there also while the list is missing. */
  protected readonly timezones = computed(() => {
    const names = this.choices().map(({ id }) => id);
    const { detectedTimezone } = this.config;
    return names.includes(detectedTimezone) ? names : [detectedTimezone, ...names];
  });

  constructor() {
    void this.timezoneService.fetchTimezones();
  }

  protected confirm(): void {
    this.dialog.close({ timezone: this.newTimezone(), id: this.config.userId });
  }

  protected dismiss(): void {
    this.dialog.close({ dismiss: true });
  }

  protected remindLater(): void {
    this.dialog.close({ reminder: true });
  }
}
