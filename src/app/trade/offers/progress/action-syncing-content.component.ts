/*
 * Shows the state held by CtaLoadingService as an icon, a title and a description, with one button
 * below. While something is loading, the icon turns and small screens get a button that hides the
 * actions; otherwise a button leads back to the previous view or the default one. The component
 * changes nothing in the loading state and only calls CtaNavService. The texts sit in an element
 * with role status that stays in the page, so that screen readers can announce them as they
 * change.
 */
import { Component, inject } from '@angular/core';
import { WindowService } from '@app/core/state/window.service';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { CtaContentDirective } from '@app/trade/actions/column/cta-content.directive';
import { CtaLoadingService } from '@app/trade/actions/engine/cta-loading.service';
import { CtaNavService } from '@app/trade/actions/engine/cta-nav.service';
import { CancelPillButtonComponent } from '@app/ui/buttons/cancel-pill-button.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** How the running action gets on, and how it went. */
@Component({
  selector: 'action-syncing-content',
  imports: [BrontIconComponent, CancelPillButtonComponent, TranslationComponent],
  template: `
    @if (progress().icon; as icon) {
      <bront-icon
        [class.turning]="progress().anyAreLoading"
        [class.failed]="progress().showError"
        [name]="icon"
        [fontSizePx]="64"
      />
    }
    <div role="status">
      @if (progress().currentText.text; as text) {
        <h3><translation [t]="text" /></h3>
      }
      @if (progress().currentText.description; as description) {
        <p><translation [t]="description" /></p>
      }
    </div>
    @if (progress().anyAreLoading) {
      @if (isSmall()) {
        <cancel-pill-button
          label="close"
          isBoxy
          (onClick)="navService.setMobileTabletActionsVisibility(false)"
        />
      }
    } @else {
      <cancel-pill-button
        label="back"
        isBoxy
        (onClick)="navService.goToBackViewOrDefaultThenClearBackView()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
      align-items: center;
      padding: 64px var(--space-4) var(--space-4);
      text-align: center;
    }

    bront-icon {
      color: var(--color-green);
    }

    .failed {
      color: var(--color-red);
    }

    .turning {
      color: var(--color-green);
      animation: turn 2s linear infinite;
    }

    h3 {
      margin-bottom: var(--space-2);
      font-family: var(--font-medium);
      font-size: var(--text-title);
    }

    @keyframes turn {
      to {
        rotate: 360deg;
      }
    }
  `,
})
export class ActionSyncingContentComponent extends CtaContentDirective {
  /**
   * Closing during loading only hides the actions on a small screen; nothing here cancels the
   * running action.
   */
  protected readonly navService = inject(CtaNavService);
  protected readonly isSmall = inject(WindowService).isMobileOrTablet;
  /**
   * The whole state is selected, so icon, texts and flags come from the same moment. If
   * anyAreLoading and showError are both set, the icon is green, since the turning style stands
   * after the failed one.
   */
  protected readonly progress = inject(CtaLoadingService).selectSignal((state) => state);
}
