/*
 * Shows a button that switches the shared mode state between dealer and consumer, and brings the
 * appraisal up to date on the way to the consumer. The mode itself isn't held here, so the icon's
 * label follows a change made elsewhere too.
 */
import { Component, inject } from '@angular/core';
import { logError } from '@app/core/session/http/errors';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';
import { BrontideModeStateService } from '@app/vehicle/record/store/mode-state.service';

/** Turns the screen to the customer, and back. */
@Component({
  selector: 'brontide-mode-toggle',
  imports: [BrontIconComponent],
  template: `
    <bront-icon
      name="person"
      data-qa="consumer-mode-toggle"
      isClickable
      isCircle
      circleDiameter="24px"
      [label]="isConsumerMode() ? 'modeToggle.toDealer' : 'modeToggle.toConsumer'"
      [tooltip]="isConsumerMode() ? null : 'modeToggle.toConsumer'"
      [fontSizePx]="16"
      (onClick)="toggleBrontideMode()"
    />
  `,
  styles: `
    :host {
      --mode-color: #1569ca;

      display: inline-flex;
      width: 24px;
      height: 24px;
      border: 1px solid var(--color-black);
      border-radius: 50%;
      align-items: center;
      justify-content: center;
    }

    :host-context(.consumer.palvero) {
      --mode-color: #0098d1;
    }

    :host-context(.consumer.ombrin) {
      --mode-color: #b30000;
    }

    :host-context(.consumer) {
      border-color: var(--mode-color);
      background: var(--mode-color);
      color: var(--color-white);
    }
  `,
})
export class BrontideModeToggleComponent {
  private readonly appraisalStore = inject(AppraisalStore);
  private readonly modeService = inject(BrontideModeStateService);

  protected readonly isConsumerMode = this.modeService.selectSignal(
    (state) => state.isConsumerMode,
  );

  /**
   * The mode is read after the switch, so it is the new one: going to the consumer catches up,
   * going back doesn't. This relies on `toggleMode` having changed the state by the time it
   * returns. The catching up isn't waited for, and a failure is logged without turning the mode
   * back.
   */
  protected toggleBrontideMode(): void {
    this.modeService.toggleMode();
    // A colleague may have offered something else since the page was opened.
    if (this.isConsumerMode()) this.appraisalStore.catchUp().catch(logError);
  }
}
