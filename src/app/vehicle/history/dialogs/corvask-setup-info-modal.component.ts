/*
 * Tells the dealer that Kestrin is unavailable and offers a button to the `scannerInfo` link of
 * the environment. The modal is open for as long as the component exists: closing it merely emits
 * `onClose`, and the parent has to take the component away.
 */
import { Component, output } from '@angular/core';
import { environment } from '@app/core/platform/environment';
import { openUrl } from '@app/core/platform/open';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { RoundButtonComponent } from '@app/ui/buttons/round-button.component';
import { ModalComponent } from '@app/ui/dialogs/modal.component';

/** For dealers without a scanner: what it does and where to get it. */
@Component({
  selector: 'corvask-setup-info-modal',
  imports: [ModalComponent, RoundButtonComponent, TranslatePipe],
  template: `
    <modal hideTitle title="Kestrin" padding="20px" [isOpen]="true" (onClose)="onClose.emit()">
      <img class="logo" alt="Kestrin" src="assets/images/corvask/kestrin-logo.svg" />
      <div class="offer">
        <p>{{ 'kestrinUnavailable' | translate }}</p>
        <img class="scanner" alt="" src="assets/images/corvask/scanner.png" />
      </div>
      <div class="footer"><round-button text="learnMore" (click)="openInfo()" /></div>
    </modal>
  `,
  styles: `
    .logo {
      display: block;
      height: 55px;
      margin: 0 auto;
    }

    .offer {
      display: flex;
      gap: var(--space-4);
      align-items: center;
      margin: var(--space-2) 0;
    }

    p {
      flex: 1;
    }

    .scanner {
      height: 84px;
    }

    .footer {
      text-align: center;
    }
  `,
})
export class CorvaskSetupInfoModalComponent {
  readonly onClose = output();

  /**
   * Opens the link and leaves the dialog as it is; `onClose` is not emitted here, so the user
   * still closes it by hand.
   */
  protected openInfo(): void {
    openUrl(environment.links.scannerInfo);
  }
}
