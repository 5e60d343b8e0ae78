/*
 * Works out from a step count and the current index which of two arrows to show and when a click
 * counts. It keeps no position of its own: the holder passes the index in, hears onPrevious or
 * onNext, and passes the new index back.
 */
import { Component, computed, input, output } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '../icons/bront-icon.component';
import { flag, flagOr, or } from '../input-transforms';

/** Where the user stands in a sequence of steps, between two arrows. The holder moves the step. */
@Component({
  selector: 'dotted-navigation-controls',
  imports: [BrontIconComponent, TranslatePipe],
  templateUrl: './dotted-navigation-controls.component.html',
  styleUrl: './dotted-navigation-controls.component.scss',
})
export class DottedNavigationControlsComponent {
  readonly totalSteps = input<number | null>();
  readonly currentStepIndex = input<number | null>();
  readonly hasNextButton = input(true, { transform: flagOr(true) });
  readonly previousAlwaysVisible = input(false, { transform: flag });
  readonly nextAlwaysVisible = input(false, { transform: flag });
  readonly arrowColor = input<string | null>();
  readonly disabledArrowColor = input(BrontideColor.DarkGrey, {
    transform: or<string>(BrontideColor.DarkGrey),
  });

  readonly onPrevious = output();
  readonly onNext = output();

  protected readonly BrontideColor = BrontideColor;
  protected readonly steps = computed(() =>
    Array.from({ length: this.totalSteps() ?? 0 }, (_, i) => i),
  );
  /**
   * Indexes count from 0. A missing index is not the first step, so the previous arrow then shows.
   */
  protected readonly isFirstPage = computed(() => this.currentStepIndex() === 0);
  /**
   * With 4 steps the last index is 3. A missing count gives -1, which no real step matches.
   */
  protected readonly isLastPage = computed(
    () => this.currentStepIndex() === (this.totalSteps() ?? 0) - 1,
  );
  protected readonly previousVisible = computed(
    () => this.previousAlwaysVisible() || !this.isFirstPage(),
  );
  /**
   * nextAlwaysVisible wins over both other conditions: it shows the arrow on the last step and
   * also when hasNextButton is false.
   */
  protected readonly nextVisible = computed(
    () => (this.hasNextButton() && !this.isLastPage()) || this.nextAlwaysVisible(),
  );

  /**
   * With previousAlwaysVisible the event is emitted on the first step too, so the holder must
   * expect it at index 0.
   */
  protected handlePreviousClick(): void {
    if (this.previousVisible()) this.onPrevious.emit();
  }

  /**
   * Unlike the previous arrow, a next arrow that stays visible on the last step emits nothing
   * there.
   */
  protected handleNextClick(): void {
    if (this.nextVisible() && !this.isLastPage()) this.onNext.emit();
  }
}
