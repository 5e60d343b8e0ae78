/*
 * Shows a button that opens the dialog for adding vehicles. Its part ends there: the value the
 * dialog closes with is not used here.
 */
import { Component, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { flag } from '@app/ui/input-transforms';
import { RuleAddVehicleModalComponent } from './rule-add-vehicle-modal.component';

@Component({
  selector: 'rule-add-vehicle-button',
  imports: [PillButtonComponent],
  template: `
    <pill-button
      isBoxy
      label="rulesEngine.buttons.addVehicle"
      flavorKey="lightBlueBg"
      iconLeftName="add"
      height="26px"
      minWidth="115px"
      [iconFontSizePx]="20"
      [iconContainerStyle]="{ width: '28px', 'border-left': 0 }"
      [iconColor]="BrontideColor.White"
      [disabled]="disabled()"
      (onClick)="openDialog()"
    />
  `,
})
export class RuleAddVehicleButtonComponent {
  readonly disabled = input(false, { transform: flag });

  private readonly dialogs = inject(DialogService);

  protected readonly BrontideColor = BrontideColor;

  protected openDialog(): void {
    // With disableClose, neither a click on the backdrop nor the Escape key closes a Material
    // dialog, so half-made choices are not lost by accident. Closing is left to the dialog's own
    // component.
    const options = { disableClose: true, data: {} };
    void this.dialogs.open(() => RuleAddVehicleModalComponent, options);
  }
}
