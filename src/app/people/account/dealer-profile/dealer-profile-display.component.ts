/*
 * Prepares the dealership's details for reading: labelled rows, the support team and whether the
 * user may edit. Everything is computed from the account store, so the page follows a reload or a
 * saved edit. Some rows depend on having a value and some on the manager role as well. Starting an
 * edit only sets a flag in the store, which makes the parent show the form instead.
 */
import { Component, computed, inject } from '@angular/core';
import { UserPermissions } from '@app/core/common/user-permissions';
import type { DealerContact } from '@app/core/session/model/user';
import { phoneDisplay } from '@app/core/utils/texts';
import type { DealerProfileRecord } from '@app/people/users/model/dealer-records';
import { SectionDividerComponent } from '@app/ui/display/section-divider.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { AbValueDisplayComponent } from '@app/ui/records/ab-value-display.component';
import { ContactDetailHeaderTitleRowComponent } from '@app/ui/records/contact-detail-header-title-row.component';
import { MyAccountStore } from '../store/my-account.store';
import { DealerSupportTeamMemberDisplayComponent } from './dealer-support-team-member-display.component';

/**
 * The member is required here, so the template need not handle an empty contact.
 */
interface SupportTeamMember {
  title: string;
  member: DealerContact;
}

interface Section {
  label: string;
  value: string | null | undefined;
}

/** The profile of the dealership, to read. */
@Component({
  selector: 'dealer-profile-display',
  imports: [
    AbSectionLabelComponent,
    AbValueDisplayComponent,
    ContactDetailHeaderTitleRowComponent,
    DealerSupportTeamMemberDisplayComponent,
    SectionDividerComponent,
  ],
  templateUrl: './dealer-profile-display.component.html',
  styleUrl: './dealer-profile-display.component.scss',
})
export class DealerProfileDisplayComponent {
  private readonly store = inject(MyAccountStore);
  protected readonly state = this.store.selectSignal((state) => state);

  /**
   * Depends on the user's role through the shared permission rule, separately from the manager
   * flag that reveals the extra rows.
   */
  protected readonly mayEdit = computed(() =>
    UserPermissions.canAccessDealerProfile(this.state().user?.user_role),
  );
  protected readonly supportTeamMemberList = computed(() =>
    this.getSupportTeamList(this.state().dealer?.dealer),
  );

  /**
   * For a manager whose dealer has a group and an ID number but no other optional value, this
   * gives five rows: the three fixed ones, the group and the ID number. Another user sees four,
   * without the ID number.
   */
  protected readonly sections = computed<Section[]>(() => {
    const { dealer: extended, isManagerRole } = this.state();
    if (!extended) return [];
    const { dealer, _ext } = extended;
    const admin = dealer.guaranteed_program_admin;
    // These rows stay even when their value is empty, because the filter below is not applied to
    // them.
    const always = [
      { label: 'common.address', value: _ext.addressDisplay },
      { label: 'common.phone', value: _ext.phoneDisplay },
      { label: 'common.website', value: dealer.profile_url },
    ];
    const ifSet = [
      section('group', dealer.group?.name),
      section('accountOwner', dealer.account_owner),
    ];
    // The program admin may be missing; its name and email are then undefined and their rows drop
    // out.
    const forManagers = [
      section('dealerIdNumber', dealer.dealer_din),
      section('gpaName', admin?.name),
      section('gpaPhone', phoneDisplay(admin?.phone)),
      section('gpaEmail', admin?.email),
      section('auctionAccessId', dealer.auction_access_id),
    ];
    const optional = [...ifSet, ...(isManagerRole ? forManagers : [])];
    // Any falsy value is dropped, an empty string as well as null. The order of the rows is kept.
    return [...always, ...optional.filter(({ value }) => value)];
  });

  protected setIsEditing(isEditing: boolean): void {
    this.store.setIsEditingDealer(isEditing);
  }

  protected getSupportTeamList(
    dealer: DealerProfileRecord | null | undefined,
  ): SupportTeamMember[] {
    // The order here is the order of display. Without a dealer every member is undefined.
    const people = [
      { title: 'supportTeam.customerServiceManager', member: dealer?.customer_service_manager },
      { title: 'supportTeam.districtServiceManager', member: dealer?.district_service_manager },
      { title: 'supportTeam.salesPerson', member: dealer?.sales_person },
    ];
    // An empty array adds nothing to the result, so unfilled roles vanish. The same check narrows
    // the member's type, which a plain filter may not do.
    return people.flatMap(({ title, member }) => (member ? [{ title, member }] : []));
  }
}

/**
 * The name is a piece of the translation key: group becomes
 * myAccount.dealerProfile.group.sectionLabel.
 */
function section(name: string, value: string | null | undefined): Section {
  return { label: `myAccount.dealerProfile.${name}.sectionLabel`, value };
}
