/*
 * Lists the groups, each with a checkbox and a button that selects it. What is shown comes from
 * the store as signals; checking a row writes to the store directly, while selecting, retrying and
 * creating go through the groups service. Checked and selected are separate states, so a row can
 * be one without the other.
 */
import { Component, inject } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { ListStateComponent } from '@app/ui/display/list-state.component';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { AddressBookGroupsService } from '../store/address-book-groups.service';
import { AddressBookStore } from '../store/address-book.store';

@Component({
  selector: 'address-book-group-list',
  imports: [
    GridCheckboxComponent,
    ListStateComponent,
    NoRecordsDisplayComponent,
    TranslationComponent,
  ],
  template: `
    @for (group of groups(); track group.id) {
      <div class="row" [class.selected]="group.id === selectedId()">
        <grid-checkbox
          [isChecked]="checked()[group.id]"
          [aria-label]="group.title"
          (onChange)="store.setChecked('groups', group.id, $event)"
        />
        <button
          type="button"
          class="body"
          [attr.aria-current]="group.id === selectedId() || null"
          (click)="service.handleGroupRowClick(group)"
        >
          <span class="title">{{ group.title }}</span>
          <span class="count"><translation [t]="group._ext.memberCountDisplay" /></span>
        </button>
      </div>
    } @empty {
      @if (isLoading() || hasFailed()) {
        <list-state
          [isLoading]="isLoading()"
          [hasFailed]="hasFailed()"
          (retried)="service.fetchGroupsAndSelectedGroupMembers()"
        />
      } @else {
        <no-records-display
          image="assets/images/messages.svg"
          text="addressBook.noGroup.text"
          buttonText="addressBook.noGroup.createButton"
          (buttonClicked)="service.createGroupViaModal()"
        />
      }
    }
  `,
  styleUrls: ['../../../ui/records/list-row.scss', './address-book-group-list.component.scss'],
})
export class AddressBookGroupListComponent {
  protected readonly store = inject(AddressBookStore);
  protected readonly service = inject(AddressBookGroupsService);
  protected readonly groups = this.store.selectSignal((state) => state.groups);
  /**
   * Undefined while nothing is selected; that matches no group's id, so no row is marked.
   */
  protected readonly selectedId = this.store.selectSignal((state) => state.selectedGroup?.id);
  protected readonly checked = this.store.selectSignal((state) => state.checkedSelections.groups);
  /**
   * Matters only for an empty list. Without it a failed fetch would look like an address book
   * without groups, and the user would be invited to create one instead of being offered a retry.
   */
  protected readonly hasFailed = this.store.selectSignal(({ failedLists }) => !!failedLists.groups);
  /**
   * Also tested before the empty display, so that an absence of groups isn't claimed while they
   * are still being fetched.
   */
  protected readonly isLoading = this.store.selectSignal((state) => state.isLoadingGroups);
}
