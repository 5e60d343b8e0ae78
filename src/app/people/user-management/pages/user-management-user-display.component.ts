/*
 * Shows the contact data, role, regions and dealerships of one user, read-only. Everything comes
 * from the `user` input; nothing is loaded or changed here.
 */
import { Component, input } from '@angular/core';
import type { UserManagementFullUser } from '@app/people/users/model/user-records';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { AbValueDisplayComponent } from '@app/ui/records/ab-value-display.component';

/**
 * The regions are tested twice: first for a missing list, then for an empty one, so that no
 * heading stands without entries. The dealerships are tested for length alone, which means
 * `shared_group_dealers` has to be an array even when there are none.
 */
@Component({
  selector: 'user-management-user-display',
  imports: [AbSectionLabelComponent, AbValueDisplayComponent],
  template: `
    @let person = user();
    <section>
      <ab-section-label text="common.email" />
      <ab-value-display [value]="person.user.email" />
    </section>
    <section>
      <ab-section-label text="common.phone" />
      <ab-value-display
        noValueText="userManagement.accountDetails.sections.phone.noValue"
        [value]="person._ext.cellPhoneDisplay"
      />
    </section>
    <section>
      <ab-section-label text="userManagement.accountDetails.sections.permissions.label" />
      <ab-value-display translateValue [value]="person._ext.roleLabel" />
    </section>
    @if (person.profile.regions_with_membership; as regions) {
      @if (regions.length) {
        <section>
          <ab-section-label text="userManagement.accountDetails.sections.regions.label" />
          @for (region of regions; track region.id) {
            <ab-value-display [value]="region.name" />
          }
        </section>
      }
    }
    @if (person.shared_group_dealers.length) {
      <section>
        <ab-section-label text="userManagement.accountDetails.sections.dealerships.label" />
        @for (dealership of person.shared_group_dealers; track dealership.id) {
          <ab-value-display [value]="dealership.name" />
        }
      </section>
    }
  `,
  styleUrl: '../../account/my-profile/detail-sections.scss',
})
export class UserManagementUserDisplayComponent {
  /**
   * Required, because the template reads it without a fallback. Whoever uses the component must
   * have the full record first.
   */
  readonly user = input.required<UserManagementFullUser>();
}
