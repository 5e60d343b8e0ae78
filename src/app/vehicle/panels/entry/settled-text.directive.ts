import { Directive, ElementRef, OnDestroy, inject, input, output } from '@angular/core';
import { showSteadily } from '@app/ui/inputs/steady-field';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** So long after the last key a text counts as complete. */
const TYPING_PAUSE = 750;

/**
 * A field of the open appraisal that reports its text when the typing pauses, and at the latest when
 * it is left or goes away. A text never reaches an appraisal opened meanwhile.
 */
@Directive({
  selector: 'input[settledText], textarea[settledText]',
  host: { '(input)': 'type()', '(blur)': 'settle()' },
})
export class SettledTextDirective implements OnDestroy {
  readonly settledText = input<string | number | null>();

  /** Null: only leaving the field completes the text. */
  readonly typingPause = input<number | null>(TYPING_PAUSE);

  readonly settled = output<string>();

  private readonly appraisalStore = inject(AppraisalStore);
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private pause?: ReturnType<typeof setTimeout>;
  private typedFor: { appraisalId: number | null | undefined } | null = null;

  constructor() {
    showSteadily(() => String(this.settledText() ?? ''));
  }

  ngOnDestroy(): void {
    this.settle();
  }

  protected type(): void {
    this.typedFor = { appraisalId: this.appraisalStore.getAppraisal().id };
    clearTimeout(this.pause);
    const pause = this.typingPause();
    if (pause !== null) this.pause = setTimeout(() => this.settle(), pause);
  }

  protected settle(): void {
    clearTimeout(this.pause);
    const { typedFor } = this;
    this.typedFor = null;
    if (typedFor && this.appraisalStore.isOpen(typedFor.appraisalId)) {
      this.settled.emit(this.field.value);
    }
  }
}
