/*
 * Draws its button only for a truthy id, so null, 0 and an empty text leave nothing on the page. A
 * press hands that same id to the navigation service.
 */
import { Component, inject, input } from '@angular/core';
import { NavService } from '@app/shell/navigation/nav.service';
import { TextButtonComponent } from '@app/ui/buttons/text-button.component';

/** Leads from a service-drive appraisal to the invitation of its customer. */
@Component({
  selector: 'prospect-driveway-appraisal-link',
  imports: [TextButtonComponent],
  template: `
    @if (drivewayId(); as id) {
      <text-button
        label="driveway.buttons.openInvite"
        (onClick)="navService.goToDrivewayInvite(id)"
      />
    }
  `,
})
export class ProspectDrivewayAppraisalLinkComponent {
  readonly drivewayId = input<number | string | null>();

  /**
   * Protected rather than private, since the template calls it.
   */
  protected readonly navService = inject(NavService);
}
