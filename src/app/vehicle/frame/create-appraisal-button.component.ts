import { Component, inject } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';

/** Opens the page for a new appraisal, in dealer mode. */
@Component({
  selector: 'create-appraisal-button',
  imports: [BrontIconComponent],
  template: `
    <bront-icon
      class="create-appraisal-icon"
      name="add"
      label="ui.newAppraisal"
      isClickable
      borderRadius="4px"
      [fontSizePx]="24"
      [backgroundColor]="BrontideColor.RoyalBlue"
      [color]="BrontideColor.White"
      (onClick)="newAppraisal.startDealerAppraisal()"
    />
  `,
  styles: `
    :host {
      display: inline-flex;
    }
  `,
})
export class CreateAppraisalButtonComponent {
  protected readonly BrontideColor = BrontideColor;
  protected readonly newAppraisal = inject(NewAppraisalStateService);
}
