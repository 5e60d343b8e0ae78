/*
 * Shows an add icon that starts a new appraisal through the state service. It appears when there
 * is no user or when the user may open the page for new appraisals; otherwise nothing is drawn.
 */
import { Component, computed, inject, input } from '@angular/core';
import { BrontideColor } from '@app/core/common/colors';
import { mayOpen } from '@app/core/session/model/page-rights';
import { VexaService } from '@app/core/session/vexa/vexa.service';
import { BrontIconComponent } from '@app/ui/icons/bront-icon.component';
import { NewAppraisalStateService } from '@app/vehicle/record/store/new-appraisal-state.service';

/** Opens the page for a new appraisal. */
@Component({
  selector: 'create-appraisal-button',
  imports: [BrontIconComponent],
  template: `
    @if (isAllowed()) {
      <bront-icon
        class="create-appraisal-icon"
        name="add"
        label="ui.newAppraisal"
        isClickable
        borderRadius="4px"
        [fontSizePx]="24"
        [backgroundColor]="BrontideColor.RoyalBlue"
        [color]="BrontideColor.White"
        (onClick)="newAppraisal.startAppraisal(isServiceDrive())"
      />
    }
  `,
  styles: `
    :host {
      display: inline-flex;
    }
  `,
})
export class CreateAppraisalButtonComponent {
  /**
   * Handed on to `startAppraisal` at the click. It has no transform, so it needs a bound boolean,
   * not a bare attribute.
   */
  readonly isServiceDrive = input(false);

  /**
   * A template sees only members of its class, so the imported colors have to be one.
   */
  protected readonly BrontideColor = BrontideColor;
  protected readonly newAppraisal = inject(NewAppraisalStateService);
  private readonly user = inject(VexaService).currentUser;
  /** The gallery of controls has no user. */
  protected readonly isAllowed = computed(
    () => !this.user() || mayOpen(this.user(), '/appraisal/new'),
  );
}
