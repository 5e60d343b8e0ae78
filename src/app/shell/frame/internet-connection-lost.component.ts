import { Component } from '@angular/core';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { CircularSpinnerComponent } from '@app/ui/display/circular-spinner.component';
import { TranslationComponent } from '../translation/translation.component';

/** Lies over everything while the device has no connection. */
@Component({
  selector: 'internet-connection-lost',
  imports: [CircularSpinnerComponent, ModalComponent, TranslationComponent],
  template: `
    <modal [isOpen]="true" hideTitle padding="40px" [showCloseButton]="false">
      <div class="content" role="alert">
        <circular-spinner [diameter]="40" />
        <h2><translation t="connectionLost" /></h2>
        <p><translation t="youAreOffline" /></p>
      </div>
    </modal>
  `,
  styles: `
    :host {
      position: relative;
      z-index: var(--layer-connection);
      display: block;
    }

    .content {
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
      align-items: center;
      text-align: center;
    }

    h2 {
      font: var(--text-title) / 1.4 var(--font-medium);
    }
  `,
})
export class InternetConnectionLostComponent {}
