/*
 * Shows the label that heads the section on changing permissions; it has no inputs, state or logic
 * of its own.
 */
import { Component } from '@angular/core';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';

@Component({
  selector: 'dealer-profile-user-permissions',
  imports: [AbSectionLabelComponent],
  template: `
    <ab-section-label text="myAccount.userPermissions.modifyPermissionsFor.sectionLabel" />
  `,
})
export class DealerProfileUserPermissionsComponent {}
