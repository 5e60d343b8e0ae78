/*
 * Stacks step navigation, projected content and a row of confirm and cancel buttons in a column of
 * full height. It keeps no step of its own: inputs decide what is drawn, and presses on arrows or
 * buttons go out as outputs. The host therefore has to answer `onNavPrevious` and `onNavNext` with
 * a new `navCurrentStepIndex`, or the view stays on its step. The content takes the spare room,
 * while navigation and buttons keep their size.
 */
import { Component, computed, input, output } from '@angular/core';
import { ConfirmCancelButtonsComponent } from '../buttons/confirm-cancel-buttons.component';
import { DottedNavigationControlsComponent } from '../display/dotted-navigation-controls.component';
import { flag, flagOr, or } from '../input-transforms';
import { UiText } from '../ui-text';

/** The frame of a view that the user steps through and then confirms or leaves. */
@Component({
  selector: 'multi-page-sidebar-flow',
  imports: [ConfirmCancelButtonsComponent, DottedNavigationControlsComponent],
  template: `
    @if (hasNavControls()) {
      <dotted-navigation-controls
        class="nav"
        [totalSteps]="navTotalSteps()"
        [currentStepIndex]="navCurrentStepIndex()"
        [previousAlwaysVisible]="navPreviousAlwaysVisible()"
        [hasNextButton]="navHasNextButton()"
        (onPrevious)="onNavPrevious.emit()"
        (onNext)="onNavNext.emit()"
      />
    }
    <div class="content"><ng-content /></div>
    @if (hasConfirmButton() || hasCancelButton()) {
      <confirm-cancel-buttons
        class="buttons"
        [hasConfirmButton]="hasConfirmButton()"
        [hasCancelButton]="hasCancelButton()"
        [confirmLabel]="confirmLabel()"
        [cancelLabel]="cancelLabel()"
        [isBoxy]="hasBoxyButtons()"
        [disabled]="submitDisabled()"
        [cancelDisabled]="cancelDisabled()"
        (onConfirm)="onConfirm.emit()"
        (onCancel)="onCancel.emit()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      padding: 0 15px;
    }

    .nav {
      flex: none;
      margin-bottom: 10px;
    }

    .content {
      flex: 1 0 auto;
    }

    .buttons {
      flex: none;
    }
  `,
})
export class MultiPageSidebarFlowComponent {
  readonly navTotalSteps = input<number | null>();
  readonly navCurrentStepIndex = input<number | null>();
  readonly navHasNextButton = input(false, { transform: flag });
  /**
   * On by default, which alone is enough to draw the navigation, whatever the number of steps.
   */
  readonly navPreviousAlwaysVisible = input(true, { transform: flagOr(true) });
  /**
   * Matters for a total of exactly 1, and only while `navPreviousAlwaysVisible` is off.
   */
  readonly showNavControlsIfOnlyOneStep = input(false, { transform: flag });
  /**
   * With this and `hasCancelButton` both off, the whole button row is left out.
   */
  readonly hasConfirmButton = input(true, { transform: flagOr(true) });
  readonly hasCancelButton = input(true, { transform: flagOr(true) });
  readonly confirmLabel = input('confirm', { transform: or<UiText>('confirm') });
  readonly cancelLabel = input('cancel', { transform: or<UiText>('cancel') });
  readonly submitDisabled = input(false, { transform: flag });
  readonly cancelDisabled = input(false, { transform: flag });
  readonly hasBoxyButtons = input(true, { transform: flagOr(true) });

  readonly onNavPrevious = output();
  readonly onNavNext = output();
  readonly onConfirm = output();
  readonly onCancel = output();

  /**
   * A missing total counts as 0 steps. With `navPreviousAlwaysVisible` off, 2 steps show the
   * controls, 1 step needs `showNavControlsIfOnlyOneStep`, and 0 steps show none.
   */
  protected readonly hasNavControls = computed(() => {
    const steps = this.navTotalSteps() ?? 0;
    return (
      steps > 1 ||
      (steps === 1 && this.showNavControlsIfOnlyOneStep()) ||
      this.navPreviousAlwaysVisible()
    );
  });
}
