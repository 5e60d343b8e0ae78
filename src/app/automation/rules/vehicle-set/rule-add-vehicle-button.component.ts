import { Component, inject, input } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { BrontideColor } from '@app/core/common/colors';
import { defaultDialogConfig } from '@app/core/common/constants';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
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

  private readonly dialog = inject(MatDialog);

  protected readonly BrontideColor = BrontideColor;

  protected openDialog(): void {
    const options = { ...defaultDialogConfig, disableClose: true, data: {} };
    this.dialog.open(RuleAddVehicleModalComponent, options);
  }
}
