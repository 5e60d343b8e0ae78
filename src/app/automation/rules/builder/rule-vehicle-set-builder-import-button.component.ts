/*
 * Opens the dialog for importing a vehicle set. It extends the pill button to take over its
 * inputs, such as `disabled`, but draws another pill button in its own template with a fixed look.
 * A click on the inner button ends up in the overridden handler.
 */
import { Component, inject } from '@angular/core';
import { zeroPaddingDialogConfig } from '@app/core/common/constants';
import { PillButtonComponent } from '@app/ui/buttons/pill-button.component';
import { DialogService } from '@app/ui/dialogs/dialog.service';
import { RuleVehicleSetImportModalComponent } from './rule-vehicle-set-import-modal.component';

@Component({
  selector: 'rule-vehicle-set-builder-import-button',
  imports: [PillButtonComponent],
  template: `
    <pill-button
      data-qa="rule-vehicle-set-import-set-button"
      isBoxy
      label="rulesEngine.buttons.importSet"
      flavorKey="lightBlueBorderBlackText"
      iconLeftName="file_upload"
      height="26px"
      width="103px"
      [iconFontSizePx]="17"
      [iconContainerStyle]="{ width: '22px', 'border-left': 0 }"
      [disabled]="disabled()"
      (onClick)="handleClick()"
    />
  `,
  styles: `
    :host {
      --pill-label-padding: 4px;

      display: inline-flex;
    }

    @media (pointer: coarse) {
      :host {
        margin-block: 7px;
      }
    }
  `,
})
export class RuleVehicleSetBuilderImportButtonComponent extends PillButtonComponent {
  private readonly dialogs = inject(DialogService);

  override handleClick(): void {
    // The handler checks for itself, so a call that doesn't come through the inner button opens
    // nothing either.
    if (this.disabled()) return;
    // `data` comes after the spread, so it replaces any in the shared settings. The result of the
    // dialog is not used here.
    void this.dialogs.open(() => RuleVehicleSetImportModalComponent, {
      ...zeroPaddingDialogConfig,
      data: {},
    });
  }
}
