/*
 * Offers the available actions in one of three shapes: a fixed list on desktops, a single button
 * elsewhere if there is just one action, and otherwise a list that slides up. Each shape ends in
 * the same method, which passes the chosen value to CtaActionsService. Nothing is drawn without
 * available actions or while isLooking holds.
 */
import { Component, computed, inject } from '@angular/core';
import { WindowService } from '@app/core/state/window.service';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { FixedSelectorComponent } from '@app/ui/forms/action-blocks/fixed-selector.component';
import { SlideUpSelectorComponent } from '@app/ui/forms/action-blocks/slide-up-selector.component';
import type { CtaActionValue } from '../engine/cta-action-value';
import { CtaActionsService } from '../engine/cta-actions.service';
import { CtaErrorsService } from '../engine/cta-errors.service';
import { CtaLoadingService } from '../engine/cta-loading.service';
import { CtaStatusService } from '../engine/cta-status.service';
import { CtaStore } from '../engine/cta.store';

/** Offers what may be done with the vehicle. */
@Component({
  selector: 'cta-actions',
  imports: [FixedSelectorComponent, PillButtonComponent, SlideUpSelectorComponent],
  template: `
    @if (actions().hasAvailableActions && !isLooking()) {
      @if (isDesktop()) {
        <fixed-selector
          label="selectAction"
          displayType="compact"
          [options]="actions().availableActions"
          [statuses]="statuses()"
          [disabled]="isBusy()"
          (onSelection)="select($event)"
        />
      } @else if (onlyAction(); as only) {
        <pill-button
          width="100%"
          height="44px"
          isBoxy
          [label]="only.label"
          [disabled]="isBusy()"
          (onClick)="select(only.value)"
        />
      } @else {
        <slide-up-selector
          buttonLabel="selectAction"
          displayType="compact"
          overlayEnabled
          inPlace
          [overlayZIndex]="998"
          [options]="actions().availableActions"
          [statuses]="statuses()"
          [disabled]="isBusy()"
          (onSelection)="select($event)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class CtaActionsComponent {
  private readonly actionsService = inject(CtaActionsService);

  protected readonly isLooking = this.actionsService.isLooking;
  protected readonly isDesktop = inject(WindowService).isDesktop;
  protected readonly actions = inject(CtaStore).state;
  /** A list of one would only cost a press. */
  protected readonly onlyAction = computed(() => {
    // One action gives that action, and the template draws the plain button. Two give null, and
    // the template falls through to the sliding list. Desktops never get as far as this question.
    const { availableActions } = this.actions();
    return availableActions.length === 1 ? availableActions[0] : null;
  });
  protected readonly isBusy = inject(CtaLoadingService).anyAreLoading;
  private readonly isPutAway = inject(CtaErrorsService).isPutAway;
  private readonly marks = inject(CtaStatusService).statuses;
  /**
   * While the staff's view is put away the list gets an empty object, so its options stay but
   * carry no marks.
   */
  protected readonly statuses = computed(() => (this.isPutAway() ? {} : this.marks()));

  protected select(value: string): void {
    // The controls are disabled while anything loads, but that takes effect only once they are
    // redrawn. Asking again here stops a second press that comes before. The selectors emit plain
    // strings, hence the cast; the values are those of the available actions.
    if (!this.isBusy()) this.actionsService.handleSelectedAction(value as CtaActionValue);
  }
}
