/*
 * Draws a bar along the bottom of the page below 1024 pixels, whose press has CtaActionsService
 * show the actions. While the chat is open, the host carries the hidden attribute. That needs a
 * rule of its own in the styles, as the host's display: flex would otherwise win over the
 * browser's rule for hidden elements.
 */
import { Component, DestroyRef, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ChatCornerService } from '@app/core/state/chat-corner.service';
import { flag, or } from '@app/ui/input-transforms';
import { CtaActionsService } from '../engine/cta-actions.service';

/** Opens the action column on phones and tablets. */
@Component({
  selector: 'appraisal-actions-tab-link',
  imports: [TranslatePipe],
  template: ` <button type="button" (click)="open()">{{ label() | translate }}</button> `,
  host: { '[hidden]': 'isChatOpen()' },
  styles: `
    :host {
      position: fixed;
      inset: auto 0 0;
      z-index: 100;
      display: flex;
      justify-content: center;
      height: 44px;
      /* The chat button stands at its end. */
      padding-right: 60px;
      background: var(--color-blue-stone);
    }

    :host([hidden]) {
      display: none;
    }

    :host(.auction-nav) {
      bottom: 48px;
    }

    button {
      flex: 1;
      padding-left: 60px;
      color: var(--color-white);
      font-family: var(--font-medium);
      font-size: var(--text-large);
      text-align: center;
      cursor: pointer;
    }

    @media (min-width: 1024px) {
      :host {
        display: none;
      }
    }
  `,
})
export class AppraisalActionsTabLinkComponent {
  readonly label = input('actions', { transform: or('actions') });
  /**
   * While this is set the bar still shows, but a press on it does nothing.
   */
  readonly clickEventDisabled = input(false, { transform: flag });

  private readonly chatCorner = inject(ChatCornerService);
  protected readonly isChatOpen = this.chatCorner.chatOpen;
  private readonly actionsService = inject(CtaActionsService);

  constructor() {
    const bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The bar gives up its claim on the chat corner when it is destroyed, through the function
    // that keepClear returns.
    inject(DestroyRef).onDestroy(this.chatCorner.keepClear(bar, { hasRoom: true }));
  }

  protected open(): void {
    if (!this.clickEventDisabled()) this.actionsService.showMobileTabletActions();
  }
}
