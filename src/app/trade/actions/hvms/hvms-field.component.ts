/*
 * Lays out a label, projected content and a check mark around one form control. The control's
 * state is followed as a signal, and the mark shows while the control is enabled and without
 * errors. An incomplete field hides the mark by visibility, so its space remains and the input
 * doesn't shift.
 */
import { Component, computed, input } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { CircledCheckIconComponent } from '@app/ui/forms/action-blocks/circled-check-icon.component';
import { followControl } from '@app/ui/forms/base/control-state';
import { FormControlContainerComponent } from '@app/ui/forms/base/form-control-container.component';
import { flag } from '@app/ui/input-transforms';
import type { UiText } from '@app/ui/ui-text';

/** A field under its label, beside a mark that says whether it is complete. */
@Component({
  selector: 'hvms-field',
  imports: [CircledCheckIconComponent, FormControlContainerComponent, TranslationComponent],
  template: `
    <circled-check-icon isValid [class.missing]="!isComplete()" />
    <form-control-container [control]="control()" [submitAttempted]="submitAttempted()">
      <div class="label">
        <translation [t]="label()" />
        <ng-content select="[besideLabel]" />
      </div>
      <ng-content />
    </form-control-container>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: flex-start;
      margin-top: var(--space-3);
    }

    circled-check-icon {
      flex: none;
      margin-top: 22px;
    }

    .missing {
      visibility: hidden;
    }

    form-control-container {
      flex: 1;
    }

    .label {
      display: flex;
      align-items: center;
      justify-content: space-between;
      margin-bottom: var(--space-1);
      color: var(--color-gray);
      font-size: var(--text-small);
    }

    @media (pointer: coarse) {
      .label:has(button) {
        min-height: 40px;
      }
    }
  `,
})
export class HvmsFieldComponent {
  readonly label = input.required<UiText>();
  readonly control = input<AbstractControl | null>();
  readonly submitAttempted = input(false, { transform: flag });

  /**
   * Passed as a function, so that the control input is read when needed and not once at
   * construction, when it isn't bound yet.
   */
  private readonly state = followControl(() => this.control());
  /**
   * Angular gives a disabled control no errors, so without the second test a trim field that is
   * still loading would look complete.
   */
  protected readonly isComplete = computed(() => !this.state().errors && !this.state().isDisabled);
}
