/*
 * Shows a small round lock whose tooltip gives the reason, with no inputs or logic of its own.
 */
import { Component } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';

/** Says why the trim can't be changed. */
@Component({
  selector: 'appraisal-trim-locked-icon',
  imports: [BrontIconComponent],
  template: `
    <bront-icon
      name="lock"
      tooltip="appraisalHeader.inventoryLockedTooltip"
      isCircle
      circleDiameter="15px"
      [fontSizePx]="11"
      [color]="Color.DarkGrey"
      [backgroundColor]="Color.Iron"
    />
  `,
  styles: `
    :host {
      display: inline-flex;
    }
  `,
})
export class AppraisalTrimLockedIconComponent {
  /**
   * A template reaches only members of its class, so the imported colors need this field.
   */
  protected readonly Color = BrontideColor;
}
