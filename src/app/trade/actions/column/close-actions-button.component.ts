/*
 * Draws a close button that sets the panel's visibility to false in the state of CtaNavService. It
 * keeps no state: the column reads that same visibility for its mobile-visible class, and nothing
 * here picks another view.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { CtaNavService } from '../engine/cta-nav.service';

/** Takes the action column off the page, over which it lies on phones and tablets. */
@Component({
  selector: 'close-actions-button',
  imports: [BrontIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [attr.aria-label]="'close' | translate"
      (click)="navService.setMobileTabletActionsVisibility(false)"
    >
      <bront-icon name="close" />
    </button>
  `,
  styles: `
    button {
      display: flex;
      padding: var(--space-2);
      margin-right: calc(-1 * var(--space-2));
      cursor: pointer;
    }
  `,
})
export class CloseActionsButtonComponent {
  /**
   * Protected rather than private, because the template calls it directly.
   */
  protected readonly navService = inject(CtaNavService);
}
