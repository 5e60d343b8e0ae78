/*
 * Tells the user that the named file is being processed and that an e-mail will follow. It keeps
 * no progress of its own: the parent controls it through the file name alone, and it stays until
 * that name is taken away.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/**
 * The status role marks the notice as a polite live region for screen readers. In the grid the
 * label spans both columns, which puts name and badge side by side in the row below; a long name
 * wraps instead of pushing the badge out.
 */
@Component({
  selector: 'import-started-indicator',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    @if (fileName()) {
      <div class="notice" role="status">
        <bront-icon name="hourglass_empty" [fontSizePx]="40" />
        <h2>{{ 'importInProgress' | translate }}</h2>
        <div class="file">
          <span class="label">{{ 'currentFile' | translate }}</span>
          <span class="name">{{ fileName() }}</span>
          <span class="badge">{{ 'processing...' | translate }}</span>
        </div>
        <p>{{ 'appraisalImport.willSendEmail' | translate }}</p>
      </div>
    }
  `,
  styles: `
    .notice {
      display: flex;
      flex-direction: column;
      gap: 16px;
      align-items: center;
      padding: 40px 0;
      text-align: center;
    }

    h2 {
      font: 16px / 24px var(--font-medium);
    }

    .file {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 4px 16px;
      align-items: center;
      width: 100%;
      padding: 12px 16px;
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      font-size: 12px;
      line-height: 16px;
      text-align: start;
    }

    .label {
      grid-column: 1 / -1;
      color: var(--color-dark-grey);
    }

    .name {
      overflow-wrap: anywhere;
    }

    .badge {
      padding: 0 8px;
      border-radius: 8px;
      background: var(--color-lily-white);
    }

    p {
      font-size: 12px;
      line-height: 18px;
    }
  `,
})
export class ImportStartedIndicatorComponent {
  /**
   * Null, undefined and an empty string all hide the notice.
   */
  readonly fileName = input<string | null>();
}
