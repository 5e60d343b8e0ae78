/*
 * Shows one question with buttons for yes and no, and takes part in forms as a control, so a
 * parent can bind it with `ngModel`. A value from the form goes into the `answer` signal, and a
 * click sets that signal and then tells the form. The projected content appears only while the
 * answer is 1, so it is hidden for both no and not answered.
 */
import { Component, forwardRef, input, signal } from '@angular/core';
import { ControlValueAccessor, FormsModule, NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ButtonGroupItemComponent } from '@app/ui/choices/button-group-item.component';
import { ButtonGroupComponent } from '@app/ui/choices/button-group.component';
import { flag, or } from '@app/ui/input-transforms';
import type { Answer } from './questions';

/** One question as a form control. What stands inside is asked after a yes. */
@Component({
  selector: 'mvda-disclosures-question',
  imports: [ButtonGroupComponent, ButtonGroupItemComponent, FormsModule, TranslatePipe],
  template: `
    <div class="question" [class.described]="questionDescription()">
      <div>
        <div class="text">{{ question() }}</div>
        @if (questionDescription(); as description) {
          <p>{{ description }}</p>
        }
      </div>
      <button-group
        exclusive
        nullable
        [ngModel]="answer()"
        [attr.aria-label]="question()"
        (ngModelChange)="choose($event)"
      >
        <button-group-item [text]="'yes' | translate" [value]="1" [disabled]="disabled()" />
        <button-group-item [text]="noString() | translate" [value]="0" [disabled]="disabled()" />
      </button-group>
    </div>
    @if (answer() === 1) {
      <div class="further"><ng-content /></div>
    }
  `,
  styleUrl: './mvda-disclosures-question.component.scss',
  providers: [
    {
      provide: NG_VALUE_ACCESSOR,
      useExisting: forwardRef(() => MvdaDisclosuresQuestionComponent),
      multi: true,
    },
  ],
})
export class MvdaDisclosuresQuestionComponent implements ControlValueAccessor {
  readonly question = input<string>();
  readonly questionDescription = input<string | null>(null);
  /**
   * A translation key, not the text itself: the template translates it. Only the label changes
   * with it, as the stored value stays 0.
   */
  readonly noString = input('no', { transform: or('no') });
  readonly disabled = input(false, { transform: flag });

  protected readonly answer = signal<Answer>(null);
  /**
   * Does nothing until a form registers, so `choose` can call it without a check.
   */
  private report: (answer: Answer) => void = () => {};

  /**
   * Null and undefined both leave the question unanswered. The form isn't told, since the value
   * came from there.
   */
  writeValue(answer: Answer | undefined): void {
    this.answer.set(answer ?? null);
  }

  registerOnChange(report: (answer: Answer) => void): void {
    this.report = report;
  }

  /**
   * Demanded by the interface. This control doesn't report that it was touched.
   */
  registerOnTouched(): void {}

  protected choose(answer: Answer): void {
    // Set here as well, because the form doesn't write a value back to the control that reported
    // it.
    this.answer.set(answer);
    this.report(answer);
  }
}
