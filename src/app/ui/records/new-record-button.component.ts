/*
 * Gives the shared pill button one fixed look, sets it at the right edge and passes its click on
 * as `pressed`.
 */
import { Component, input, output } from '@angular/core';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';

@Component({
  selector: 'new-record-button, create-overlay-button, vdp-create-template-button',
  imports: [PillButtonComponent],
  template: `
    <pill-button
      flavorKey="lightBlueBg"
      isBoxy
      height="28px"
      minWidth="109px"
      [label]="label()"
      (onClick)="pressed.emit()"
    />
  `,
  styles: `
    :host {
      display: block;
      width: fit-content;
      margin: 0 20px var(--space-3) auto;
    }
  `,
})
export class NewRecordButtonComponent {
  /**
   * Goes to the pill button as it is; no translation happens here.
   */
  readonly label = input.required<string>();

  readonly pressed = output();
}
