import { Component, inject } from '@angular/core';
import { TranslationComponent } from '@app/core/translation/translation.component';
import { GridCheckboxComponent } from '@app/ui/choices/grid-checkbox.component';
import { NoRecordsDisplayComponent } from '@app/ui/display/no-records-display.component';
import { AddressBookService } from '../store/address-book.service';

@Component({
  selector: 'address-book-group-list',
  imports: [GridCheckboxComponent, NoRecordsDisplayComponent, TranslationComponent],
  template: `
    @for (group of groups(); track group.id) {
      <div class="row" [class.selected]="group.id === selectedId()">
        <grid-checkbox
          [isChecked]="checked()[group.id]"
          [aria-label]="group.title"
          (onChange)="addressBook.setChecked('groups', group.id, $event)"
        />
        <button
          type="button"
          class="body"
          [attr.aria-current]="group.id === selectedId() || null"
          (click)="addressBook.handleGroupRowClick(group)"
        >
          <span class="title">{{ group.title }}</span>
          <span class="count"><translation [t]="group._ext.memberCountDisplay" /></span>
        </button>
      </div>
    } @empty {
      <no-records-display
        image="assets/images/messages.svg"
        text="addressBook.noGroup.text"
        buttonText="addressBook.noGroup.createButton"
        [isLoading]="isLoading()"
        (buttonClicked)="addressBook.createGroupViaModal()"
      />
    }
  `,
  styleUrls: ['../pages/list-row.scss', './address-book-group-list.component.scss'],
})
export class AddressBookGroupListComponent {
  protected readonly addressBook = inject(AddressBookService);
  protected readonly groups = this.addressBook.selectSignal((state) => state.groups);
  protected readonly selectedId = this.addressBook.selectSignal((state) => state.selectedGroup?.id);
  protected readonly checked = this.addressBook.selectSignal(
    (state) => state.checkedSelections.groups,
  );
  protected readonly isLoading = this.addressBook.selectSignal((state) => state.isLoadingGroups);
}
