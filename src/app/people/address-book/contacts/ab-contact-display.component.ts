/*
 * Shows a contact's address, phone, dealership, groups and notes for reading only. The contact
 * holds its groups as ids, so their titles come from a lookup in the store. If no title can be
 * found while the groups are loading or have failed, a list state with a retry takes the place of
 * the titles, so that the contact doesn't seem to be in no group.
 */
import { Component, computed, inject, input } from '@angular/core';
import { compact } from '@app/core/utils/lists';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { AbSectionLabelComponent } from '@app/ui/records/ab-section-label.component';
import { AbValueDisplayComponent } from '@app/ui/records/ab-value-display.component';
import type { AddressBookContact } from '../model/contact';
import { AddressBookGroupsService } from '../store/address-book-groups.service';
import { AddressBookStore } from '../store/address-book.store';

/** What is known about a contact. */
@Component({
  selector: 'ab-contact-display',
  imports: [AbSectionLabelComponent, AbValueDisplayComponent, ListStateComponent],
  template: `
    @let person = contact();
    <section>
      <ab-section-label text="common.emailAddress" />
      <ab-value-display [value]="person.email" />
    </section>
    <section>
      <ab-section-label text="common.phone" />
      <ab-value-display
        translateValue
        [value]="person._ext.mobilePhoneDisplayUnformattedWithLabel"
      />
    </section>
    <section>
      <ab-section-label text="addressBook.contactDetail.dealership.sectionLabel" />
      <ab-value-display [value]="person.dealer_name" />
      <ab-value-display [value]="person.dealer_contact_address" />
      <ab-value-display [value]="person._ext.dealershipCityStateZip" />
      <ab-value-display translateValue [value]="person._ext.dealerCountryDisplay" />
    </section>
    <section>
      <ab-section-label text="addressBook.contactDetail.groups.sectionLabel" />
      @if (areTitlesMissing()) {
        <list-state
          [isEmpty]="false"
          [hasFailed]="groupList().hasFailed"
          (retried)="groups.fetchGroupsAndSelectedGroupMembers()"
        />
      } @else {
        <ab-value-display
          noValueText="addressBook.contactDetail.groups.noValue"
          [value]="groupTitles()"
        />
      }
    </section>
    <section>
      <ab-section-label text="addressBook.contactDetail.notes.sectionLabel" />
      <ab-value-display
        noValueText="addressBook.contactDetail.notes.noValue"
        [value]="person.notes"
      />
    </section>
  `,
  styles: `
    section {
      margin-top: var(--space-6);
    }

    ab-section-label {
      margin-bottom: var(--space-1);
    }
  `,
})
export class AbContactDisplayComponent {
  /**
   * Required, because the template reads its fields without a null check. The parent has to create
   * this component only once there is a contact.
   */
  readonly contact = input.required<AddressBookContact>();

  private readonly store = inject(AddressBookStore);
  protected readonly groups = inject(AddressBookGroupsService);
  private readonly groupsLookup = this.store.groupsLookup;
  /**
   * Picks out just the state of the groups list, with its failure turned into a plain boolean.
   */
  protected readonly groupList = this.store.selectSignal(({ isLoadingGroups, failedLists }) => ({
    isLoading: isLoadingGroups,
    hasFailed: !!failedLists.groups,
  }));

  /**
   * Ids without a title are dropped before joining. With groups 3 and 8, and only 3 known as
   * Sales, the text is Sales; with neither known it is empty.
   */
  protected readonly groupTitles = computed(() =>
    compact(this.contact().groups?.map((id) => this.groupsLookup()[id])).join(', '),
  );
  /** The contact may well be in groups: only their titles aren't there. */
  protected readonly areTitlesMissing = computed(() => {
    const { isLoading, hasFailed } = this.groupList();
    // All three must hold: the contact has groups, none of their titles was found, and the list is
    // loading or failed. One known title is enough to show the titles. A contact without groups
    // gets the text for no value, even during loading.
    return !!this.contact().groups?.length && !this.groupTitles() && (isLoading || hasFailed);
  });
}
