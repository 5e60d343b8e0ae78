/*
 * Shows the print setup in a scrollable dialog. The dialog is open for as long as this component
 * exists; a close request is only passed on through onClose, so the parent has to remove it.
 */
import { Component, input, output } from '@angular/core';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import {
  type BookToPrint,
  PrintGuidebooksSetupComponent,
} from './print-guidebooks-setup.component';

@Component({
  selector: 'print-guidebooks-modal',
  imports: [ModalComponent, PrintGuidebooksSetupComponent],
  template: `
    <modal
      padding="25px"
      title="printGuidebook"
      [isOpen]="true"
      scrollable
      (onClose)="onClose.emit()"
    >
      <print-guidebooks-setup [book]="data()" />
    </modal>
  `,
  styles: `
    @media (min-width: 768px) {
      modal {
        --modal-height: fit-content;
      }
    }
  `,
})
export class PrintGuidebooksModalComponent {
  /**
   * With null or no book, the setup starts with the first available one.
   */
  readonly data = input<BookToPrint | null>();

  readonly onClose = output<void>();
}
