/*
 * Draws one fixed heading, whatever view the column shows. The circle takes the partner's colour
 * from a CSS variable and falls back to royal blue where none is set; below 768 pixels it is left
 * out to save height. Phones and tablets also get the button that closes the panel.
 */
import { Component, inject } from '@angular/core';
import { WindowService } from '@app/core/state/window.service';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { CloseActionsButtonComponent } from './close-actions-button.component';

/** What the column is headed with while a customer looks on. */
@Component({
  selector: 'cta-title-row-consumer',
  imports: [BrontIconComponent, CloseActionsButtonComponent, TranslatePipe],
  template: `
    <div class="title">
      <span class="circle"><bront-icon name="attach_money" /></span>
      <h2>{{ 'reviewOffer' | translate }}</h2>
    </div>
    @if (isMobileOrTablet()) {
      <close-actions-button />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: 48px;
      padding: var(--space-2) var(--space-4);
      border-bottom: 1px solid var(--color-iron);
    }

    .title {
      flex: 1;
      text-align: center;
    }

    .circle {
      display: inline-flex;
      padding: var(--space-2);
      margin: var(--space-2) 0;
      border-radius: 50%;
      background: var(--partner-color, var(--color-royal-blue));
      color: var(--color-white);
    }

    h2 {
      font-family: var(--font-medium);
      font-size: var(--text-title);
    }

    @media (max-width: 767px) {
      .circle {
        display: none;
      }
    }
  `,
})
export class CtaTitleRowConsumerComponent {
  /**
   * A signal, so the close button comes and goes when the window changes its size class. On
   * desktops the column stands beside the page and needs none.
   */
  protected readonly isMobileOrTablet = inject(WindowService).isMobileOrTablet;
}
