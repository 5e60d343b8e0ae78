/*
 * Edits a switch and a text that belong to the dealership rather than to one appraisal. A change
 * goes to `CrDataService` at once, while the save waits for a pause in typing. The view shows what
 * comes back through `dealerConfig$`.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { logError } from '@app/core/session/http/errors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { CheckboxComponent } from '@app/ui/choices/checkbox.component';
import { NotificationService } from '@app/ui/notifications/notification.service';
import type { DealerCrConfig } from '@app/vehicle/printing/dealer-report-config';
import { AppraisalReadOnlyService } from '@app/vehicle/record/store/read-only.service';
import { CrDataService } from '../cr-data.service';

/**
 * Milliseconds without a further change before saving. Ten letters typed 100 ms apart lead to one
 * save, 300 ms after the last.
 */
const TYPING_PAUSE = 300;

/** What all reports of the dealership point out. */
@Component({
  selector: 'cr-configurator-disclaimer',
  imports: [CheckboxComponent, FormsModule, TranslatePipe],
  template: `
    <h2>
      {{ 'disclaimer' | translate }}
      <span class="hint">({{ 'thisWillApplyToAllConditionReports' | translate }})</span>
    </h2>
    <checkbox
      label="addDisclaimer"
      [disabled]="readOnly().isReadOnly"
      [ngModel]="!!shown().useDisclaimer"
      (ngModelChange)="change({ useDisclaimer: $event })"
    />
    @if (shown().useDisclaimer) {
      <textarea
        [attr.aria-label]="'disclaimer' | translate"
        [disabled]="readOnly().isReadOnly"
        [ngModel]="shown().disclaimer ?? ''"
        (ngModelChange)="change({ disclaimer: $event })"
      ></textarea>
    }
  `,
  styleUrl: './group.scss',
  styles: `
    h2 {
      font-family: var(--font-medium);
      font-size: 14px;
      line-height: 24px;
    }

    .hint {
      font-family: var(--font);
      font-size: 12px;
    }
  `,
})
export class CrConfiguratorDisclaimerComponent {
  private readonly settings = inject(CrDataService);
  private readonly notificationService = inject(NotificationService);
  protected readonly readOnly = inject(AppraisalReadOnlyService).selectSignal((state) => state);
  /**
   * `requireSync` makes `toSignal` throw unless the stream emits on subscribing. In return the
   * signal is never undefined, and the template can read `shown().useDisclaimer` directly.
   */
  protected readonly shown = toSignal(this.settings.dealerConfig$, { requireSync: true });

  private pause?: ReturnType<typeof setTimeout>;

  protected change(changes: Partial<DealerCrConfig>): void {
    this.settings.changeDealerConfig(changes);
    // Checkbox and text share this timer, so a switch and a letter within 300 ms go out in one
    // save. On the first change there is no timer yet, which `clearTimeout` accepts.
    clearTimeout(this.pause);
    this.pause = setTimeout(() => void this.save(), TYPING_PAUSE);
  }

  /**
   * Passes no changes, since `change` has already handed them to the service. It must catch
   * failures itself: the timer drops the promise, and a rejection would otherwise go unhandled.
   */
  private async save(): Promise<void> {
    try {
      await this.settings.saveDealerConfig();
    } catch (error) {
      logError(error);
      this.notificationService.showErrorMessageOnCR('cr.disclaimerNotSaved');
    }
  }
}
