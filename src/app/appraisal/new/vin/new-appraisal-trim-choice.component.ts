/*
 * Shows one trim as a button and emits when it is clicked, unless it is disabled. The block is
 * made with aria-disabled, which keeps the button focusable but stops no clicks, so handleClick
 * has to do that.
 */
import { Component, input, output } from '@angular/core';
import { flag } from '@app/ui/input-transforms';

/** One trim, to start an appraisal with. */
@Component({
  selector: 'new-appraisal-trim-choice',
  template: `
    <button
      type="button"
      data-qa="new-appraisal-trim-choice"
      [attr.aria-disabled]="disabled() || null"
      (click)="handleClick()"
    >
      {{ text() }}
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      width: 100%;
      height: 40px;
      padding: 0 var(--space-3);
      border: 1px solid var(--color-iron);
      border-radius: 4px;
      background: var(--color-white);
      overflow: hidden;
      font-size: var(--text-large);
      text-overflow: ellipsis;
      white-space: nowrap;
      cursor: pointer;

      &:hover {
        border-color: var(--color-blue);
        background: var(--color-lily-white);
      }
    }

    button[aria-disabled] {
      border-color: var(--color-iron);
      background: var(--color-alabaster);
      color: var(--color-gray);
      cursor: not-allowed;
    }
  `,
})
export class NewAppraisalTrimChoiceComponent {
  readonly text = input<string | null>();
  /**
   * When false, the template turns it into null and the attribute disappears. That matters, as the
   * style matches on its presence: aria-disabled="false" would look grey too.
   */
  readonly disabled = input(false, { transform: flag });

  /**
   * Carries no value: the parent knows which trim it bound.
   */
  readonly onClick = output();

  protected handleClick(): void {
    if (!this.disabled()) this.onClick.emit();
  }
}
