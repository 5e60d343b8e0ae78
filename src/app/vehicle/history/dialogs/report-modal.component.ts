/*
 * Frames a report's HTML in a modal whose isOpen is fixed to true. A close is merely passed on
 * through onClose, so the dialog stays until its parent takes the component away.
 */
import { Component, input, output } from '@angular/core';
import { HtmlIframeComponent } from '@app/ui/display/html-iframe.component';
import { ModalComponent } from '@app/ui/dialogs/modal.component';

/** A dialog that shows one report as it was when it was opened. */
@Component({
  selector: 'report-modal, autocheck-modal, carfax-modal, corvask-modal',
  imports: [HtmlIframeComponent, ModalComponent],
  template: `
    <modal padding="20px" [title]="title()" [isOpen]="true" (onClose)="onClose.emit()">
      <html-iframe [html]="html()" />
    </modal>
  `,
  styles: `
    // Below the line with title and close button.
    html-iframe {
      height: calc(100% - 32px);
      margin-top: var(--space-2);
    }
  `,
})
export class ReportModalComponent {
  readonly title = input.required<string>();
  /**
   * Handed to the frame as it comes, null and undefined included.
   */
  readonly html = input<string | null>();

  readonly onClose = output();
}
