/*
 * Renders an alert box with a few lines of text and one or two buttons in place of the page's
 * content. The cause picks the lines and also whether a retry is offered; both buttons only emit,
 * so loading again or leaving is up to the parent.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AppraisalErrorCause } from '@app/vehicle/record/model/codes';

/**
 * Typed as a full `Record`, so a new cause won't compile until it has its lines. The template
 * tracks lines by their text, so keep them distinct within one list.
 */
const LINES: Record<AppraisalErrorCause, readonly string[]> = {
  [AppraisalErrorCause.NOT_FOUND]: ['appraisalDoesNotExist', 'confirmLinkAndTryAgain'],
  [AppraisalErrorCause.ACCESS_DENIED]: ['accessDenied', 'ifThisIsAMistake'],
};

/** Stands in for an appraisal that can't be shown, and leads back. */
@Component({
  selector: 'appraisal-load-error',
  imports: [BrontIconComponent, TextButtonComponent, TranslatePipe],
  template: `
    <div class="box" role="alert">
      <bront-icon name="error_outline" [fontSizePx]="48" />
      @for (line of lines(); track line) {
        <p>{{ line | translate }}</p>
      }
      @if (!cause()) {
        <text-button label="ui.tryAgain" fontSize="12px" (onClick)="retry.emit()" />
      }
      <text-button label="returnToPreviousPage" fontSize="12px" (onClick)="close.emit()" />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      min-height: 60vh;
      place-items: center;
    }

    .box {
      display: grid;
      gap: var(--space-2);
      justify-items: center;
      width: 90%;
      padding: var(--space-6);
      border-radius: 6px;
      background: var(--color-lily-white);
      text-align: center;
    }

    @media (min-width: 768px) {
      .box {
        width: 500px;
      }
    }
  `,
})
export class AppraisalLoadErrorComponent {
  /**
   * Null or unset stands for a failure of no known kind: the general lines appear, and only then
   * the button to try again.
   */
  readonly cause = input<AppraisalErrorCause | null>();

  readonly close = output();
  readonly retry = output();

  protected readonly lines = computed(() => {
    const cause = this.cause();
    return cause ? LINES[cause] : ['issueLoadingPage', 'confirmLink'];
  });
}
