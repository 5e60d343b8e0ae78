/*
 * Shows a text button that opens an existing driveway invitation, and nothing when there is none
 * to open. The id comes from the parent or, failing that, from the appraisal in the store.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavService } from '@app/core/navigation/nav.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';
import { AppraisalStore } from '@app/vehicle/record/store/appraisal.store';

/** Leads from a service-drive appraisal to the invitation of its customer. */
@Component({
  selector: 'prospect-driveway-appraisal-link',
  imports: [TextButtonComponent],
  template: `
    @if (inviteId(); as id) {
      <text-button
        fontSize="12px"
        label="driveway.buttons.openInvite"
        (onClick)="navService.goToDrivewayInvite(id)"
      />
    }
  `,
})
export class ProspectDrivewayAppraisalLinkComponent {
  /** That of the open appraisal unless given. */
  readonly drivewayId = input<number | string | null>();

  protected readonly navService = inject(NavService);
  private readonly appraisal = inject(AppraisalStore).selectSignal((state) => state.appraisal);
  /**
   * Null and undefined from the parent both fall back to the store. An id of 0 would not fall
   * back, yet the template treats it as absent and hides the button.
   */
  protected readonly inviteId = computed(
    () => this.drivewayId() ?? this.appraisal()?.driveway_appraisal_id,
  );
}
