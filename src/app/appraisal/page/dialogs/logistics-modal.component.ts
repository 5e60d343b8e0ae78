/*
 * Shows the carrier's widget as an embedded page in a modal, with a link in front of it that opens
 * the order in a new tab. Both addresses come from the logistics state, so the dialog needs no
 * inputs and its row in the table has none.
 */
import { Component, inject, output } from '@angular/core';
import { ExternalLinkDirective } from '@app/core/platform/external-link.directive';
import { TranslatePipe } from '@app/core/translation/translate.pipe';
import { ModalComponent } from '@app/ui/dialogs/modal.component';
import { OutsideFrameComponent } from '@app/ui/display/outside-frame.component';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { LogisticsStateService } from '@app/vehicle/record/sections/logistics-state.service';

/** The transport of the vehicle, as the carrier's own page shows it. */
@Component({
  selector: 'logistics-modal',
  imports: [
    BrontIconComponent,
    ExternalLinkDirective,
    ModalComponent,
    OutsideFrameComponent,
    TranslatePipe,
  ],
  template: `
    <modal title="Halvern Logistics" padding="20px" [isOpen]="true" (onClose)="onClose.emit()">
      @if (state().logistics_order_url; as address) {
        <a
          class="append-title"
          target="_blank"
          [href]="address"
          [attr.aria-label]="'logistics.openOrder' | translate"
        >
          <bront-icon name="open_in_new" [fontSizePx]="18" />
        </a>
      }
      <outside-frame label="Halvern Logistics" [src]="state().logistics_widget_url" />
    </modal>
  `,
  styleUrl: '../../../ui/display/framed-page.scss',
})
export class LogisticsModalComponent {
  /**
   * The table takes only components with this output. The outlet binds it by name, and it is the
   * way for the dialog to ask for its own removal.
   */
  readonly onClose = output();

  /**
   * Read as a signal, so an order address that arrives while the dialog is open brings in the link
   * without reopening.
   */
  protected readonly state = inject(LogisticsStateService).selectSignal((state) => state);
}
